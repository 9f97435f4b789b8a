import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { CancelButton } from '#/design/buttons/CancelButton';
import { LoadingAnimation } from '#/design/feedback/LoadingAnimation';
import { SlidingSheet } from '#/design/SlidingSheet';
import { useToast } from '#/design/toast/toastContext';
import { TitleMedium } from '#/design/typography';
import { openEmail } from '#/navigation/email';
import { copyText } from '#/platform/clipboard';

import { getInstitutionName } from '../../providers/institutions';
import { useCareTeam, useProviderTypes } from '../careTeamService';
import { mergeCareTeamData, type MergedCareTeamMember } from '../mergeCareTeamData';
import { addProviderThenShare, type SharedMessage } from './addProviderThenShare';
import { ProviderAvatar } from './ProviderAvatar';
import { ShareSheetActionButton } from './ShareSheetActionButton';
import { useScrollHint } from './useScrollHint';

interface Props extends SharedMessage {
  dismissModal: () => void;
  /** The row comes to rest at its end, where providers are added. */
  scrollToEndOnly?: boolean;
}

/** Sends a drafted message to somebody of the person's care team. */
export function ShareWithCareTeamModal({ dismissModal, scrollToEndOnly = false, ...message }: Props) {
  const { providers, isLoading } = useProviders();
  const [selectedId, setSelectedId] = useState<MergedCareTeamMember['id']>();
  const [isVisible, setIsVisible] = useState(true);
  const isAddingProvider = useRef(false);
  const selected = providers.find(({ id }) => id === selectedId);
  const row = useScrollHint(providers.length, selected !== undefined, scrollToEndOnly);
  const { bottom } = useSafeAreaInsets();
  const { log, logButton } = useEventsOf(message);
  const hide = () => setIsVisible(false);
  const share = useWaysToShare(message, selected, hide);

  function select({ id, name }: MergedCareTeamMember) {
    const isSelected = id === selectedId;
    log('Click', { provider_name: name, action: isSelected ? 'Deselect' : 'Select' });
    setSelectedId(isSelected ? undefined : id);
  }

  function hideBy(button: string) {
    logButton(button);
    hide();
  }

  return (
    <SlidingSheet
      visible={isVisible}
      onClose={hide}
      onBackdropPress={() => {
        log('Dismiss', { action: 'ClickOutside', response_id: message.responseId });
        hide();
      }}
      backdropLabel="Close"
      onShown={() => log('View')}
      onHidden={() => {
        if (isAddingProvider.current) void addProviderThenShare(message);
        dismissModal();
      }}
      style={[styles.sheet, { paddingBottom: bottom + 24 }]}
      testID="ShareWithCareTeamModal"
    >
      <View style={styles.header}>
        <View accessible accessibilityRole="header" style={styles.title}>
          <TitleMedium style={styles.centred}>Share with</TitleMedium>
        </View>
        <CancelButton onPress={() => hideBy('Cancel')} />
      </View>
      {isLoading ? (
        <View style={styles.loading}>
          <LoadingAnimation />
        </View>
      ) : (
        <ScrollView
          horizontal
          ref={row}
          showsHorizontalScrollIndicator={false}
          scrollEnabled={!selected}
          contentContainerStyle={[styles.row, selected && styles.inMiddle]}
        >
          {(selected ? [selected] : providers).map((provider) => (
            <ProviderAvatar
              key={provider.id}
              provider={provider}
              isSelected={provider === selected}
              onPress={() => select(provider)}
            />
          ))}
          {selected ? null : (
            <ShareSheetActionButton
              icon="plus"
              label="Add provider"
              onPress={() => {
                isAddingProvider.current = true;
                hideBy('Add provider');
              }}
            />
          )}
        </ScrollView>
      )}
      {selected ? (
        <>
          <TitleMedium style={styles.centred}>Choose how to share</TitleMedium>
          <View style={[styles.row, styles.ways, styles.inMiddle]}>
            <ShareSheetActionButton icon="email-outline" label="Email" onPress={share.byEmail} />
            <ShareSheetActionButton icon="content-copy" label="Copy" onPress={share.byCopy} />
          </View>
        </>
      ) : null}
    </SlidingSheet>
  );
}

/** Everybody once, by name. Without either list there is nobody to choose from. */
function useProviders() {
  const { data: careTeam, isLoading: isTeamLoading } = useCareTeam();
  const { data: providerTypes, isLoading: areTypesLoading } = useProviderTypes();
  const merged = careTeam && providerTypes ? mergeCareTeamData(careTeam, providerTypes) : [];
  const providers = merged
    .map((member) => ({ ...member, name: getInstitutionName(member) }))
    .sort((one, other) => one.name.localeCompare(other.name));
  return { providers, isLoading: isTeamLoading || areTypesLoading };
}

function useEventsOf({ agentName, multiAgentName, responseId }: SharedMessage) {
  function log(name: 'View' | 'Dismiss' | 'Click', data?: EventData) {
    const component = { feature_name: 'AiAgent', component_name: 'ShareWithCareTeam' };
    logAnalyticsEvent(name, { ...component, agent_name: agentName, multi_agent_name: multiAgentName, ...data });
  }
  return { log, logButton: (button_name: string) => log('Click', { button_name, response_id: responseId }) };
}

function useWaysToShare(message: SharedMessage, provider: MergedCareTeamMember | undefined, hide: () => void) {
  const { subject, body: draft = '' } = message.emailOptions ?? {};
  const body = provider?.name ? `${provider.name}\n\n${draft}` : draft;
  const { logButton } = useEventsOf(message);
  const { displayToast } = useToast();

  async function copy() {
    logButton('Copy');
    try {
      await copyText(body);
    } catch (error) {
      trackError(error);
      return displayToast("The message couldn't be copied. Please try again.");
    }
    hide();
    displayToast('Message copied to clipboard!');
  }

  return {
    /** Whoever comes back from writing finds the sheet as it was. */
    byEmail() {
      logButton('Email');
      void openEmail({ subject, body });
    },
    byCopy: () => void copy(),
  };
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 12, borderTopRightRadius: 12, paddingTop: 16 },
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  // As far from the left edge as the button at the right takes, so that it stands in the middle.
  title: { flex: 1, paddingLeft: 24 },
  centred: { textAlign: 'center' },
  loading: { alignItems: 'center', justifyContent: 'center', minHeight: 148 },
  row: { flexGrow: 1, alignItems: 'flex-start', gap: 8, paddingHorizontal: 16, paddingVertical: 16 },
  ways: { flexDirection: 'row' },
  inMiddle: { justifyContent: 'center' },
});
