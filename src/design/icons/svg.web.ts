/**
 * Vector drawings in browsers, which know these elements by themselves. It stands in for the package that phones need for
 * them: what the app newly takes from that needs a line here.
 */
import type { ComponentProps, ReactElement } from 'react';
// @ts-expect-error -- Only the browser's side of the framework has it.
import { unstable_createElement } from 'react-native';

const createElement = unstable_createElement as (tag: string, props: object) => ReactElement;

function drawn<Tag extends keyof React.JSX.IntrinsicElements>(tag: Tag) {
  return (props: ComponentProps<Tag>) => createElement(tag, props);
}

export const Circle = drawn('circle');
export const Defs = drawn('defs');
export const G = drawn('g');
export const LinearGradient = drawn('linearGradient');
export const Path = drawn('path');
export const Rect = drawn('rect');
export const Stop = drawn('stop');

/** As on phones, it keeps its size beside a long text. */
export default function Svg(props: ComponentProps<'svg'>) {
  return createElement('svg', { ...props, style: [{ flexShrink: 0 }, props.style] });
}
