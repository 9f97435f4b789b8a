import { COLORS } from './colors';

/** The roles that components ask for, each mapped onto the palette. */
export const THEME_COLORS = {
  // Roles of the component kit.
  primary: COLORS.ZRV_ORANGE,
  accent: COLORS.ZRV_LIGHT_BLUE,
  background: COLORS.WHITE,
  surface: COLORS.WHITE,
  error: COLORS.DARK_RED,
  text: COLORS.BLACK_87,
  onSurface: COLORS.BLACK_87,
  disabled: COLORS.BLACK_38,
  placeholder: COLORS.BLACK_38,
  backdrop: 'rgba(0, 0, 0, 0.25)',
  notification: COLORS.ZRV_ORANGE,

  // Roles of the app.
  secondary: COLORS.ZRV_LIGHT_CREAM,
  success: COLORS.GREEN,
  textOnPrimary: COLORS.WHITE,
  textOnSecondary: COLORS.BLACK_87,
  textOnSurface: COLORS.BLACK_87,
  textOnBackground: COLORS.BLACK_87,
  textOnError: COLORS.WHITE,
  borderColorOnSurface: COLORS.BLACK_12,
  textOnSurfaceHighEmphasisBlack: COLORS.BLACK_87,
  textOnSurfaceHighEmphasisWhite: COLORS.WHITE,
  textOnSurfaceMediumEmphasisBlack: COLORS.BLACK_60,
  textOnSurfaceMediumEmphasisWhite: 'rgba(255, 255, 255, 0.64)',
  textOnSurfaceDisabled: COLORS.BLACK_38,
  icon: COLORS.BLACK_60,
  onBackground: COLORS.BLACK_87,
  zorvaneRed: COLORS.ZRV_ORANGE,
  brandGradientStart: '#D3787D',
  brandGradientFinish: '#B67599',
  checkboxBorder: COLORS.BLACK_38,
  radioBorder: COLORS.BLACK_38,
  inputBorder: COLORS.BLACK_38,
} as const;
