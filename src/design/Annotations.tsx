/*
 * Draws each annotation as a pill in a wrapping row whose height is capped, so later pills are
 * clipped rather than scrolled to. With `onPress` the label becomes a button that reports the
 * annotation; without it the pill is plain text. The selection belongs to the caller, who passes
 * it in as `selectedAnnotation`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { deviceInfo } from '#/platform/deviceInfo';

import { Text } from './kit';
import { capitalizeAnnotation } from './textUtilities';
import { COLORS } from './tokens/colors';

interface Props {
  /**
   * Each string is also a React key, so duplicates would clash. Undefined draws nothing, while an
   * empty list still draws the row with its margin.
   */
  annotations?: string[];
  onPress?: (annotation: string) => void;
  selectedAnnotation?: string;
  testID?: string;
}

/** Biomarkers as pills, in about two rows; what does not fit there is left out. */
export function Annotations({ annotations, onPress, selectedAnnotation, testID }: Props) {
  if (!annotations) return null;
  return (
    <View style={styles.row} testID={testID}>
      {annotations.map((annotation) => {
        // Capitalized for display only: the key, the testID, the comparison with the selection and
        // the value given to `onPress` use the original string.
        const label = <Text style={styles.label}>{capitalizeAnnotation(annotation)}</Text>;
        return (
          <LinearGradient
            key={annotation}
            colors={annotation === selectedAnnotation ? SELECTED_GRADIENT : PLAIN_GRADIENT}
            start={{ x: 1, y: 0 }}
            end={{ x: 0, y: 1 }}
            style={styles.pill}
          >
            {onPress ? (
              <TouchableOpacity
                accessibilityRole="button"
                hitSlop={8}
                testID={`Annotation-${annotation}`}
                onPress={() => onPress(annotation)}
              >
                {label}
              </TouchableOpacity>
            ) : (
              label
            )}
          </LinearGradient>
        );
      })}
    </View>
  );
}

const SELECTED_GRADIENT = ['#E7B7B7', '#DEC7D9'] as const;
/**
 * Two equal colors make a flat fill, so plain and selected pills can share the gradient component.
 */
const PLAIN_GRADIENT = [COLORS.LIGHTEST_GRAY, COLORS.LIGHTEST_GRAY] as const;

/**
 * At font scale 1 the row is capped at 64 points: a first pill of 28 (line height 16 plus padding
 * 12), its margin of 8, and a second pill of 28. The scale is read once, when the module loads, so
 * the cap doesn't follow a later change.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginBottom: 16,
    marginHorizontal: -8,
    maxHeight: 2 * 32 * deviceInfo.fontScale,
    overflow: 'hidden',
  },
  pill: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    marginHorizontal: 4,
    marginBottom: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 8,
    overflow: 'hidden',
  },
  label: { fontSize: 14, lineHeight: 16, fontWeight: '500', color: COLORS.BLACK_87 },
});
