const HEX_COLOR = /^#?([\da-f]{3}|[\da-f]{6})$/i;

/** A mix of two colours; a factor of 0 gives the first, 1 the second. */
export function interpolateColor(color1: string, color2: string, factor: number): string {
  const from = channelsOf(color1, 'color1');
  const to = channelsOf(color2, 'color2');
  const share = Math.min(1, Math.max(0, factor));
  const mixed = from.map((channel, index) => Math.round(channel + ((to[index] ?? channel) - channel) * share));
  return `#${mixed.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}

function channelsOf(color: string, name: string): number[] {
  const [, digits] = HEX_COLOR.exec(color) ?? [];
  if (!digits) {
    throw new Error(`Invalid hex color format for ${name}: "${color}". Expected format: #RGB, RGB, #RRGGBB, or RRGGBB`);
  }
  const pairs = digits.length === 3 ? [...digits].map((digit) => digit + digit) : (digits.match(/../g) ?? []);
  return pairs.map((pair) => parseInt(pair, 16));
}
