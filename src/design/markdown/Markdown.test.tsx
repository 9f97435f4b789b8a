/*
 * Checks markdown from its source text to what stands on the screen and what a press does. Most
 * cases draw a short text and look for the words, markers or colours that must come out of it. The
 * modules that open links are mocked before any test runs, so the link test reads recorded calls.
 * Colours are looked up from a text through its parents, in the way that nested texts inherit
 * them.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { navigationService } from '#/navigation/navigationService';
import { canOpenURL, openURL } from '#/navigation/openURL';

import { COLORS } from '../tokens/colors';
import { createMarkdownRules } from './createMarkdownRules';
import { Markdown } from './Markdown';
import { MarkdownCollapsibleText } from './MarkdownCollapsibleText';
import { SectionedMarkdown } from './SectionedMarkdown';

jest.mock('#/navigation/openURL', () => ({ canOpenURL: jest.fn(), openURL: jest.fn() }));
jest.mock('#/navigation/navigationService', () => ({ navigationService: { navigateWithAction: jest.fn() } }));

/** The colour that a text has, or takes from what stands around it. */
const colorOf = (element: ReactTestInstance | null): unknown =>
  element && (StyleSheet.flatten(element.props.style)?.color ?? colorOf(element.parent));

// The list starts at 3, so its items are 3 + 0 and 3 + 1, each with the bracket that was typed.
// The cell with bold words in its middle must come out as one text, not three.
it('numbers ordered lists from their first marker and joins the texts of a table cell', () => {
  render(<Markdown>{'3) Third\n4) Fourth\n\n|Drug|Note||\n|-|-|-|\n|Abc|Take **with food** daily||'}</Markdown>);
  for (const text of ['3)', 'Third', '4)', 'Abc', 'Take with food daily']) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
  // Looks among hidden elements too, so a button that only screen readers miss would also fail.
  expect(screen.queryByRole('button', { hidden: true })).toBeNull();
});

it('marks each list in its own way, also one inside the other', () => {
  render(<Markdown>{'- Before\n  1. Wash\n  2. Dry\n     - Gently'}</Markdown>);
  // The dots are hidden from screen readers, so the query has to ask for hidden elements. The
  // pattern spans the whole text and thus leaves out the words of the items.
  const markers = screen.getAllByText(/^(•|\d\.)$/, { includeHiddenElements: true });
  // The last dot shows that an item follows its nearest list: its bullet list stands inside an
  // ordered one.
  expect(markers.map(({ props }) => props.children)).toEqual(['•', '1.', '2.', '•']);
});

it('colours spans, and the marker of a list item that begins with one', () => {
  render(<Markdown>{'- {{Now|fontColor: red}} or later'}</Markdown>);
  expect(colorOf(screen.getByText('Now'))).toBe('red');
  expect(colorOf(screen.getByText('•', { includeHiddenElements: true }))).toBe('red');
});

// The first case sets no bold colour, yet gets the fallback that version 1 settings bring. The
// const assertion keeps version as the literal 2, which tells the two kinds of settings apart.
it.each([
  [{ headerColor: { h1: 'green' } }, COLORS.BLACK_60],
  [{ boldTextColor: 'blue' }, 'blue'],
  [{ version: 2, strong: { color: 'pink' } } as const, 'pink'],
])('draws bold text as configured by %j', (config, color) => {
  render(<Markdown rules={createMarkdownRules(config)}>**bold**</Markdown>);
  expect(colorOf(screen.getByText('bold'))).toBe(color);
});

it('calls numbers with the phone and opens everything else inside the app', async () => {
  jest.mocked(openURL).mockResolvedValue();
  // Only phone numbers can be opened here, as on a phone without a mail app, so the mail link has
  // to fall back to the web view.
  jest.mocked(canOpenURL).mockImplementation(async (url) => url.startsWith('tel:'));
  render(<Markdown>{'[Call](tel:123) [Write](mailto:a@b.c) [Read](https://a.org)'}</Markdown>);

  for (const link of ['Call', 'Write', 'Read']) fireEvent.press(screen.getByText(link));

  // The presses start asynchronous work that nobody awaits, so the test waits until both
  // navigations have been recorded.
  await waitFor(() => expect(navigationService.navigateWithAction).toHaveBeenCalledTimes(2));
  expect(jest.mocked(openURL).mock.calls).toEqual([['tel:123']]);
  // The web link comes first although it was pressed last: its scheme is not one for the phone, so
  // it skips the wait for canOpenURL that the mail link goes through.
  expect(jest.mocked(navigationService.navigateWithAction).mock.calls.map(([action]) => action)).toMatchObject([
    { payload: { name: 'GenericWebView', params: { uri: 'https://a.org' } } },
    { payload: { name: 'GenericWebView', params: { uri: 'mailto:a@b.c' } } },
  ]);
});

it('opens and closes the sections under level-4 headings', () => {
  // Lost has no line before the next heading and is dropped, while Last is just as empty but stays
  // because it ends the text. First is indented and still counts as a heading.
  render(<SectionedMarkdown>{'Before\n#### Lost\n  #### First\nInside\n#### Last'}</SectionedMarkdown>);
  expect(screen.getByText('Before')).toBeOnTheScreen();
  expect(screen.getByText('Last')).toBeOnTheScreen();
  expect(screen.queryByText('Lost')).toBeNull();
  expect(screen.queryByText('Inside')).toBeNull();

  fireEvent.press(screen.getByText('First'));
  expect(screen.getByText('Inside')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('First'));
  expect(screen.queryByText('Inside')).toBeNull();
});

// The first source has 2000 asterisks on either side of one letter. The second has a header of 250
// columns and 200 rows with a single cell; short rows are filled up to the header, which makes
// 50,000 cells.
it.each([
  ['nested too deep', `${'*'.repeat(2000)}a${'*'.repeat(2000)}`],
  ['too large a table', `|${'a|'.repeat(250)}\n|${'-|'.repeat(250)}${'\n|b'.repeat(200)}`],
])('leaves what is %s as it was typed, and draws the rest', (_what, source) => {
  render(<Markdown>{`${source}\n\n**bold**`}</Markdown>);
  // Finding the whole source as one text proves that none of its marks was taken as markdown.
  expect(screen.getByText(source)).toBeOnTheScreen();
  expect(screen.getByText('bold')).toBeOnTheScreen();
});

it('shows the first line of a long text until asked for more', () => {
  render(<MarkdownCollapsibleText fullText={'One\nTwo'} />);
  expect(screen.getByText('One …')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Show More'));
  expect(screen.getByText('Two')).toBeOnTheScreen();
  expect(screen.getByText('Show Less')).toBeOnTheScreen();

  // The text is open at this point, and a text of one line must still lose its button. The pattern
  // covers both labels.
  screen.rerender(<MarkdownCollapsibleText fullText="Only one" />);
  expect(screen.queryByText(/Show/)).toBeNull();
});
