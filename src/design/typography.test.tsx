import { render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';

import { COLORS } from './tokens/colors';
import {
  BodyLarge,
  BodyMedium,
  Caption,
  Heading,
  HeadlineSmall,
  LegacyBodyText,
  LegacyPlainText,
  LegacyTitle,
  MessageText,
  Paragraph,
  ShortTitle,
  TitleLarge,
  TitleMedium,
  TitleSmall,
} from './typography';

const propsOf = (text: ReactElement) => {
  render(text);
  return screen.getByText('words').props;
};

const { BLACK_87, BLACK_60, BLACK_38, WHITE } = COLORS;

it.each<[string, ReactElement, TextStyle]>([
  ['high emphasis', <BodyLarge key="">words</BodyLarge>, { fontFamily: 'Inter', fontSize: 16, color: BLACK_87 }],
  ['emphasis as asked', <BodyLarge key="" emphasis="medium">words</BodyLarge>, { color: BLACK_60 }],
  ['disabled before emphasis', <BodyLarge key="" disabled emphasis="primary">words</BodyLarge>, { color: BLACK_38 }],
  ['medium emphasis in smaller texts', <BodyMedium key="">words</BodyMedium>, { color: BLACK_60 }],
  ['medium emphasis in small titles', <TitleSmall key="">words</TitleSmall>, { color: BLACK_60 }],
  ['medium emphasis in messages', <MessageText key="">words</MessageText>, { color: BLACK_60 }],
  ['light text on dark ground', <TitleMedium key="" inverse>words</TitleMedium>, { color: WHITE }],
  ['a size by name', <Heading key="" size="xSmall">words</Heading>, { fontSize: 20, fontWeight: '700' }],
  ['a size in any case', <LegacyPlainText key="" size="LARGE">words</LegacyPlainText>, { fontSize: 20 }],
  ['the usual size for an unknown one', <LegacyPlainText key="" size="tiny">words</LegacyPlainText>, { fontSize: 15 }],
  ['an older size', <LegacyBodyText key="" size="2">words</LegacyBodyText>, { fontSize: 15, lineHeight: 22 }],
  ["the caller's style over its own", <Caption key="" style={{ fontSize: 40 }}>words</Caption>, { fontSize: 40 }],
])('draws %s', (_case, text, look) => {
  expect(StyleSheet.flatten(propsOf(text).style)).toMatchObject(look);
});

it('has no size without a size', () => {
  expect(StyleSheet.flatten(propsOf(<Paragraph>words</Paragraph>).style).fontSize).toBeUndefined();
});

it('grows with the device up to a limit, which a caller can move', () => {
  expect(propsOf(<BodyLarge>words</BodyLarge>).maxFontSizeMultiplier).toBe(1.5);
  expect(propsOf(<LegacyTitle>words</LegacyTitle>).maxFontSizeMultiplier).toBe(1.5);
  expect(propsOf(<ShortTitle>words</ShortTitle>).maxFontSizeMultiplier).toBe(1.2);
  expect(propsOf(<Caption maxFontSizeMultiplier={2}>words</Caption>).maxFontSizeMultiplier).toBe(2);
});

it('grows in headlines only until the longest word fills the line', () => {
  const scaleOf = (title: string) => {
    render(<Heading size="large">{title}</Heading>);
    return screen.getByText(title).props.maxFontSizeMultiplier;
  };
  // 750 points wide.
  expect(scaleOf('Take every evening before you go to bed')).toBe(1.5);
  expect(scaleOf('Take pertuzumabtrastuzumabhyaluronidase')).toBe(1);
  expect(scaleOf('Take trastuzumabhyaluronidase')).toBeGreaterThan(1);
  expect(scaleOf('Take trastuzumabhyaluronidase')).toBeLessThan(1.5);
});

it('hands on what a component names and drops the rest', () => {
  const given = { children: 'words', numberOfLines: 2, ellipsizeMode: 'head', testID: 'text' } as const;
  expect(propsOf(<BodyLarge {...given} />)).toMatchObject(given);
  expect(propsOf(<TitleLarge {...given} />)).toMatchObject({ numberOfLines: 2, testID: 'text' });
  expect(propsOf(<TitleLarge {...given} />).ellipsizeMode).not.toBe('head');
  expect(propsOf(<HeadlineSmall {...given} />).numberOfLines).toBeUndefined();
  expect(propsOf(<LegacyPlainText {...given} />).testID).toBeUndefined();
});
