import { use, type Context, type CSSProperties } from 'react';
import { StyleSheet, Text, type StyleProp, type TextProps, type TextStyle } from 'react-native';
import type { BoxProps } from './types';

/*
 * `View` and `Text` make ready for touches, measuring and a hundred attributes, and translate their style anew at each drawing.
 * These two are the same elements without all that: a row that is used again costs only what has changed in it.
 */

/** Shared with `Text`, so that the two can stand inside each other. */
const InText = require('react-native-web/dist/exports/Text/TextAncestorContext').default as Context<boolean>;

/** In a browser `StyleSheet` is also the function that turns styles into classes and what is left for the element itself. */
const resolve = StyleSheet as unknown as (styles: unknown[]) => [string, CSSProperties | null];

const both = { border: '0 solid black', boxSizing: 'border-box', position: 'relative' };
const cut = { minWidth: 0, minHeight: 0, maxWidth: '100%', overflow: 'clip', textOverflow: 'ellipsis' };

// A name that ends in "$raw" makes one class, which every other style overrides.
const styles = StyleSheet.create({
  box$raw: {
    ...both,
    display: 'flex',
    flexDirection: 'column',
    flexShrink: 0,
    alignContent: 'flex-start',
    minWidth: 0,
    minHeight: 0,
    zIndex: 0,
  },
  text$raw: {
    ...both,
    display: 'inline',
    font: '14px System',
    textAlign: 'start',
    whiteSpace: 'pre-wrap',
    wordWrap: 'break-word',
  },
  line: { ...cut, whiteSpace: 'nowrap', wordWrap: 'normal' },
  lines: { ...cut, display: '-webkit-box', WebkitBoxOrient: 'vertical' },
} as Record<string, object>);

const kinds = {
  box: [styles.box$raw],
  text: [styles.text$raw],
  line: [styles.text$raw, styles.line],
  lines: [styles.text$raw, styles.lines],
  inner: [],
};

const MOST_LOOKS = 2000;
const looks = new Map<string, { className: string; style?: CSSProperties }>();

/** Equal styles get the very same answer, so React sees at once that there is nothing to change. */
function lookOf(kind: keyof typeof kinds, style: StyleProp<TextStyle>) {
  const key = kind + JSON.stringify(style);
  const known = looks.get(key);
  if (known) return known;
  if (looks.size >= MOST_LOOKS) looks.clear();
  // What is "hidden" could still be scrolled by a script, and a browser makes ready for that.
  const [className, own] = resolve([
    kinds[kind],
    style,
    StyleSheet.flatten(style)?.overflow === 'hidden' && { overflow: 'clip' },
  ]);
  const look = { className, style: own ?? undefined };
  looks.set(key, look);
  return look;
}

export const Box = ({ style, children }: BoxProps) => <div {...lookOf('box', style)}>{children}</div>;

const drawn = new Set(['style', 'children', 'numberOfLines', 'ellipsizeMode']);

export function LightText(props: TextProps) {
  const isInner = use(InText);
  const { style, numberOfLines = 0, children } = props;
  if (Object.keys(props).some((name) => !drawn.has(name)) || (isInner && numberOfLines)) return <Text {...props} />;
  if (isInner) return <span {...lookOf('inner', style)}>{children}</span>;
  const look =
    numberOfLines > 1
      ? lookOf('lines', [{ WebkitLineClamp: numberOfLines } as TextStyle, style])
      : lookOf(numberOfLines ? 'line' : 'text', style);
  return (
    <div dir="auto" {...look}>
      {typeof children === 'string' ? children : <InText value>{children}</InText>}
    </div>
  );
}
