import { useNavigation } from '@react-navigation/native';
import { memo, type ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { BookmarkButton } from '#/content/bookmarks/BookmarkButton';
import { PressableCard } from '#/content/cards/PressableCard';
import { UltraCompactCard } from '#/content/cards/UltraCompactCard';
import { shareClinicalTrial } from '#/content/sharing';
import { Annotations } from '#/design/Annotations';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { CloseCircleIcon } from '#/design/icons/CloseCircleIcon';
import { EyeIcon } from '#/design/icons/EyeIcon';
import { ShareIcon } from '#/design/icons/ShareIcon';
import { LabelWithGradient } from '#/design/LabelWithGradient';
import { processText } from '#/design/textUtilities';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodyMedium, BodySmall, TitleMedium } from '#/design/typography';
import { InternalTools } from '#/internal/internalTools';
import { showAlert } from '#/platform/alerts';

import type { ClinicalTrial } from './clinicalTrial';
import { clinicalTrialsService } from './clinicalTrialsService';
import { useTrialBookmark } from './useTrialBookmark';
import { trialIdOf } from './visibilityEdits';

const NAME = 'ClinicalTrialResultRow';

interface Props {
  item: ClinicalTrial;
}

/** A trial as a card: in the list of trials, and wherever the server places one. */
export const ClinicalTrialResultRow = memo(function ClinicalTrialResultRow({ item }: Props) {
  const { navigate } = useNavigation();
  const { title, briefSummary, annotationLabels, isPromoted } = item;
  const open = () => navigate('ClinicalTrialsDetails', { item });

  return (
    <UltraCompactCard style={styles.card}>
      <PressableCard
        testID={item.testID ?? NAME}
        activeOpacity={0.6}
        onPress={open}
        style={styles.body}
        contentStyle={styles.texts}
        buttons={isPromoted ? <Promotion onPress={open} /> : <Actions item={item} />}
      >
        <Marks item={item} />
        <TitleMedium numberOfLines={3} testID={`${NAME}Title`}>
          {title}
        </TitleMedium>
        {briefSummary ? (
          <BodyMedium numberOfLines={2} testID={`${NAME}Summary`}>
            {processText(briefSummary)}
          </BodyMedium>
        ) : null}
        {annotationLabels ? (
          <View style={styles.annotations}>
            <Annotations annotations={annotationLabels} testID={`${NAME}Annotations`} />
          </View>
        ) : null}
      </PressableCard>
    </UltraCompactCard>
  );
});

function Marks({ item: { strength, isNew } }: Props) {
  return (
    <View style={styles.marks}>
      <InternalTools>
        <BodySmall style={styles.score}>{`Score: ${strength}`}</BodySmall>
      </InternalTools>
      {isNew ? <LabelWithGradient /> : null}
    </View>
  );
}

function Promotion({ onPress }: { onPress: () => void }) {
  return (
    <View style={styles.promotion}>
      <PrimaryButton fullWidth onPress={onPress} testID={`${NAME}LearnMore`}>
        Learn more
      </PrimaryButton>
      <BodySmall testID={`${NAME}Sponsored`}>Based on your diagnosis • Sponsored</BodySmall>
    </View>
  );
}

/** What people can do with a match, and how far and how far on it is. */
function Actions({ item }: Props) {
  const { trialId, title = 'this trial', isHidden, distance, phase } = item;
  const { isSaved, toggle } = useTrialBookmark(item);

  function share(id: string) {
    shareClinicalTrial(clinicalTrialsService.clinicalTrialUrl(id), id).catch(trackError);
  }

  return (
    <View style={styles.actions}>
      <View style={styles.button}>
        <BookmarkButton saved={isSaved} onToggleBookmark={toggle} name={title} testID={`${NAME}Save`} />
      </View>
      {trialId ? (
        <IconButton name="Share" label={`Share: ${title}`} onPress={() => share(trialId)}>
          <ShareIcon />
        </IconButton>
      ) : null}
      {isHidden ? (
        <IconButton name="Unhide" label={`Show again: ${title}`} onPress={() => unhide(item)}>
          <EyeIcon />
        </IconButton>
      ) : (
        <IconButton name="Hide" label={`Hide: ${title}`} onPress={() => confirmHiding(item)}>
          <CloseCircleIcon />
        </IconButton>
      )}
      {distance === undefined ? null : (
        <BodySmall style={styles.detail} testID={`${NAME}Distance`}>{`${distance} mi`}</BodySmall>
      )}
      {phase ? (
        <BodySmall style={styles.detail} testID={`${NAME}Phases`}>
          {[phase].flat().join(', ')}
        </BodySmall>
      ) : null}
    </View>
  );
}

interface IconButtonProps {
  name: string;
  label: string;
  onPress: () => void;
  children: ReactNode;
}

function IconButton({ name, label, onPress, children }: IconButtonProps) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      testID={`${NAME}${name}`}
      onPress={onPress}
      style={styles.button}
    >
      {children}
    </TouchableOpacity>
  );
}

function confirmHiding(trial: ClinicalTrial): void {
  showAlert({
    title: 'Hide this trial?',
    message: 'Trials that have been hidden can still be seen by using the "Show Hidden" option in Filters.',
    buttons: [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Yes', onPress: () => hide(trial) },
    ],
  });
}

function hide(trial: ClinicalTrial): void {
  const id = trialIdOf(trial);
  logEvent('user-hideClinicalTrial', { trialId: trial.trialId });
  if (id !== undefined) clinicalTrialsService.hideClinicalTrial(id).catch(trackError);
}

function unhide(trial: ClinicalTrial): void {
  const id = trialIdOf(trial);
  logEvent('user-unhideClinicalTrial', { trialId: trial.trialId });
  if (id !== undefined) clinicalTrialsService.unhideClinicalTrial(id).catch(trackError);
}

const styles = StyleSheet.create({
  card: { marginVertical: SPACING.TINY, backgroundColor: COLORS.WHITE },
  body: { padding: SPACING.SMALL },
  texts: { gap: SPACING.MINISCULE },
  marks: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  score: { color: COLORS.BRAND },
  // Pills reach a little beyond the texts, and end with a space of their own.
  annotations: { marginTop: SPACING.TINY, marginHorizontal: 4, marginBottom: -SPACING.SMALL },
  promotion: { gap: SPACING.TINY, marginTop: SPACING.SMALL },
  actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', marginTop: SPACING.TINY, marginLeft: -10 },
  button: { alignItems: 'center', justifyContent: 'center', minWidth: 48, minHeight: 48 },
  detail: { flexShrink: 1, marginLeft: 10 },
});
