/*
 * Puts the journey's tester tools on one screen: trackers, a progress ring, sample questions and
 * buttons that change the user's stored answers. The question buttons only navigate, with params
 * fixed in the module, while the medication and clinical buttons call `longitudinalJourneyService`
 * and so change real data of the signed-in user. Where cached data has to follow such a change,
 * the button also brings the refetch that belongs to it.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { refetchQueries } from '#/base/queries/queryClient';
import { DividerComponent } from '#/design/DividerComponent';
import { TextInput } from '#/design/kitForms';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import type { LongitudinalJourneyQuestionParams } from '#/journeys/longitudinal/questionParams';
import { refetchMedications } from '#/medications/refetchMedications';

import { ButtonWithDescription } from '../ButtonWithDescription';
import { InternalPage } from '../InternalPage';
import { InternalToolsButton } from '../InternalToolsButton';
import { InternalToolsSection } from '../InternalToolsSection';
import { JourneyTrackerToolSection } from './journeyTrackerTools';
import { OUTDATED_EVENTS } from './outdatedEvents';
import { ProgressCircleToolSection } from './ProgressCircleToolSection';
import * as questions from './sampleQuestions';

/** Route "LongitudinalJourneyInternalTools": the journey's parts, and what it asks after weeks. */
export function LongitudinalJourneyInternalTools() {
  return (
    <InternalPage
      testID="LongitudinalJourneyInternalTools"
      navBarTitle="Longitudinal Journey Internal Tools"
      disableTopPadding
    >
      <JourneyTrackerToolSection />
      <ProgressCircleToolSection />
      <GenericQuestionPageToolSection />
      <MedicationDetailsToolSection />
      <ClinicalDetailsToolSection />
    </InternalPage>
  );
}

/**
 * The keys serve both as the end of the button text and as React keys, so a new sample needs a
 * name of its own. The buttons appear in the order written here.
 */
const QUESTION_PAGES: Record<string, LongitudinalJourneyQuestionParams> = {
  Race: questions.RACE_QUESTION_PARAMS,
  Ethnicity: questions.ETHNICITY_QUESTION_PARAMS,
  Gender: questions.GENDER_QUESTION_PARAMS,
  'Sex at birth': questions.SEX_AT_BIRTH_QUESTION_PARAMS,
  'Phone number': questions.PHONE_QUESTION_PARAMS,
  'Text example': questions.TEXT_QUESTION_PARAMS,
  'Date (no current answer)': questions.DATE_QUESTION_PARAMS,
  'Date (invalid current answer)': questions.DATE_QUESTION_PARAMS_INVALID_DATE,
  'Date (with max date)': questions.DATE_QUESTION_PARAMS_WITH_MAX_DATE,
  'Date (no tz)': questions.DATE_QUESTION_PARAMS_NO_TZ,
  Datetime: questions.DATE_TIME_QUESTION_PARAMS,
  Time: questions.TIME_QUESTION_PARAMS,
};

/**
 * Each button opens the same route, and only the params decide what kind of question the page
 * shows. A new kind therefore needs an entry in `QUESTION_PAGES` and no change here.
 */
function GenericQuestionPageToolSection() {
  const { navigate } = useNavigation();
  return (
    <InternalToolsSection sectionTitle="GenericQuestionPage">
      {Object.entries(QUESTION_PAGES).map(([name, params]) => (
        <ButtonWithDescription
          key={name}
          buttonText={`GenericQuestionPage - ${name}`}
          onPress={() => navigate('LongitudinalJourneyQuestionPage', params)}
        />
      ))}
    </InternalToolsSection>
  );
}

function MedicationDetailsToolSection() {
  return (
    <InternalToolsSection sectionTitle="Medication Details">
      <InternalToolsButton
        buttonText="Delete Medications"
        description="Deletes all medications from the user. Effectively resets the Medication Details section."
        onMutate={async () => {
          // The deletion has to finish before the refetch, which could otherwise load the old
          // medications again. If the deletion fails, the refetch is skipped and the error goes on
          // to the button.
          const response = await longitudinalJourneyService.deleteUserMedications();
          await refetchMedications();
          return response;
        }}
      />
      <DividerComponent />
      <SetMedicationsOutdated />
    </InternalToolsSection>
  );
}

function SetMedicationsOutdated() {
  // Kept as text and not as a number, so that the field shows just what was typed, even halfway
  // through an edit. It is converted only when the button is pressed.
  const [daysAgo, setDaysAgo] = useState('95');
  return (
    <>
      <TextInput
        mode="outlined"
        testID="DaysAgo"
        label="Days Ago"
        accessibilityLabel="Days Ago"
        keyboardType="numeric"
        value={daysAgo}
        onChangeText={setDaysAgo}
      />
      <InternalToolsButton
        buttonText="Set Medications Outdated"
        description="Changes the 'updatedAt' value for all user medications and treatments. Changes the 'createdAt' value for all visits of the 'outdatedMedicationsQuestion'."
        onMutate={async () => {
          // "95" becomes 95 and goes to the service, whereas "9x" becomes NaN and throws. As this
          // happens in an async function, the button gets a rejected promise and the service is
          // never called.
          const days = Number(daysAgo);
          if (!Number.isFinite(days)) throw new Error('"Days Ago" is not a number.');
          return longitudinalJourneyService.setMedicationsOutdated(days);
        }}
      />
    </>
  );
}

/**
 * Turns each entry of `OUTDATED_EVENTS` into a button. The button text is the key because
 * `eventName` is not unique: "updated-patient-status" occurs with 91 and with 22 days. What is
 * left after taking out `eventName` and `days` is the button text and the description, which are
 * spread as props. Both queries are refetched, since the moved date can change the journey as well
 * as the clinical details.
 */
function ClinicalDetailsToolSection() {
  return (
    <InternalToolsSection sectionTitle="Clinical Details">
      {OUTDATED_EVENTS.map(({ eventName, days, ...texts }) => (
        <InternalToolsButton
          key={texts.buttonText}
          {...texts}
          onMutate={() => longitudinalJourneyService.setActionableEventOutdated(eventName, days)}
          onSuccessMessage={() => 'Date updated successfully'}
          refetch={() => Promise.all([refetchQueries(['longitudinalJourney']), refetchQueries(['clinicalDetails'])])}
        />
      ))}
    </InternalToolsSection>
  );
}
