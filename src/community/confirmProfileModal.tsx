import { createContext, type PropsWithChildren, useContext, useState } from 'react';

/** Whether the question that comes before a person's first post or comment is open. */
interface ConfirmProfileModal {
  confirmProfileModalVisible: boolean;
  setConfirmProfileModalVisible: (visible: boolean) => void;
}

const ConfirmProfileModalContext = createContext<ConfirmProfileModal>({
  confirmProfileModalVisible: false,
  setConfirmProfileModalVisible: () => {
    throw new Error('setConfirmProfileModalContext called outside ConfirmProfileModalContext.Provider');
  },
});

export function ConfirmProfileModalProvider({ children }: PropsWithChildren) {
  const [confirmProfileModalVisible, setConfirmProfileModalVisible] = useState(false);
  return (
    <ConfirmProfileModalContext.Provider value={{ confirmProfileModalVisible, setConfirmProfileModalVisible }}>
      {children}
    </ConfirmProfileModalContext.Provider>
  );
}

export function useConfirmProfileModalContext(): ConfirmProfileModal {
  return useContext(ConfirmProfileModalContext);
}
