/*
 * Renders one icon with changing keys and looks for the stored path or the font's name in the
 * serialised output.
 */
import { render, screen } from '@testing-library/react-native';

import { IconByKey } from './IconByKey';
import { ICON_KEY_TO_SVG_PATH } from './iconPaths';

const drawing = () => JSON.stringify(screen.toJSON());

it('draws a stored glyph by its exact key, any other name from the icon font, and nothing without a name', () => {
  render(<IconByKey iconKey="pill" />);
  expect(drawing()).toContain(ICON_KEY_TO_SVG_PATH.pill);

  // Stored keys are case-sensitive: "Pill" doesn't match "pill" and goes to the font instead.
  screen.rerender(<IconByKey iconKey="Pill" />);
  expect(drawing()).not.toContain(ICON_KEY_TO_SVG_PATH.pill);

  screen.rerender(<IconByKey iconKey="close" />);
  expect(drawing()).toContain('MaterialDesignIcons');

  screen.rerender(<IconByKey iconKey="" />);
  expect(screen.toJSON()).toBeNull();
});
