import { createContext, type PropsWithChildren, useContext } from 'react';

import { createWatched, useWatched, type Watched } from '#/base/watched';
import { getCurrentRoute } from '#/navigation/currentRoute';

/** A new object each time that the question is asked. */
interface Question {
  /** The key of the page that asks: others may open above it. */
  page?: string;
}

interface ConfirmProfileModal {
  /** The question that comes before a person's first post or comment, while it is open. */
  question: Watched<Question | undefined>;
  setConfirmProfileModalVisible: (visible: boolean) => void;
}

const question = createWatched<Question | undefined>(undefined);
const confirmProfileModal: ConfirmProfileModal = {
  question,
  setConfirmProfileModalVisible: (visible) => question.set(visible ? { page: getCurrentRoute()?.key } : undefined),
};

export const closeConfirmProfileModal = () => question.set(undefined);

const ConfirmProfileModalContext = createContext<ConfirmProfileModal>({
  question: createWatched<Question | undefined>(undefined),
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
  const context = useContext(ConfirmProfileModalContext);
  return { confirmProfileModalVisible: useWatched(context.question, Boolean), ...context };
}
