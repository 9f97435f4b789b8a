import { CommonActions } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { AiAgentTriggerButton } from '#/ai/AiAgentTriggerButton';
import { runAction } from '#/content/elements/runAction';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { StandardPage } from '#/design/page/StandardPage';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { Label, Paragraph } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';

import { TreatmentFooter } from '../information/TreatmentFooter';
import { PageTitle } from '../PageTitle';
import { TreatmentButton } from './TreatmentButton';
import { readTreatmentOptionsPage, type TreatmentOption, type TreatmentOptionsGroup } from './treatmentPath';
import { ZrveId } from './ZrveId';

const GROUP_TITLES = {
  preferred: 'Preferred Regimens',
  useful: 'Useful in Certain Circumstances',
  other: 'Other Recommended Regimens',
};

export function isSupportedTreatmentKey(key: string | undefined): key is keyof typeof GROUP_TITLES {
  return key !== undefined && Object.hasOwn(GROUP_TITLES, key);
}

/** The treatments that are open to the user at one point of their path; those that fit most people come first. */
export function NewTreatmentOptions() {
  const { treatmentStepDetails } = useAppRoute().params;
  const [isExpanded, setIsExpanded] = useState(false);
  const page = readTreatmentOptionsPage(
    Array.isArray(treatmentStepDetails) ? treatmentStepDetails[0] : treatmentStepDetails,
  );
  const { pageTitle, pageBody, footerMarkdown, treatmentSetId, treatmentOptionsGroups = [] } = page ?? {};
  const [firstGroup, ...furtherGroups] = treatmentOptionsGroups;
  const treatmentSetsInFocusIds = treatmentSetId ? [treatmentSetId] : [];

  return (
    <StandardPage testID="NewTreatmentOptions" standardBackBehavior disableTopPadding contentContainerStyle={styles.page}>
      <PageTitle testID="TreatmentOptionsPageTitle">
        {pageTitle}
      </PageTitle>
      <ZrveId>{`DEBUG: Treatment Set ZRVE_ID: ${treatmentSetId}`}</ZrveId>
      {treatmentSetId ? (
        <AiAgentTriggerButton
          agentName="single-treatment-set"
          agentVariables={{ treatmentSetsInFocusIds }}
          additionalEventData={{ treatment_sets_in_focus_ids: treatmentSetsInFocusIds }}
          style={styles.agent}
        />
      ) : null}
      <Paragraph size="medium" style={styles.body} testID="TreatmentOptionsBodyText">
        {pageBody?.trim()}
      </Paragraph>
      {firstGroup ? <FirstGroup group={firstGroup} /> : null}
      {furtherGroups.length > 0 ? <Toggle isExpanded={isExpanded} onPress={() => setIsExpanded(!isExpanded)} /> : null}
      {isExpanded ? furtherGroups.map((group, index) => <FurtherGroup key={index} group={group} />) : null}
      {footerMarkdown === undefined ? null : <TreatmentFooter markdown={footerMarkdown} />}
    </StandardPage>
  );
}

interface GroupProps {
  group: TreatmentOptionsGroup;
}

/** The group that is always shown. Its treatments may open something else than their page. */
function FirstGroup({ group: { nccn_preferred: key, treatments = [] } }: GroupProps) {
  return (
    <>
      <View style={styles.groupTitle}>{isSupportedTreatmentKey(key) ? <GroupTitle text={GROUP_TITLES[key]} /> : null}</View>
      {treatments.map((treatment, index) => (
        <TreatmentButton
          key={treatment.id ?? index}
          label={treatment.display_name}
          isFirst={index === 0}
          onPress={() => (treatment.action ? runAction(treatment.action) : openTreatment(treatment))}
        />
      ))}
    </>
  );
}

function FurtherGroup({ group: { nccn_preferred: key, treatments = [] } }: GroupProps) {
  return (
    <>
      {isSupportedTreatmentKey(key) ? (
        <View style={styles.groupTitle}>
          <GroupTitle text={GROUP_TITLES[key]} />
        </View>
      ) : null}
      {treatments.map((treatment, index) => (
        <TreatmentButton
          key={treatment.id ?? index}
          label={treatment.display_name}
          isFirst={index === 0}
          onPress={() => openTreatment(treatment)}
        />
      ))}
    </>
  );
}

function GroupTitle({ text }: { text: string }) {
  return (
    <Label size="large" role="heading">
      {text}
    </Label>
  );
}

function Toggle({ isExpanded, onPress }: { isExpanded: boolean; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      aria-expanded={isExpanded}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.toggle, pressed && styles.pressed]}
      testID="TreatmentOptionsToggle"
    >
      <Label size="small">{`See ${isExpanded ? 'Less' : 'More'}`}</Label>
      <MaterialCommunityIcon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={20} color={COLORS.DARK_GRAY} />
    </Pressable>
  );
}

function openTreatment(item: TreatmentOption): void {
  void navigationService.navigateWithAction(CommonActions.navigate('Treatment', { item }));
}

const styles = StyleSheet.create({
  page: { paddingBottom: SPACING.STANDARD_ANDROID_BOTTOM_PADDING },
  agent: { marginTop: 24, marginBottom: 8 },
  body: { marginTop: 16 },
  groupTitle: { marginVertical: 24 },
  toggle: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginTop: 24,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: COLORS.BLACK_38,
    borderRadius: 20,
  },
  pressed: { opacity: 0.6 },
});
