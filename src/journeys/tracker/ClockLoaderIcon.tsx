import { IconByGoogleFontsKey } from '#/design/icons/IconByKey';

interface Props {
  percentage: number;
  iconSize?: number;
  iconColor?: string;
}

/** The fullest glyph that the percentage reaches. There are none in between. */
const GLYPHS = [
  { from: 90, iconKey: 'clock_loader_90' },
  { from: 80, iconKey: 'clock_loader_80' },
  { from: 60, iconKey: 'clock_loader_60' },
  { from: 40, iconKey: 'clock_loader_40' },
  { from: 20, iconKey: 'clock_loader_20' },
] as const;

/** A disc that fills like a pie. */
export function ClockLoaderIcon({ percentage, ...icon }: Props) {
  const glyph = GLYPHS.find(({ from }) => percentage >= from);
  return <IconByGoogleFontsKey {...icon} iconKey={glyph?.iconKey ?? 'clock_loader_10'} />;
}
