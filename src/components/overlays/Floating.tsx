import { useState } from 'react';
import { Animated, Pressable, View, type LayoutRectangle, type ViewStyle } from 'react-native';
import { CommonTransparentBlack_50, useColours } from '@/core/theme/colours';
import { corner, floating, useScreen } from '@/core/theme/design';
import { Backdrop, useEntrance, useTapOutside, type OverProps } from './Backdrop';
import { Layer } from './Layer';

/** The position of a control in the window. */
export type Anchor = LayoutRectangle;

/** Measures a control in the window, so that a menu can open next to it. */
export const measure = (view: View | null): Promise<Anchor> =>
  new Promise((resolve) =>
    view
      ? view.measureInWindow((x, y, width, height) => resolve({ x, y, width, height }))
      : resolve({ x: 0, y: 0, width: 0, height: 0 }),
  );

/** A panel below a control: full width, or aligned with the control's left or right edge. */
export function Hanging({
  at,
  align = 'full',
  onClose,
  children,
  style,
  label,
}: OverProps & { at: Anchor; align?: 'full' | 'left' | 'right' }) {
  const colours = useColours();
  const { width, height } = useScreen();
  const progress = useEntrance(160);
  const close = useTapOutside(onClose);
  const top = at.y + at.height;
  const side: ViewStyle =
    align === 'full' ? { left: 0, right: 0 } : align === 'left' ? { left: at.x } : { right: width - at.x - at.width };
  return (
    <Layer>
      <Pressable style={{ height: top }} onPress={close} aria-hidden tabIndex={-1} />
      <View style={{ position: 'absolute', top, left: 0, right: 0, bottom: 0, overflow: 'hidden' }}>
        <Backdrop
          progress={progress}
          onClose={onClose}
          colour={align === 'full' ? CommonTransparentBlack_50 : 'transparent'}
        />
        <Animated.View
          role="menu"
          aria-label={label}
          style={[
            {
              position: 'absolute',
              top: 0,
              maxHeight: (height - top) * 0.85,
              backgroundColor: colours.ItemBackGroundColor,
              overflow: 'hidden',
              opacity: progress,
            },
            align === 'full'
              ? { borderBottomLeftRadius: corner.l, borderBottomRightRadius: corner.l }
              : { borderRadius: corner.m, marginTop: 6, backgroundColor: colours.FloatingColor, ...floating },
            { transform: [{ translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [-12, 0] }) }] },
            side,
            style,
          ]}
        >
          {children}
        </Animated.View>
      </View>
    </Layer>
  );
}

/**
 * Content at any position over the screen, such as a menu with an arrow. It is shifted to stay inside the right edge.
 * A tap outside calls `onClose`.
 */
export function Floating({
  onClose,
  children,
  style,
  label,
  role = 'menu',
  colour = 'transparent',
}: OverProps & { role?: 'menu' | 'dialog'; colour?: string }) {
  const { width } = useScreen();
  const progress = useEntrance(140);
  const [own, setOwn] = useState(0);
  const shift = typeof style?.left === 'number' && own < width ? Math.min(0, width - 8 - style.left - own) : 0;
  return (
    <Layer>
      <Backdrop progress={progress} onClose={onClose} colour={colour} />
      <Animated.View
        role={role}
        aria-label={label}
        onLayout={({ nativeEvent }) => setOwn(nativeEvent.layout.width)}
        style={[{ position: 'absolute', opacity: progress, transform: [{ translateX: shift }] }, style]}
      >
        {children}
      </Animated.View>
    </Layer>
  );
}
