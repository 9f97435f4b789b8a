import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';

import { animateNextLayout } from '#/design/motion';
import { COLORS } from '#/design/tokens/colors';
import { RADIUS, SPACING } from '#/design/tokens/spacing';
import { BodyLarge, BodyMedium, TitleLarge } from '#/design/typography';

import caretRight from '../../img/caret-right.png';
import collapseIcon from '../../img/icon-collapse.png';
import expandIcon from '../../img/icon-expand.png';
import { StepEnd } from './StepEnd';
import { LEFT, RIGHT } from './TreatmentOptionsStep';

interface Props {
  colorStart?: string;
  /** Of the shadow and the arrow. */
  colorMiddle?: string;
  colorEnd?: string;
  title?: string;
  subTitle?: string;
  description?: string;
  linkLabel?: string;
  showArrow?: boolean;
  afterArrowText?: string;
  initiallyExpanded?: boolean;
  onOptionsPress: () => void;
}

/** A step with a card of its own, which opens and closes. */
export function TreatmentStep({ colorStart = 'red', colorMiddle = 'green', colorEnd = 'blue', ...props }: Props) {
  const { title, subTitle, description, linkLabel, initiallyExpanded = false } = props;
  const [isExpanded, setIsExpanded] = useState(initiallyExpanded);

  function toggle() {
    animateNextLayout();
    setIsExpanded(!isExpanded);
  }

  return (
    <View>
      <View style={[styles.card, { boxShadow: `0px 2px 6px ${colorMiddle}` }]}>
        <TouchableOpacity
          accessibilityRole="button"
          aria-expanded={isExpanded}
          onPress={toggle}
          testID="TreatmentStepHeader"
        >
          <LinearGradient colors={[colorStart, colorEnd]} start={LEFT} end={RIGHT} style={styles.header}>
            <View style={styles.titles}>
              <TitleLarge style={styles.onColor}>{title}</TitleLarge>
              {subTitle ? <BodyMedium style={styles.onColor}>{subTitle}</BodyMedium> : null}
            </View>
            <Image source={isExpanded ? collapseIcon : expandIcon} />
          </LinearGradient>
        </TouchableOpacity>
        {isExpanded ? (
          <View style={styles.content}>
            <BodyLarge>{description}</BodyLarge>
            {linkLabel ? (
              <TouchableOpacity
                accessibilityRole="button"
                onPress={props.onOptionsPress}
                style={styles.link}
                testID="TreatmentStepLink"
              >
                <BodyLarge style={styles.linkText}>{linkLabel}</BodyLarge>
                <Image source={caretRight} />
              </TouchableOpacity>
            ) : null}
          </View>
        ) : null}
      </View>
      <StepEnd color={colorMiddle} showArrow={props.showArrow} afterArrowText={props.afterArrowText} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: RADIUS.STANDARD, backgroundColor: COLORS.WHITE },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SMALL,
    padding: SPACING.SMALL,
    borderRadius: RADIUS.STANDARD,
  },
  titles: { flex: 1 },
  onColor: { color: COLORS.WHITE },
  content: { gap: SPACING.SMALL, padding: SPACING.SMALL },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: SPACING.SMALL,
    borderTopWidth: 1,
    borderTopColor: COLORS.BLACK_12,
  },
  linkText: { flex: 1, fontWeight: '600' },
});
