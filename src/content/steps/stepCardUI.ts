import { StyleSheet, type FlexAlignType, type TextStyle } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { refetchQueries } from '#/base/queries/queryClient';
import {
  action,
  analyticsInfo,
  color,
  flag,
  listOf,
  number,
  oneOf,
  record,
  style,
  text,
} from '#/base/readers';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { CARD_TEXT_STYLES } from '#/design/tokens/surfaces';
import { isDataDrivenAction, type DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';

/** One recommended step of the user's journey. */
export interface StepCardUI {
  stepName: string;
  /** "simple" is one big button, "complex" has buttons of its own. */
  uiType: 'simple' | 'complex';
  status: 'completed' | 'unstarted';
  isDisabled: boolean;
  content: Partial<StepCardContent>;
  /** Label on a simple card that is still to be done. */
  callToAction: string;
  /** What a press on a simple card runs. */
  simpleAction: DataDrivenAction;
  analytics: AnalyticsInfo;
}

interface StepCardContent {
  title: string;
  description: string;
  /** The reason why the step is recommended. */
  justifier: string;
  callToAction: string;
  iconUrl: string;
  buttons: Partial<StepCardButton>[];
  backgroundColor: string;
}

export interface StepCardButton {
  buttonType: string;
  title: string;
  variant: 'contained' | 'outlined' | 'text';
  action: DataDrivenAction;
  disabled: boolean;
  fullWidth: boolean;
  minWidth: number;
  alignSelf: 'auto' | FlexAlignType;
  uppercase: boolean;
  icon: string;
  buttonColor: string;
  style: TextStyle;
  contentStyle: TextStyle;
  labelStyle: TextStyle;
}

const button = record<StepCardButton>({
  buttonType: text,
  title: text,
  variant: oneOf('contained', 'outlined', 'text'),
  action,
  disabled: flag,
  fullWidth: flag,
  minWidth: number,
  alignSelf: oneOf('auto', 'flex-start', 'flex-end', 'center', 'stretch', 'baseline'),
  uppercase: flag,
  icon: text,
  buttonColor: color,
  style,
  contentStyle: style,
  labelStyle: style,
});

/** For wherever a step comes from a server. */
export const stepCard = record<StepCardUI>({
  stepName: text,
  uiType: oneOf('simple', 'complex'),
  status: oneOf('completed', 'unstarted'),
  isDisabled: flag,
  content: record<StepCardContent>({
    title: text,
    description: text,
    justifier: text,
    callToAction: text,
    iconUrl: text,
    buttons: listOf(button),
    backgroundColor: color,
  }),
  callToAction: text,
  simpleAction: action,
  analytics: analyticsInfo,
});

export function isPrimaryActionButton({ buttonType }: Partial<StepCardButton>): boolean {
  return buttonType === 'primary';
}

/** Runs a step's action and lets the lists of steps show how it stands then. */
export async function executeStepCardAction({
  isDisabled,
  action,
}: {
  isDisabled?: boolean;
  action?: DataDrivenAction;
}) {
  if (isDisabled || !isDataDrivenAction(action)) return;
  await executeAction(action);
  await refetchQueries(['journeysSteps']);
}

export function useStepCardStyles({ isBordered = true, isFirst = false, isDisabled = false }) {
  const { colors } = useAppTheme();
  return [
    styles.frame,
    isBordered && { borderWidth: 1, borderColor: colors.borderColorOnSurface },
    !isFirst && styles.distance,
    isDisabled && styles.disabled,
  ];
}

export function useStepCardTextStyles({ titleSize, subtitleSize }: { titleSize: number; subtitleSize: number }) {
  return {
    title: [styles.title, { fontSize: titleSize }],
    description: [styles.description, { fontSize: subtitleSize }],
    justifier: [CARD_TEXT_STYLES.justifierText, styles.justifier],
  };
}

const styles = StyleSheet.create({
  frame: { borderRadius: 12, padding: 16 },
  distance: { marginTop: 16 },
  disabled: { opacity: 0.35 },
  title: { fontWeight: '600', lineHeight: 24, color: COLORS.BLACK_87 },
  description: { marginTop: 8, fontWeight: '400', lineHeight: 24, color: COLORS.BLACK_87 },
  justifier: { marginTop: 16, color: COLORS.BLACK_38 },
});
