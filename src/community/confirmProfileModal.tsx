import { createContext, type PropsWithChildren, useContext } from 'react';

import { createWatched, useWatched, type Watched } from '#/base/watched';

/** Whether the question that comes before a person's first post or comment is open. */
interface ConfirmProfileModal {
  isOpen: Watched<boolean>;
  setConfirmProfileModalVisible: (visible: boolean) => void;
}

const isOpen = createWatched(false);
const confirmProfileModal: ConfirmProfileModal = { isOpen, setConfirmProfileModalVisible: isOpen.set };

export const closeConfirmProfileModal = () => isOpen.set(false);

const ConfirmProfileModalContext = createContext<ConfirmProfileModal>({
  isOpen: createWatched(false),
  setConfirmProfileModalVisible: () => {
    throw new Error('setConfirmProfileModalContext called outside ConfirmProfileModalContext.Provider');
  },
});

export function ConfirmProfileModalProvider({ children }: PropsWithChildren) {
  return (
    <ConfirmProfileModalContext.Provider value={confirmProfileModal}>{children}</ConfirmProfileModalContext.Provider>
  );
}

export function useConfirmProfileModalContext() {
  const { isOpen: watched, ...setters } = useContext(ConfirmProfileModalContext);
  return { confirmProfileModalVisible: useWatched(watched), ...setters };
}
