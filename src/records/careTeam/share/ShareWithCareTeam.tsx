import { useEffect, useEffectEvent, useState } from 'react';

import type { ModalEntry } from '#/design/modal/modalContext';

type ShareSheet = typeof import('./ShareWithCareTeamModal').ShareWithCareTeamModal;

/** A drafted message in the queue of modals. Its code loads with the first one. */
export function ShareWithCareTeam({ modal, dismissModal }: { modal: ModalEntry; dismissModal: () => void }) {
  const [Sheet, setSheet] = useState<ShareSheet>();
  const giveUp = useEffectEvent(dismissModal);
  useEffect(() => {
    import('./ShareWithCareTeamModal').then(
      ({ ShareWithCareTeamModal }) => setSheet(() => ShareWithCareTeamModal),
      () => giveUp(),
    );
  }, []);
  if (!Sheet || modal.type !== 'shareWithCareTeam') return null;
  const { agentName, multiAgentName, responseId, emailOptions, scrollToEndOnly } = modal;
  return <Sheet {...{ agentName, multiAgentName, responseId, emailOptions, scrollToEndOnly, dismissModal }} />;
}
