import { createContext, useContext, type ReactNode } from 'react';
import { configureFonts, MD2LightTheme, Provider, ThemeProvider as KitThemeProvider } from 'react-native-paper';

import { MaterialCommunityIcon } from './icons/fonts';
import { LayerHost } from './modal/LayerHost';
import { useIsMotionReduced } from './motion';
import { COLORS } from './tokens/colors';
import { fontConfig } from './tokens/textStyles';
import { THEME_COLORS } from './tokens/themeColors';

export const appTheme = {
  ...MD2LightTheme,
  colors: { ...MD2LightTheme.colors, ...THEME_COLORS },
  fonts: configureFonts({
    isV3: false,
    config: { default: fontConfig, android: fontConfig, ios: fontConfig, web: fontConfig },
  }),
};

const AppThemeContext = createContext(appTheme);

export function useAppTheme() {
  return useContext(AppThemeContext);
}

interface KitIconProps {
  name: string;
  color?: string;
  size: number;
  testID?: string;
}

/** The kit calls this as a function, not as a component. */
function drawIcon({ name, color, size, testID }: KitIconProps) {
  return <MaterialCommunityIcon name={name} color={color} size={size} testID={testID} style={{ lineHeight: size }} />;
}
const kitSettings = { icon: drawIcon };

/** Hands the app's theme and icons to the component kit, which asks the phone for less motion only with its own theme. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const theme = useAppTheme();
  const animation = { scale: useIsMotionReduced() ? 0 : 1 };
  return (
    <Provider theme={theme} settings={kitSettings}>
      <KitThemeProvider theme={{ ...theme, animation }}>
        <LayerHost>{children}</LayerHost>
      </KitThemeProvider>
    </Provider>
  );
}

/** Flat theme of a few older components. */
export const legacyStyledComponentsTheme = {
  light: COLORS.WHITE,
  dark: COLORS.BLACK,
  neutral: COLORS.NEUTRAL,
  grey: '#DEDEDE',
  brand: '#DC7B80',
  brandGradientStart: '#D3787D',
  brandGradientFinish: '#B67599',
  brandGradientMiddle: '#C7788E',
  brandShadow: '#FFC6BD',
  brandGradientButtonStart: '#D9787E',
  brandGradientButtonFinish: '#B96381',
  brandGradientLightButtonStart: '#E39CA1',
  brandGradientLightButtonFinish: '#C997B2',
  success: COLORS.GREEN,
  error: '#ff0000',
  pagePadding: 34,
} as const;
