import type { ReactNode, Ref } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { useRetry, type Retry } from '#/design/feedback/DefaultError';
import { Surface } from '#/design/kit';
import { SPACING } from '#/design/tokens/spacing';
import { SURFACE_VIEW_STYLES } from '#/design/tokens/surfaces';
import { BodyLarge } from '#/design/typography';

import { ShimmeringBlock } from './ShimmeringBlock';

/** Where a section stands among the elements around it. */
export interface SectionPlace {
  isFirst?: boolean;
  isLast?: boolean;
  /** A cluster has a surface already. */
  isInCluster?: boolean;
}

/** Without a prefix there is no testID at all. */
export function makeTestID(prefix: string | undefined, suffix = ''): string | undefined {
  return prefix ? `${prefix}${suffix}` : undefined;
}

export interface SurfaceWrapperProps {
  children?: ReactNode;
  isFirstOnPage?: boolean;
  isLastOnPage?: boolean;
  hasDropShadow?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  onLayout?: (event: LayoutChangeEvent) => void;
  ref?: Ref<View>;
}

/** The white surface that a group of cards lies on. */
export function SurfaceWrapper({
  children,
  isFirstOnPage = false,
  isLastOnPage = false,
  hasDropShadow = false,
  style,
  ...view
}: SurfaceWrapperProps) {
  return (
    <View {...view} style={styles.clipped}>
      <Surface
        style={[
          SURFACE_VIEW_STYLES.surfaceContainer,
          styles.flat,
          isFirstOnPage && styles.first,
          isLastOnPage && styles.last,
          hasDropShadow && !isLastOnPage && styles.raised,
          style,
        ]}
      >
        {children}
      </Surface>
    </View>
  );
}

interface PlaceholderProps extends SectionPlace {
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** What a section shows while its content loads. */
export function DefaultComponentSkeletonState(frame: PlaceholderProps) {
  return (
    <PlaceholderFrame {...frame}>
      <ShimmeringBlock />
    </PlaceholderFrame>
  );
}

interface ErrorViewProps {
  errorMessage?: string;
  callToAction?: string;
  retry?: Retry;
  testIDPrefix?: string;
}

/** A message, with a button when there is something to try again. */
export function ErrorView({
  errorMessage = 'An error has occurred while loading this section, please try again.',
  callToAction = 'Try Again',
  retry,
  testIDPrefix = 'ErrorView',
}: ErrorViewProps) {
  const button = useRetry(retry);
  return (
    <View>
      <BodyLarge style={styles.message} accessibilityRole="alert" testID={makeTestID(testIDPrefix, 'BodyText')}>
        {errorMessage}
      </BodyLarge>
      {retry ? (
        <PrimaryButton fullWidth {...button} testID={makeTestID(testIDPrefix, 'Button')}>
          {callToAction}
        </PrimaryButton>
      ) : null}
    </View>
  );
}

/** What a section shows when its content didn't come. */
export function PageComponentErrorState({
  errorMessage = 'An error occurred while loading this section, please try again.',
  callToAction,
  retry,
  ...frame
}: PlaceholderProps & Pick<ErrorViewProps, 'errorMessage' | 'callToAction' | 'retry'>) {
  return (
    <PlaceholderFrame {...frame}>
      <ErrorView errorMessage={errorMessage} callToAction={callToAction} retry={retry} />
    </PlaceholderFrame>
  );
}

function PlaceholderFrame({
  children,
  isFirst = false,
  isLast = false,
  isInCluster = false,
  testID,
  style,
}: PlaceholderProps & { children: ReactNode }) {
  if (isInCluster) {
    return (
      <View testID={testID} style={[styles.clipped, !isFirst && styles.distance, style]}>
        {children}
      </View>
    );
  }
  return (
    <SurfaceWrapper testID={testID} isFirstOnPage={isFirst} isLastOnPage={isLast} style={style}>
      {children}
    </SurfaceWrapper>
  );
}

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  flat: { elevation: 0 },
  first: { paddingTop: SPACING.STANDARD_PAGE_TOP_PADDING },
  last: { marginBottom: 0 },
  raised: { elevation: 1 },
  distance: { marginTop: SPACING.SMALL },
  message: { marginBottom: SPACING.SMALL, textAlign: 'center' },
});
