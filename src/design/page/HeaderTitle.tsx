/*
 * Draws the logo in a fixed box of 161 by 24; `contain` fits the whole image in without distorting
 * it.
 */
import { Image, StyleSheet } from 'react-native';

import logo from '../../img/logo-home-header.png';

/** The logo in the header of Home. */
export function HeaderTitle() {
  return <Image source={logo} resizeMode="contain" role="img" aria-label="Zorvane" style={styles.logo} />;
}

const styles = StyleSheet.create({ logo: { width: 161, height: 24, marginVertical: 16, alignSelf: 'center' } });
