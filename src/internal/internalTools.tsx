import { createContext, type PropsWithChildren, type ReactNode, useContext, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Text } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { buildSettings } from '#/platform/buildSettings';
import type { UserProfileData } from '#/user/userProfile';
import { useUserProfile } from '#/user/useUserProfile';

const isProductionBuild = () => buildSettings.RN_RELEASE_TYPE === 'production';

/** Staff see internal tools in every build; everyone does in builds that are not for production. */
export function showInternalTools(profile: Pick<Partial<UserProfileData>, 'cohorts'>): boolean {
  return Boolean(profile.cohorts?.includes('showInternalTools')) || !isProductionBuild();
}

export function InternalTools({ children }: PropsWithChildren) {
  return showInternalTools(useUserProfile()) ? children : null;
}

interface InternalToolsSwitches {
  /** Whether treatment screens show internal treatment ids. */
  showZrveIds: boolean;
  toggleShowZrveIds: () => void;
}

const InternalToolsContext = createContext<InternalToolsSwitches>({ showZrveIds: false, toggleShowZrveIds: () => {} });

export function InternalToolsContextProvider({ children }: PropsWithChildren) {
  return (
    <InternalToolsContext.Provider value={useInternalToolsContextProviderValue()}>
      {children}
    </InternalToolsContext.Provider>
  );
}

export function useInternalToolsContextProviderValue(): InternalToolsSwitches {
  const [showZrveIds, setShowZrveIds] = useState(false);
  const toggleShowZrveIds = () => setShowZrveIds((shown) => !shown);
  return { showZrveIds, toggleShowZrveIds };
}

export function useInternalToolsContext(): InternalToolsSwitches {
  return useContext(InternalToolsContext);
}

interface DebugButtonProps {
  label: ReactNode;
  onPress: () => void;
  bugIcon?: boolean;
}

/** The plain entry that internal screens are made of. */
export function DebugButton({ label, onPress, bugIcon }: DebugButtonProps) {
  return (
    <Pressable
      testID="DebugButton"
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      {bugIcon && <MaterialCommunityIcon name="bug" size={16} color={COLORS.BRAND} style={styles.icon} />}
      {typeof label === 'string' ? <Text>{label}</Text> : label}
    </Pressable>
  );
}

/** Drawn in test builds only, for staff too. */
export function DebugButtonNonProductionOnly({ title = 'Debug', onPress }: { title?: string; onPress: () => void }) {
  return isProductionBuild() ? null : <DebugButton label={title} onPress={onPress} bugIcon />;
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingVertical: 4 },
  pressed: { opacity: 0.5 },
  icon: { marginRight: 5 },
});
