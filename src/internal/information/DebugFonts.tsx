import { StyleSheet, type TextStyle } from 'react-native';

import { Text } from '#/design/kit';

import { InternalPage } from '../InternalPage';

const FAMILY = 'Inter';
const WEIGHTS = ['100', '200', '300', '400', 'normal', '500', '600', '700', 'bold', '800', '900'] as const;
const FONT_STYLES = {
  [`${FAMILY}:`]: 'normal',
  [`${FAMILY} (italic via fontStyle):`]: 'italic',
} satisfies Record<string, TextStyle['fontStyle']>;

/** Route "DebugFonts": the app's font in every weight. */
export function DebugFonts() {
  return (
    <InternalPage testID="DebugFonts" navBarTitle="Debug Fonts">
      {Object.entries(FONT_STYLES).flatMap(([heading, fontStyle]) => [
        <Text key={heading} style={styles.heading}>
          {heading}
        </Text>,
        ...WEIGHTS.map((fontWeight) => (
          <Text key={heading + fontWeight} style={[styles.sample, { fontWeight, fontStyle }]}>
            {`${fontWeight}: ${fontWeight}`}
          </Text>
        )),
      ])}
    </InternalPage>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: 16, marginBottom: 4, fontSize: 20 },
  sample: { fontFamily: FAMILY, fontSize: 16, lineHeight: 24 },
});
