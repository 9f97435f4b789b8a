/*
 * A browser's StyleSheet writes the rules of every style as soon as a module names it. With this module loaded first,
 * each waits until something is drawn with it: a start uses few of them.
 */
import { StyleSheet } from 'react-native';

const compile = StyleSheet.create;

function createLazily(styles: object): object {
  const lazy = {};
  for (const [name, style] of Object.entries(styles)) {
    Object.defineProperty(lazy, name, {
      configurable: true,
      enumerable: true,
      get() {
        compile({ [name]: style });
        Object.defineProperty(lazy, name, { value: style, enumerable: true });
        return style;
      },
    });
  }
  return lazy;
}

Object.assign(StyleSheet, { create: createLazily });
