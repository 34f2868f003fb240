import {
  use,
  useEffect,
  useEffectEvent,
  useId,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
  type ReactNode,
} from 'react';
import {
  Animated,
  Easing,
  Pressable,
  StyleSheet,
  View,
  type LayoutRectangle,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { onBackKey } from '@/platform/backKey';
import { CommonTransparentBlack_50, useColours } from '@/core/theme/colours';
import { corner, floating, nativeDriver, useScreen } from '@/core/theme/design';
import { Router, ThisRoute } from '@/core/navigation/router';
import { Boundary } from '@/components/states/Boundary';

/**
 * What lies over the screens: dialogs, sheets, menus. They belong to whoever draws them, and go with him:
 * a screen that is left or covered takes its layers along. Toasts stay above them.
 */
let layers: readonly { id: string; content: ReactNode }[] = [];
const listeners = new Set<() => void>();

function update(next: typeof layers): void {
  layers = next;
  listeners.forEach((listener) => listener());
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Where the layers are drawn: once, above the navigation. */
export function LayerHost() {
  const shown = useSyncExternalStore(
    subscribe,
    () => layers,
    () => layers,
  );
  return shown.map(({ id, content }) => (
    <View key={id} style={[StyleSheet.absoluteFill, { pointerEvents: 'box-none', zIndex: 100 }]}>
      <Boundary isLayer>{content}</Boundary>
    </View>
  ));
}

/** Draws its children over every screen, for as long as it is drawn itself. */
export function Layer({ children }: { children: ReactNode }) {
  const id = useId();
  const route = use(ThisRoute);
  useLayoutEffect(() => {
    const layer = { id, content: <ThisRoute value={route}>{children}</ThisRoute> };
    update(
      layers.some((each) => each.id === id)
        ? layers.map((each) => (each.id === id ? layer : each))
        : [...layers, layer],
    );
  }, [id, children, route]);
  useLayoutEffect(() => () => update(layers.filter((each) => each.id !== id)), [id]);
  return null;
}

interface OverProps {
  /** Asked to close: a tap outside, or the back key. Without it only the content's own buttons close. */
  onClose?: () => void;
  children: ReactNode;
  style?: ViewStyle;
  /** Says to screen readers what has opened. */
  label?: string;
  /**
   * Drawn in the screen itself, for routes that are overlays: what is opened from there lies above it, and so do the app's own cards.
   */
  isInScreen?: boolean;
}

/** Runs from 0 to 1 when its owner appears. */
export function useEntrance(duration: number): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    Animated.timing(progress, { toValue: 1, duration, easing: Easing.out(Easing.cubic), ...nativeDriver }).start();
  }, [progress, duration]);
  return progress;
}

interface BackdropProps {
  progress: Animated.Value;
  onClose?: () => void;
  /** The back key; the same as a tap when left out. */
  onBack?: () => void;
  colour?: string;
  isInScreen?: boolean;
}

function Backdrop({
  progress,
  onClose,
  onBack = onClose,
  colour = CommonTransparentBlack_50,
  isInScreen,
}: BackdropProps) {
  const { key } = use(ThisRoute);
  const back = useEffectEvent(() => {
    // A screen that is covered leaves the key to the one in front.
    if (isInScreen && Router.getCurrentKey() !== key) return false;
    onBack?.();
    return true;
  });
  useEffect(() => onBackKey(() => back()), []);
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: colour, opacity: progress }]}>
      <Pressable style={StyleSheet.absoluteFill} onPress={onClose} aria-hidden tabIndex={-1} />
    </Animated.View>
  );
}

export interface ModalContainerProps extends OverProps {
  /** Shown while true; its owner keeps that, the container never hides itself. */
  visible?: boolean;
  /** Places the content in the window. */
  style?: ViewStyle;
  contentStyle?: StyleProp<ViewStyle>;
  animationType?: 'fade' | 'slide' | 'none';
  /** A tap beside the content asks to close. */
  maskClosable?: boolean;
  /** The back key, where it does something else than such a tap. */
  onRequestClose?: () => void;
  overlayBackgroundColor?: string;
}

