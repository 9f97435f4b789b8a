import { render, screen } from '@testing-library/react-native';

import { CommunityMarkdown } from './CommunityMarkdown';

test.each([
  ['morning 2*5 mg, evening 3*10 mg'],
  ['{{{Hugs}}} ^_^ and ^_^, <3 and >_<, ~~me~~ &amp; ¯\\_(ツ)_/¯'],
  ['> I said "no"'],
  ['a ```fence\nand `what` follows \'it\''],
  ['# of pills: 3'],
  ['**Bold** is bold', 'Bold is bold'],
  // A link that people may press or not: a picture would ask its host for each reader.
  ['![x](https://anywhere.example/pixel.png)', '!x'],
])('%j is read as it was typed', (typed, read = typed) => {
  render(<CommunityMarkdown text={typed} />);
  expect(screen.getByText(read)).toBeOnTheScreen();
});
