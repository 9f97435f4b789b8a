/*
 * Passes its props to the standard page, with presets that they can replace; the header gets its
 * margin only without a progress bar.
 */
import { StyleSheet } from 'react-native';

import { StandardPage, type StandardPageProps } from '../page/StandardPage';

/** The page shell of form screens. */
export function FormStandardPageWrapper(props: StandardPageProps) {
  return <StandardPage disableTopPadding headerStyle={!props.progressBar && styles.header} {...props} />;
}

const styles = StyleSheet.create({ header: { marginBottom: 8 } });
