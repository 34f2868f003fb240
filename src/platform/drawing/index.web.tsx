import { use, useLayoutEffect, useRef, type Context, type CSSProperties } from 'react';
import { StyleSheet, Text, type StyleProp, type TextProps, type TextStyle } from 'react-native';
import type { BoxProps } from './types';

/*
 * `View` and `Text` prepare touch handling, measuring and many attributes, and resolve their styles in each render.
 * These two components render the same elements without that, so that recycling a row only costs what has changed.
 */

/** The context of `Text`, so that both components can be nested. */
const InText = require('react-native-web/dist/exports/Text/TextAncestorContext').default as Context<boolean>;

/** In browsers, `StyleSheet` is also a function that converts styles to class names and inline styles. */
const resolve = StyleSheet as unknown as (styles: unknown[]) => [string, CSSProperties | null];

const both = { border: '0 solid black', boxSizing: 'border-box', position: 'relative' };
const cut = { minWidth: 0, minHeight: 0, maxWidth: '100%', overflow: 'clip', textOverflow: 'ellipsis' };

// A name that ends in "$raw" creates a single class, which all other styles override.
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
  // If the row stretched the box, lines after the last one would be visible.
  lines: { ...cut, height: 'fit-content', display: '-webkit-box', WebkitBoxOrient: 'vertical' },
} as Record<string, object>);

const clipped = { textOverflow: 'clip' } as TextStyle;

const kinds = {
  box: [styles.box$raw],
  text: [styles.text$raw],
  line: [styles.text$raw, styles.line],
  lines: [styles.text$raw, styles.lines],
  inner: [],
};

const MOST_LOOKS = 2000;
const looks = new Map<string, { className: string; style?: CSSProperties }>();

/** Returns the same object for equal styles, so that React skips them. */
function lookOf(kind: keyof typeof kinds, style: StyleProp<TextStyle>) {
  const key = kind + JSON.stringify(style);
  const known = looks.get(key);
  if (known) return known;
  if (looks.size >= MOST_LOOKS) looks.clear();
  // With "hidden", scripts could still scroll the element, which costs performance. "clip" avoids that.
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

const handled = new Set(['style', 'children', 'numberOfLines', 'ellipsizeMode']);

/** `Text` handles clicks, but not the Enter key. */
const onEnter = (onPress: TextProps['onPress']) =>
  onPress && {
    onKeyDown: ({ key, target, currentTarget }: React.KeyboardEvent<HTMLElement>) =>
      key === 'Enter' && target === currentTarget && currentTarget.click(),
  };

/** A single range for all texts, since browsers update every range when the page changes. */
const range = document.createRange();

/** The font size at which a line fits, if the whole line has the same size. `undefined` if it already fits. */
function findSize({ target, contentRect: { width: room }, borderBoxSize }: ResizeObserverEntry): number | undefined {
  // While a dialog's opening animation runs, everything is scaled down.
  const scale = target.getBoundingClientRect().width / borderBoxSize[0]!.inlineSize;
  const widthOfRange = () => range.getBoundingClientRect().width / scale;
  // `scrollWidth` is rounded, but browsers cut off a line even if it is too long by a fraction of a pixel.
  range.selectNodeContents(target);
  if (!room || widthOfRange() <= room + 0.02) return undefined;
  const widthPerPoint = (part: Node) => {
    range.selectNode(part);
    return widthOfRange() / parseFloat(getComputedStyle(part instanceof Element ? part : target).fontSize);
  };
  const size = room / [...target.childNodes].reduce((sum, part) => sum + widthPerPoint(part), 0);
  // Amounts must not be cut off, so they can shrink further than other texts.
  return /\d\.\d\d$|¥/.test(target.textContent) ? size : Math.max(9, size);
}

/**
 * Fits all new lines together, after the layout and before the page is painted, so that measuring triggers no extra
 * layout.
 */
const lines = new ResizeObserver((entries) => {
  const sizes = entries.map(findSize);
  entries.forEach(({ target, contentRect }, index) => {
    const size = sizes[index];
    if (!size) return;
    // Stops observing first, since changing the font size would trigger it again.
    lines.unobserve(target);
    const { style, dataset } = target as HTMLElement;
    style.setProperty('--size', `${Math.floor(size * 20) / 20}px`);
    style.setProperty('--height', `${contentRect.height}px`);
    dataset.fitted = '';
  });
});

/** Without hinting, the width of letters is proportional to the font size, so that one measurement is enough. */
const fitting: CSSProperties = { display: 'contents', textRendering: 'geometricPrecision' };

function ObservedText(props: TextProps) {
  const box = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const line = box.current!.firstElementChild as HTMLElement;
    delete line.dataset.fitted;
    lines.observe(line);
    return () => lines.unobserve(line);
  });
  return (
    <div ref={box} style={fitting}>
      <LightText {...props} numberOfLines={1} />
    </div>
  );
}

export const FittingText = (props: TextProps) => (use(InText) ? <LightText {...props} /> : <ObservedText {...props} />);

export function LightText(props: TextProps) {
  const isInner = use(InText);
  const { style, numberOfLines = 0, ellipsizeMode, children } = props;
  if (Object.keys(props).some((name) => !handled.has(name)) || (isInner && numberOfLines))
    return <Text {...props} {...onEnter(props.onPress)} />;
  if (isInner) return <span {...lookOf('inner', style)}>{children}</span>;
  const look =
    numberOfLines > 1
      ? lookOf('lines', [{ WebkitLineClamp: numberOfLines } as TextStyle, style])
      : lookOf(numberOfLines ? 'line' : 'text', ellipsizeMode === 'clip' ? [clipped, style] : style);
  return (
    <div dir="auto" {...look}>
      {typeof children === 'string' ? children : <InText value>{children}</InText>}
    </div>
  );
}
