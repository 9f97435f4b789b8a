import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

import type { Page } from 'playwright-core';

const axeSource = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/**
 * Pale, but as the brands want them: the app's orange, its colors for placeholders and for the error toast, and the button
 * of a sign-in service.
 */
const FIXED_COLORS = [
  '#ffffff on #ff7958',
  '#ff7958 on #ffffff',
  '#ff7958 on #f5f4f6',
  '#9e9e9e on #ffffff',
  '#ed2537 on #f5ebe7',
  '#ffffff on #1877f2',
];

/** The serious faults for people with disabilities in what the page shows now, each with the place where it is. */
export async function findAccessibilityFaults(page: Page): Promise<string[]> {
  await page.evaluate(axeSource);
  const faults = await page.evaluate(async () => {
    // An empty layer over the page lets every touch through, but would hide the colors below it from the check.
    const layers = Array.from(document.querySelectorAll<HTMLElement>('div:empty')).filter(
      (element) => getComputedStyle(element).pointerEvents === 'none',
    );
    layers.forEach(({ style }) => style.setProperty('display', 'none', 'important'));
    const { axe } = window as unknown as { axe: typeof import('axe-core') };
    const { violations } = await axe.run(document, {
      resultTypes: ['violations'],
      // It reads neighboring texts without a blank between them, and so misses them in names that do hold them.
      rules: { 'label-content-name-mismatch': { enabled: false } },
    });
    layers.forEach(({ style }) => style.removeProperty('display'));

    return violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .flatMap(({ id, nodes }) => nodes.map(({ html, any }) => ({ id, html, colors: any[0]?.data })));
  });
  return faults
    .map(({ id, html, colors }) => ({ id, html, pair: colors?.fgColor ? `${colors.fgColor} on ${colors.bgColor}` : '' }))
    .filter(({ pair }) => !FIXED_COLORS.includes(pair))
    .map(({ id, html, pair }) => [id, pair, html.slice(0, 300)].filter(Boolean).join(' '));
}
