import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { Feedback } from './feedback/Feedback';
import { HomeAddress } from './homeAddress/HomeAddress';
import { HomeAddressSearch } from './homeAddress/HomeAddressSearch';
import { Journal } from './journal/Journal';
import { PersonalInfoSummary } from './personalInfo/PersonalInfoSummary';
import { PersonalizationCenter } from './PersonalizationCenter';
import { FollowUpItemInfo } from './survivorship/FollowUpItemInfo';
import { LongTermAndLateEffectItemInfo } from './survivorship/LongTermAndLateEffectItemInfo';
import { openScreen, signIn } from '#/app/testScreens';

const SCREENS: Record<string, ComponentType> = {
  ...{ Feedback, HomeAddress, HomeAddressSearch, Journal, PersonalInfoSummary, PersonalizationCenter },
  ...{ FollowUpItemInfo, LongTermAndLateEffectItemInfo },
};
const names = [
  ...['title', 'placeholder', 'subtitle', 'actionableEvent', 'analyticsFeatureName', 'address', 'stepKey', 'sectionKey'],
  ...['fieldsToIncludeInEventData', 'cancelAction', 'skippable', 'hideFAB', 'skipHellosign', 'pendingStreamAction', 'item'],
];
const values = [null, 7, 'text', [null], [{}], { title: 7, data: 'text', street1: {}, feedId: [] }, { title: {}, data: { notes: {} } }];

/** Links and cards of the server can open any of them. */
test.each(Object.entries(SCREENS))('%s opens with whatever it is given', async (name, component) => {
  await signIn();
  const failures: unknown[] = [];
  for (const value of values) {
    try {
      openScreen({ [name]: component }, Object.fromEntries(names.map((param) => [param, value])));
      await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
    } catch (error) {
      failures.push([value, String(error)]);
    }
    screen.unmount();
  }
  expect(failures).toEqual([]);
});
