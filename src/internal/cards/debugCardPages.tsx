/*
 * Three routes that each feed a sample to a different page component: the plain card page, the
 * flat list and the section list. All get their content through useSample, which checks the
 * current user's profile first. A user who fails the check still reaches the page with its title,
 * but with an empty list.
 */
import { CardPage } from '#/content/pages/CardPage';
import { CardPageFlatList } from '#/content/pages/CardPageFlatList';
import { CardPageSectionList } from '#/content/pages/CardPageSectionList';
import { useUserProfile } from '#/user/useUserProfile';

import { showInternalTools } from '../internalTools';
import { CARD_PAGE_SAMPLE, FLAT_LIST_SAMPLE, SECTION_LIST_SAMPLE } from './samplePages';

/** The samples for staff, nothing for others. */
function useSample<Content>(sample: readonly Content[]): readonly Content[] {
  // The profile is read on each render, so the content follows a change of profile. Being a hook,
  // this must be called unconditionally, as the pages do while they build their props.
  return showInternalTools(useUserProfile()) ? sample : [];
}

/** Route "DebugCardPage". */
export function DebugCardPage() {
  return (
    <CardPage testID="DebugCardPage" navBarTitle="Debug Card Page" standardBackBehavior content={useSample(CARD_PAGE_SAMPLE)} />
  );
}

/** Route "DebugCardPageFlatList". */
export function DebugCardPageFlatList() {
  return (
    <CardPageFlatList
      testID="DebugCardPageFlatList"
      navBarTitle="Debug Card Page (Flat List)"
      standardBackBehavior
      content={useSample(FLAT_LIST_SAMPLE)}
    />
  );
}

/** Route "DebugCardPageSectionList". */
export function DebugCardPageSectionList() {
  // This sample is a list of sections and not of elements, which is why useSample is generic over
  // the content.
  return (
    <CardPageSectionList
      testID="DebugCardPageSectionedList"
      navBarTitle="Debug Card Page (Sectioned List)"
      standardBackBehavior
      content={useSample(SECTION_LIST_SAMPLE)}
    />
  );
}
