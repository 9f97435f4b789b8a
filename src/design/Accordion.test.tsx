/*
 * Presses section titles and checks which bodies are on the screen; a closed section's body is not
 * rendered at all, so its text cannot be found.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { Accordion } from './Accordion';

const sections = [
  { title: 'Inclusion Criteria', body: 'Older than 18', testID: 'inclusion' },
  { title: 'Exclusion Criteria', body: 'Allergies', testID: 'exclusion' },
];

it('opens with its first section and lets several stay open', () => {
  render(<Accordion sections={sections} />);
  expect(screen.getByText('Older than 18')).toBeOnTheScreen();
  expect(screen.queryByText('Allergies')).toBeNull();

  // Opening the second section must leave the first one open, as each keeps its own state.
  fireEvent.press(screen.getByText('Exclusion Criteria'));
  expect(screen.getByText('Older than 18')).toBeOnTheScreen();
  expect(screen.getByText('Allergies')).toBeOnTheScreen();

  fireEvent.press(screen.getByText('Inclusion Criteria'));
  expect(screen.queryByText('Older than 18')).toBeNull();
});

it('can start with every section closed', () => {
  // Only the first section could start open, so checking its body is enough.
  render(<Accordion sections={sections} openFirstSection={false} />);
  expect(screen.queryByText('Older than 18')).toBeNull();
});
