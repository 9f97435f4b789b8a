/*
 * Lays out a summary page round the fields it is given. The flow from useSummary brings the
 * records, the mode, the loading state and the error; the only state added here is whether the
 * menu is open. The header depends on onCancel, while the footer and the menu depend on the mode.
 */
import { useState, type ReactNode } from 'react';

import type { EventData } from '#/analytics/events';
import { CancelButton } from '#/design/buttons/CancelButton';
import { FixedFooter } from '#/design/page/FixedFooter';
import { StandardPage } from '#/design/page/StandardPage';

import { isUserMedication, isUserTreatment } from '../userMedication';
import { MedicationOptionsMenu, MedicationOptionsMenuButton } from './MedicationOptionsMenu';
import type { useSummary } from './useSummary';

interface Props {
  testID: string;
  title?: string;
  /**
   * Taken from the hook's return type, so a change there is checked here too.
   */
  flow: ReturnType<typeof useSummary>;
  clickEventName: string;
  clickEventData: EventData;
  onBack?: () => void;
  /** Without it the record's menu stands in its place. */
  onCancel?: () => void;
  saveText: string;
  onSave: () => void;
  children: ReactNode;
}

/** The frame of both summaries: a new record can be saved here, a stored one is saved by each step. */
export function SummaryPage({ testID, title, flow, clickEventName, clickEventData, children, ...page }: Props) {
  const { mode, isLoading, userMedication, userTreatment, source, error, setError, setIsLoading } = flow;
  // Kept here because the button that opens the menu sits in the header and the menu itself in the
  // body.
  const [showOptionsMenu, setShowOptionsMenu] = useState(false);
  // Leave out onCancel only in edit mode, as both summaries do: otherwise the header would show
  // the options button with no menu rendered for it. The reverse is fine, and then Cancel stands
  // in the header while editing.
  const isEditing = mode === 'edit';
  // Only a record that passes its check is handed to the menu. If neither does, the menu gets no
  // record and draws nothing.
  return (
    <StandardPage
      testID={testID}
      navBarTitle={title}
      disableTopPadding
      onBack={page.onBack}
      navBarChildren={
        page.onCancel ? (
          <CancelButton disabled={isLoading} onPress={page.onCancel} />
        ) : (
          <MedicationOptionsMenuButton
            clickEventName={clickEventName}
            clickEventData={clickEventData}
            setShowOptionsMenu={setShowOptionsMenu}
            disabled={isLoading}
          />
        )
      }
      footerComponent={
        isEditing ? null : (
          <FixedFooter
            primaryButtonProps={{
              buttonText: page.saveText,
              testID: 'MedicationSaveButton',
              loading: isLoading,
              disabled: isLoading,
              onPress: page.onSave,
            }}
            errorProps={{ error, setError }}
          />
        )
      }
    >
      {children}
      {isEditing ? (
        <MedicationOptionsMenu
          showOptionsMenu={showOptionsMenu}
          setShowOptionsMenu={setShowOptionsMenu}
          userMedication={isUserMedication(userMedication) ? userMedication : undefined}
          userTreatment={isUserTreatment(userTreatment) ? userTreatment : undefined}
          setIsLoading={setIsLoading}
          source={source}
        />
      ) : null}
    </StandardPage>
  );
}
