import { createContext, useContext, useState } from 'react';

interface AppDrawerStatus {
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
}

const AppDrawerStatusContext = createContext<AppDrawerStatus>({ isOpen: false, setIsOpen: () => {} });

export const AppDrawerStatusContextProvider = AppDrawerStatusContext.Provider;

/** Called once by the app root. */
export function useAppDrawerStatusContextValue(): AppDrawerStatus {
  const [isOpen, setIsOpen] = useState(false);
  return { isOpen, setIsOpen };
}

export function useAppDrawerStatus(): AppDrawerStatus {
  return useContext(AppDrawerStatusContext);
}
