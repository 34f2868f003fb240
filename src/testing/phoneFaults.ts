import { processColor, StyleSheet } from 'react-native';
import { screen } from '@testing-library/react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';

// React Native's own parsers: what they refuse is left out on a phone, without a word.
const parseGradient = require('react-native/Libraries/StyleSheet/processBackgroundImage').default as Parser;
const parseShadow = require('react-native/Libraries/StyleSheet/processBoxShadow').default as Parser;
type Parser = (text: string) => readonly unknown[];

function* faultsIn(
  node: ReactTestRendererJSON | string,
  parent = '',
  isInSideways = false,
  isOutOfReach = false,
): Generator<string> {
  if (typeof node === 'string') {
    if (!/Text|TSpan/.test(parent)) yield `"${node}" stands outside of a Text, in ${parent}`;
    return;
  }
  const style = (StyleSheet.flatten(node.props.style) ?? {}) as Record<string, unknown>;
  const { experimental_backgroundImage: image, boxShadow: shadow } = style;
  if (typeof image === 'string' && image !== 'none' && !parseGradient(image).length) yield `gradient ${image}`;
  if (typeof shadow === 'string' && shadow !== 'none' && !parseShadow(shadow).length) yield `shadow ${shadow}`;
  for (const [name, value] of Object.entries(style))
    if (/color$/i.test(name) && typeof value === 'string' && processColor(value) == null) yield `${name} ${value}`;
  const { horizontal, scrollEnabled, nestedScrollEnabled, onMoveShouldSetResponder } = node.props;
  const isSideways = !!horizontal && scrollEnabled !== false;
  if (isInSideways && isSideways && !nestedScrollEnabled)
    yield 'sideways scroller without nestedScrollEnabled in another';
  if (isInSideways && onMoveShouldSetResponder) yield 'something that is drawn aside in a sideways scroller';
  const isUntouchable = style.pointerEvents === 'none';
  if (node.type === 'Text' && isUntouchable && !isOutOfReach) yield 'Text with pointerEvents, which Android ignores';
  for (const child of node.children ?? [])
    yield* faultsIn(child, node.type, isInSideways || isSideways, isOutOfReach || isUntouchable);
}

/**
 * What a browser forgives and a phone doesn't: text outside of a Text; colours, gradients and shadows that can't be read; what is moved
 * sideways inside of something that scrolls sideways, which takes the finger on Android; texts that should let taps pass.
 */
export const findPhoneFaults = (): string[] => {
  const tree = screen.toJSON();
  return [tree ?? []].flat().flatMap((node) => [...faultsIn(node)]);
};
