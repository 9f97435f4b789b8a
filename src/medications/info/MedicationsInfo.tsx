import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { AiAgentTriggerButton } from '#/ai/AiAgentTriggerButton';
import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { HttpError } from '#/base/api/http';
import { useQuery } from '#/base/queries/useQuery';
import { StaticContent } from '#/content/static/StaticContent';
import { DefaultError } from '#/design/feedback/DefaultError';
import { LoadingPage } from '#/design/feedback/LoadingPage';
import { FixedFooter } from '#/design/page/FixedFooter';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge, TitleLarge } from '#/design/typography';
import type { RootNavigation } from '#/navigation/routeTypes';
import { useAppRoute } from '#/navigation/useAppRoute';

import { readFlowParams, type FlowParams } from '../flow/flowParams';
import { useMedicationFlowContext } from '../flow/medicationFlowContext';
import { getClickEvent, getViewEvent } from '../medicationEvents';
import { medicationsService } from '../search/medicationsService';
import { catalogueIdOf, isUserMedication } from '../userMedication';

/** With these the server says that it has nothing to tell; what else fails may pass. */
const NOT_FOUND_STATUSES: (number | undefined)[] = [400, 401, 402, 403, 404, 405, 500, 501];

/** What there is to read about a medication. People who don't have it yet can add it. */
export function MedicationsInfo() {
  const route = readFlowParams(useAppRoute().params) ?? {};
  const { medication, userMedication, source = 'medication-tracker' } = route;
  const medication_name = medication?.name ?? userMedication?.name ?? '';
  const { viewEventName, viewEventData } = getViewEvent('MedicationInfo', source, { medication_name });
  useAnalyticsViewEvent(viewEventName, viewEventData);

  const id = medication?.id ?? catalogueIdOf(userMedication);
  const { data: page, isPending, error, refetch } = useDrugInformation(id);
  const footer = route.enableAddFooter && !isUserMedication(userMedication) ? <AddFooter {...route} /> : undefined;

  if (id !== undefined && isPending) return <LoadingPage testID="MedicationInfo" />;
  if (id === undefined || isNotFound(error)) return <NotFound footer={footer} />;
  if (error) {
    return (
      <StandardPage testID="MedicationInfo" standardBackBehavior disableScroll disableFooterPadding footerComponent={footer}>
        <DefaultError message="Sorry, this medication's info could not be loaded." retry={refetch} />
      </StandardPage>
    );
  }
  const key = medication?.nameKey ?? medication?.name_key ?? userMedication?.Medication?.nameKey;
  return (
    <StaticContent
      testID="AddMedicationInfo"
      contentGraph={page ?? undefined}
      topChildren={key ? <Assistant medicationKey={key} /> : undefined}
      customFooter={footer}
    />
  );
}

function useDrugInformation(id: number | undefined) {
  return useQuery(['contentPageByMedication', id], async () => {
    if (id === undefined) return null;
    try {
      return await medicationsService.getContentForMedication(id);
    } catch (error) {
      trackError(error);
      throw error;
    }
  });
}

function isNotFound(error: unknown): boolean {
  return error instanceof HttpError && NOT_FOUND_STATUSES.includes(error.response?.status);
}

function NotFound({ footer }: { footer?: React.ReactElement }) {
  return (
    <StandardPage testID="MedicationInfo" standardBackBehavior disableFooterPadding footerComponent={footer}>
      <View accessible accessibilityRole="header" style={styles.title}>
        <TitleLarge testID="MedicationInfoErrorTitleLabel">Drug Information Not Found</TitleLarge>
      </View>
      <BodyLarge testID="MedicationInfoErrorSubtitleLabel">
        Unfortunately, we could not find the details for this medication in our database. If you need urgent medical help,
        please call your doctor or dial 911.
      </BodyLarge>
    </StandardPage>
  );
}

function Assistant({ medicationKey }: { medicationKey: string }) {
  return (
    <View style={styles.assistant}>
      <AiAgentTriggerButton
        agentName="single-medication"
        agentVariables={{ medicationInFocusKey: medicationKey }}
        additionalEventData={{ medication_in_focus_key: medicationKey }}
      />
    </View>
  );
}

function AddFooter({ medication, userMedication, source = 'medication-tracker', cancelAction }: FlowParams) {
  const { startFlow } = useMedicationFlowContext();
  const { navigate, push, isFocused } = useNavigation<RootNavigation>();

  function add() {
    if (!isFocused()) return;
    const medication_name = medication?.name ?? userMedication?.name ?? '';
    const { clickEventName, clickEventData } = getClickEvent('MedicationInfo', source, { medication_name, button_name: 'Add' });
    logAnalyticsEvent(clickEventName, clickEventData);
    startFlow({ mode: 'add', source, data: { type: 'medication', medication, userMedication }, cancelAction });
    // The journey asks for nothing but the dates.
    if (source === 'medication-details-flow') push('MedicationDuration');
    else navigate('MedicationDosage');
  }

  return (
    <FixedFooter
      primaryButtonProps={{ buttonText: 'Add', testID: 'MedicationSaveButton', onPress: add }}
      containerStyle={styles.footer}
    />
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: SPACING.SMALL },
  assistant: { marginVertical: 16 },
  footer: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
});
