import { lazyModal, type ModalBodyProps } from '#/design/modal/lazyModal';

/** A drafted message in the queue of modals. */
export const ShareWithCareTeam = lazyModal(async () => {
  const { ShareWithCareTeamModal } = await import('./ShareWithCareTeamModal');
  return function SharedMessage({ modal, dismissModal }: ModalBodyProps) {
    if (modal.type !== 'shareWithCareTeam') return null;
    const { agentName, multiAgentName, responseId, emailOptions, scrollToEndOnly } = modal;
    return <ShareWithCareTeamModal {...{ agentName, multiAgentName, responseId, emailOptions, scrollToEndOnly, dismissModal }} />;
  };
});
