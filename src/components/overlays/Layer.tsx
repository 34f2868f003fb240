import {
  createContext,
  use,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
  type ReactNode,
  type RefObject,
} from 'react';
import {
  Animated,
  Easing,
  Keyboard,
  Platform,
  Pressable,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type LayoutRectangle,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { focusedField, useModalFocus } from '@/platform/focus';
import { AvoidKeyboard } from '@/platform/keyboard';
import { fadeAway } from '@/platform/page';
import { DOUBLE_TAP, HandleSingleTap, ignoreTap, OUTSIDE, uncover } from '@/core/helpers/tap';
import { CommonTransparentBlack_50, ScreenColours, useColours } from '@/core/theme/colours';
import { corner, floating, nativeDriver, useScreen } from '@/core/theme/design';
import { isMotionReduced } from '@/core/theme/motion';
import { ThisRoute } from '@/core/navigation/router';
import { FormScope, ThisForm } from '@/core/navigation/sending';
import { useBackKey } from '@/core/navigation/useBackKey';
import { useIsInFront } from '@/core/navigation/useIsInFront';
import { ButtonHeight } from '@/components/buttons/Button';
import { Boundary } from '@/components/states/Boundary';

function leave(view: View | null): void {
  if (view && !isMotionReduced()) fadeAway(view);
}

/** Fades a view out when its component unmounts. */
export function useFadeAway(view: RefObject<unknown>): void {
  useLayoutEffect(() => {
    const { current } = view;
    return () => leave(current as View | null);
  }, [view]);
}

interface OpenLayer {
  id: string;
  content: ReactNode;
  isShown: boolean;
  view: RefObject<View | null>;
}

/** Dialogs, sheets and menus over the screens, the last one on top. Toasts lie above them. */
let layers: readonly OpenLayer[] = [];
const listeners = new Set<() => void>();

function update(next: typeof layers): void {
  layers = next;
  listeners.forEach((listener) => listener());
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Backdrops that darken the window, at its top too. */
let darkened = 0;

function darken(by: 1 | -1): void {
  darkened += by;
  listeners.forEach((listener) => listener());
}

/** Phones only: whether a layer hides the screens from screen readers, and whether the clock lies over a darkened page. */
export function useLayersAbove(): { hides: boolean; darkens: boolean } {
  const isPhone = Platform.OS !== 'web';
  const hides = useSyncExternalStore(subscribe, () => isPhone && layers.some(({ isShown }) => isShown));
  const darkens = useSyncExternalStore(subscribe, () => isPhone && darkened > 0);
  return { hides, darkens };
}

const IsShown = createContext(true);

/** False while another screen covers the one that this component belongs to. */
function useIsShown(): boolean {
  const isInFront = useIsInFront();
  return use(IsShown) && isInFront;
}

/** Renders the layers: once, above the navigation. */
export function LayerHost() {
  const all = useSyncExternalStore(
    subscribe,
    () => layers,
    () => layers,
  );
  const top = all.findLast(({ isShown }) => isShown);
  return all.map(({ id, content, isShown, view }) => (
    <Boundary key={id} isLayer>
      <IsShown value={isShown}>
        <ShownLayer isTop={id === top?.id} view={view}>
          {content}
        </ShownLayer>
      </IsShown>
    </Boundary>
  ));
}

interface ShownLayerProps {
  children: ReactNode;
  /** The only one that screen readers read. */
  isTop: boolean;
  view: OpenLayer['view'];
}

function ShownLayer({ children, isTop, view }: ShownLayerProps) {
  const isShown = use(IsShown);
  useModalFocus(isShown, view);
  return (
    <View
      ref={view}
      accessibilityViewIsModal={isTop}
      importantForAccessibility={isTop ? 'auto' : 'no-hide-descendants'}
      style={[styles.layer, !isShown && styles.hidden]}
    >
      {children}
    </View>
  );
}

/**
 * Renders its children over every screen, for as long as it is mounted. While another screen covers the one that it belongs to,
 * they are hidden and keep their state.
 */
export function Layer({ children }: { children: ReactNode }) {
  const id = useId();
  const route = use(ThisRoute);
  const colours = use(ScreenColours);
  const form = use(ThisForm);
  const isShown = useIsShown();
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const content = (
      <ThisRoute value={route}>
        <ScreenColours value={colours}>
          <ThisForm value={form}>{children}</ThisForm>
        </ScreenColours>
      </ThisRoute>
    );
    const layer = { id, content, isShown, view };
    update(
      layers.some((each) => each.id === id)
        ? layers.map((each) => (each.id === id ? layer : each))
        : [...layers, layer],
    );
  }, [id, children, route, colours, form, isShown]);
  // In a browser, covering a screen ends its layout effects but not its other effects.
  useLayoutEffect(
    () => () => {
      leave(view.current);
      update(layers.map((each) => (each.id === id ? { ...each, isShown: false } : each)));
    },
    [id],
  );
  useEffect(() => () => update(layers.filter((each) => each.id !== id)), [id]);
  return null;
}

interface OverProps {
  /** Called by a tap outside and by the back key. Without it only the content's own buttons close it. */
  onClose?: () => void;
  children: ReactNode;
  style?: ViewStyle;
  /** The name for screen readers. */
  label?: string;
  /**
   * For routes that are overlays: renders in the screen itself, so that what opens from there lies above, and so do the app's cards.
   */
  isInScreen?: boolean;
}

