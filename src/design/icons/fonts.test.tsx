/*
 * Checks the browser icons on both paths: glyphs known at once, and glyphs that need the lazily
 * imported font module.
 */
import { configure, render, screen } from '@testing-library/react-native';

import { MaterialCommunityIcon, ServerMaterialIcon } from './fonts.web';

// Code 65 is the letter "A", which makes an icon drawn from this map easy to find.
jest.mock('./appGlyphs', () => ({ appGlyphs: { MaterialDesignIcons: { close: 65 }, MaterialIcons: { add: 66 } } }));

// Icons are hidden from accessibility, and queries would skip them by default.
configure({ defaultIncludeHiddenElements: true });

test('browsers draw the icons that the code names at once, others when the whole font has come', async () => {
  render(<MaterialCommunityIcon name="close" />);
  expect(screen.getByText('A')).toHaveStyle({ fontFamily: 'MaterialDesignIcons' });

  render(<MaterialCommunityIcon name="notebook" testID="notebook" />);
  expect(screen.queryByTestId('notebook')).toBeNull();
  expect(await screen.findByTestId('notebook')).toHaveTextContent(String.fromCodePoint(0xf082e));

  // The given name is not in the map, so the full module draws "add" with its real code point, not
  // with 66.
  render(<ServerMaterialIcon name="no such icon" otherwise="add" testID="other" />);
  expect(await screen.findByTestId('other')).toHaveTextContent(String.fromCodePoint(0xe145));
});
