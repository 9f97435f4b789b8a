/*
 * Renders the whole sample page, so a component that throws while being drawn fails the test.
 */
import { screen } from '@testing-library/react-native';

import { renderScreen } from '#/design/testing';

import { UiComponentsInternalTools } from './UiComponentsInternalTools';

test('every component can be drawn', async () => {
  renderScreen(<UiComponentsInternalTools />, { route: 'UiComponentsInternalTools' });
  const headers = await screen.findAllByRole('header');
  // `arrayContaining` accepts further headers and any order, so new sections don't break this.
  expect(headers.map((header) => header.props.children.props?.children)).toEqual(
    expect.arrayContaining(['Texts', 'Buttons', 'Forms', 'Loading and errors', 'Overlays', 'Content', 'Icons']),
  );
});