/** Animates from 0 to 1 when the component mounts. */
export function useEntrance(duration: number): Animated.Value {
  const [progress] = useState(() => new Animated.Value(isMotionReduced() ? 1 : 0));
  useLayoutEffect(() => {
    Animated.timing(progress, { toValue: 1, duration, easing: Easing.out(Easing.cubic), ...nativeDriver }).start();
  }, [progress, duration]);
  return progress;
}

/**
 * For what lies beside a dialog, sheet or menu. The second half of a double tap neither closes what the first half has opened, nor taps what
 * lies below once that has closed it. `cameAt`: when it came up, if that may have waited for the server: its user may still be tapping the
 * button that has opened it.
 */
function useTapOutside(onClose: (() => void) | undefined, cameAt = 0) {
  const [fieldBelow] = useState(focusedField);
  if (!onClose) return undefined;
  return (event: GestureResponderEvent) => {
    if (ignoreTap(event, OUTSIDE, cameAt)) return;
    // iPhones have no other way to hide the keyboard of numbers, and what was typed would go with the form.
    if (Keyboard.isVisible() && focusedField() !== fieldBelow) Keyboard.dismiss();
    else HandleSingleTap(onClose, DOUBLE_TAP);
  };
}

interface BackdropProps {
  progress: Animated.Value;
  onClose?: () => void;
  /** Called by the back key; by default `onClose`. */
  onBack?: () => void;
  colour?: string;
  /** As in `useTapOutside`. */
  cameAt?: number;
}

function Backdrop({ progress, onClose, onBack = onClose, colour = CommonTransparentBlack_50, cameAt }: BackdropProps) {
  const isShown = useIsShown();
  useBackKey(() => onBack?.(), isShown);
  const close = useTapOutside(onClose, cameAt);
  useEffect(() => (isShown ? uncover : undefined), [isShown]);
  const isDark = isShown && colour !== 'transparent';
  useEffect(() => {
    if (!isDark) return undefined;
    darken(1);
    return () => darken(-1);
  }, [isDark]);
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: colour, opacity: progress }]}>
      <Pressable style={StyleSheet.absoluteFill} onPress={close} aria-hidden tabIndex={-1} />
    </Animated.View>
  );
}

export interface ModalContainerProps extends OverProps {
  /** Controlled by the parent: the container never hides itself. */
  visible?: boolean;
  /** Positions the content in the window. */
  style?: ViewStyle;
  contentStyle?: StyleProp<ViewStyle>;
  /** "side" slides in from the right. */
  animationType?: 'fade' | 'slide' | 'side' | 'none';
  /** A tap outside calls `onClose`. */
  maskClosable?: boolean;
  /** It never waits for the server, so another tap on the button that has opened it closes it. */
  opensAtOnce?: boolean;
  /** Called by the back key; by default `onClose`. */
  onRequestClose?: () => void;
  overlayBackgroundColor?: string;
}

/** The base of dialogs, sheets and full-screen pages. */
export const ModalContainer = ({ visible = true, ...others }: ModalContainerProps) =>
  visible ? <OpenContainer {...others} /> : null;

function OpenContainer({
  style,
  contentStyle,
  animationType = 'fade',
  maskClosable = true,
  opensAtOnce,
  onClose,
  onRequestClose = onClose,
  overlayBackgroundColor,
  label,
  isInScreen,
  children,
}: ModalContainerProps) {
  const { width, height } = useScreen();
  const progress = useEntrance({ fade: 180, slide: 220, side: 220, none: 0 }[animationType]);
  const [cameAt] = useState(Date.now);
  const from = (start: number) => progress.interpolate({ inputRange: [0, 1], outputRange: [start, 0] });
  const entrance =
    animationType === 'slide'
      ? { transform: [{ translateY: from(height * 0.5) }] }
      : animationType === 'side'
        ? { transform: [{ translateX: from(width) }] }
        : {
            opacity: progress,
            transform: [{ scale: progress.interpolate({ inputRange: [0, 1], outputRange: [0.94, 1] }) }],
          };
  const content = (
    <AvoidKeyboard style={[isInScreen ? StyleSheet.absoluteFill : { flex: 1 }, style]}>
      <Backdrop
        progress={progress}
        onClose={maskClosable ? onClose : undefined}
        onBack={onRequestClose}
        colour={overlayBackgroundColor}
        cameAt={opensAtOnce ? undefined : cameAt}
      />
      <Animated.View role="dialog" aria-label={label} style={[{ overflow: 'hidden' }, entrance, contentStyle]}>
        <FormScope>{children}</FormScope>
      </Animated.View>
    </AvoidKeyboard>
  );
  return isInScreen ? <InScreen>{content}</InScreen> : <Layer>{content}</Layer>;
}

function InScreen({ children }: { children: ReactNode }) {
  const view = useModalFocus();
  useFadeAway(view);
  return (
    <View ref={view} style={StyleSheet.absoluteFill}>
      {children}
    </View>
  );
}

/** A card in the middle of the screen. */
export function Dialog({ style, children, ...others }: OverProps & Pick<ModalContainerProps, 'maskClosable'>) {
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
    >
      <ButtonHeight value={40}>{children}</ButtonHeight>
    </ModalContainer>
  );
}

/** A panel that slides in from the bottom. */
export function Sheet({ style, ...others }: OverProps & Pick<ModalContainerProps, 'maskClosable'>) {
  const colours = useColours();
  const { insets } = useScreen();
  return (
    <ModalContainer
      {...others}
      animationType="slide"
      style={{ justifyContent: 'flex-end' }}
      contentStyle={[
        {
          maxHeight: '88%',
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

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 100 },
  hidden: { display: 'none' },
});
