/** Outline of a four-pointed star with hollow sides. */
export function sparkle(x: number, y: number, radius: number) {
  const waist = radius * 0.16;
  return [
    `M${x} ${y - radius}`,
    `Q${x + waist} ${y - waist} ${x + radius} ${y}`,
    `Q${x + waist} ${y + waist} ${x} ${y + radius}`,
    `Q${x - waist} ${y + waist} ${x - radius} ${y}`,
    `Q${x - waist} ${y - waist} ${x} ${y - radius}z`,
  ].join('');
}