/** The frame of what lies over the whole window: dialogs, sheets, pages. */
export const ModalContainer = ({ visible = true, ...others }: ModalContainerProps) =>
  visible ? <OpenContainer {...others} /> : null;

function OpenContainer({
  style,
  contentStyle,
  animationType = 'fade',
  maskClosable = true,
  onClose,
  onRequestClose = onClose,
  overlayBackgroundColor,
  label,
  isInScreen,
  children,
}: ModalContainerProps) {
  const { height } = useScreen();
  const progress = useEntrance(animationType === 'none' ? 0 : animationType === 'slide' ? 220 : 180);
  const entrance =
    animationType === 'slide'
      ? { transform: [{ translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [height * 0.5, 0] }) }] }
      : {
          opacity: progress,
          transform: [{ scale: progress.interpolate({ inputRange: [0, 1], outputRange: [0.94, 1] }) }],
        };
  const content = (
    <View style={[isInScreen ? StyleSheet.absoluteFill : { flex: 1 }, style]}>
      <Backdrop
        progress={progress}
        onClose={maskClosable ? onClose : undefined}
        onBack={onRequestClose}
        colour={overlayBackgroundColor}
        isInScreen={isInScreen}
      />
      <Animated.View
        role="dialog"
        aria-label={label}
        accessibilityViewIsModal
        style={[{ overflow: 'hidden' }, entrance, contentStyle]}
      >
        {children}
      </Animated.View>
    </View>
  );
  return isInScreen ? content : <Layer>{content}</Layer>;
}

/** A card in the middle of the screen. */
export function Dialog({ style, ...others }: OverProps) {
  const colours = useColours();
  return (
    <ModalContainer
      {...others}
      style={{ alignItems: 'center', justifyContent: 'center' }}
      contentStyle={[
        {
          width: '82%',
          maxWidth: 360,
          maxHeight: '86%',
          borderRadius: corner.l,
          backgroundColor: colours.ItemBackGroundColor,
        },
        style,
      ]}
    />
  );
}

/** A panel that comes from below. */
export function Sheet({ style, ...others }: OverProps) {
  const colours = useColours();
  const { height, insets } = useScreen();
  return (
    <ModalContainer
      {...others}
      animationType="slide"
      style={{ justifyContent: 'flex-end' }}
      contentStyle={[
        {
          maxHeight: height * 0.88,
          paddingBottom: insets.bottom,
          borderTopLeftRadius: corner.l,
          borderTopRightRadius: corner.l,
          backgroundColor: colours.ItemBackGroundColor,
        },
        style,
      ]}
    />
  );
}

/** A control's place in the window. */
export type Anchor = LayoutRectangle;

/** Where a control stands in the window, so that a menu can open at it. */
export const measure = (view: View | null): Promise<Anchor> =>
  new Promise((resolve) =>
    view
      ? view.measureInWindow((x, y, width, height) => resolve({ x, y, width, height }))
      : resolve({ x: 0, y: 0, width: 0, height: 0 }),
  );

/** A panel that hangs under a control over the screen's full width, or at its right or left edge. */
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
  const top = at.y + at.height;
  const side: ViewStyle =
    align === 'full' ? { left: 0, right: 0 } : align === 'left' ? { left: at.x } : { right: width - at.x - at.width };
  return (
    <Layer>
      <Pressable style={{ height: top }} onPress={onClose} aria-hidden tabIndex={-1} />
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
 * Anything at a place of its own over the screen, such as a menu with an arrow. What would reach past the screen's right edge moves inwards.
 * A tap beside it asks to close.
 */
export function Floating({ onClose, children, style, label, role = 'menu' }: OverProps & { role?: 'menu' | 'dialog' }) {
  const { width } = useScreen();
  const progress = useEntrance(140);
  const [shift, setShift] = useState(0);
  return (
    <Layer>
      <Backdrop progress={progress} onClose={onClose} colour="transparent" />
      <Animated.View
        role={role}
        aria-label={label}
        onLayout={({ nativeEvent: { layout } }) =>
          setShift(layout.x + layout.width > width ? width - 8 - layout.x - layout.width : 0)
        }
        style={[{ position: 'absolute', opacity: progress, transform: [{ translateX: shift }] }, style]}
      >
        {children}
      </Animated.View>
    </Layer>
  );
}
