/*
 * Builds one component for each bottom tab from a table of glyph names. The factory looks the
 * glyph up once, when the module loads, and the component it returns picks the colour by `focused`
 * on each render.
 */
import { COLORS } from '../tokens/colors';
import { MaterialCommunityIcon } from './fonts';

interface NavBarIconProps {
  focused?: boolean;
}

const GLYPHS: Partial<Record<string, string>> = {
  Home: 'home-variant-outline',
  Tracker: 'calendar-blank-outline',
  Treatment: 'stethoscope',
  Community: 'account-multiple-outline',
  Resources: 'text-box-multiple-outline',
};

/**
 * The function below is hoisted but `GLYPHS` is not, so the table must stay above these calls.
 */
export const HomeIcon = makeNavBarIcon('Home');
export const TrackerIcon = makeNavBarIcon('Tracker');
export const TreatmentIcon = makeNavBarIcon('Treatment');
export const CommunityIcon = makeNavBarIcon('Community');
export const ResourcesIcon = makeNavBarIcon('Resources');

/** The icons of the bottom tabs, by the tab's route. */
export const TAB_ICONS = {
  Home: HomeIcon,
  TrackerTopNavigator: TrackerIcon,
  TreatmentTopNavigator: TreatmentIcon,
  ActivityFeedsTopNavigator: CommunityIcon,
  ResourcesTopNavigator: ResourcesIcon,
};

function makeNavBarIcon(tabLabel: string) {
  const glyph = GLYPHS[tabLabel];
  return function NavBarIcon({ focused = false }: NavBarIconProps) {
    // A label without a glyph yields undefined here, so the tab shows no icon.
    return glyph && <MaterialCommunityIcon name={glyph} size={24} color={focused ? COLORS.BRAND : COLORS.BLACK_60} />;
  };
}
