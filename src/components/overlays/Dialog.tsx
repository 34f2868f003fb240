import { use, type ReactNode } from 'react';
import { Animated, StyleSheet, View, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useModalFocus } from '@/platform/focus';
import { AvoidKeyboard } from '@/platform/keyboard';
import { lastTapHere } from '@/core/helpers/tap';
import { pauseLeft } from '@/core/helpers/time';
import { leaveForm } from '@/core/navigation/leaving';
import { FormScope, InForm, ThisForm } from '@/core/navigation/sending';
import { useColours } from '@/core/theme/colours';
import { corner, useScreen } from '@/core/theme/design';
import { ButtonHeight } from '@/components/buttons/Button';
import { FormScroll } from '@/components/forms/FormPage';
import { AppText } from '@/components/text/AppText';
import { Backdrop, useEntrance, type BackdropProps, type OverProps } from './Backdrop';
import { Layer, useFadeAway } from './Layer';
import { SheetHeader } from './SheetHeader';

export interface ModalContainerProps extends OverProps {
  /** Controlled by the parent: the container never hides itself. */
  visible?: boolean;
  /** Positions the content in the window. */
  style?: ViewStyle;
  contentStyle?: StyleProp<ViewStyle>;
  /** "side" slides in from the right. */
  animationType?: 'fade' | 'slide' | 'side' | 'none';
  /** A tap outside calls `onClose`. Once something is entered, it asks first. */
  maskClosable?: boolean;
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
  onClose,
  onRequestClose = onClose,
  overlayBackgroundColor,
  label,
  isInScreen,
  children,
}: ModalContainerProps) {
  const { width, height } = useScreen();
  const progress = useEntrance({ fade: 180, slide: 220, side: 220, none: 0 }[animationType]);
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
      <FormScope>
        <FormBackdrop
          progress={progress}
          onClose={maskClosable ? onClose : undefined}
          onBack={onRequestClose}
          colour={overlayBackgroundColor}
        />
        <Animated.View role="dialog" aria-label={label} style={[{ overflow: 'hidden' }, entrance, contentStyle]}>
          {children}
        </Animated.View>
      </FormScope>
    </AvoidKeyboard>
  );
  return isInScreen ? <InScreen>{content}</InScreen> : <Layer>{content}</Layer>;
}

function FormBackdrop({ onClose, ...others }: BackdropProps) {
  const { id: openedAt } = use(ThisForm);
  const close = (event?: GestureResponderEvent) => {
    // Whoever still taps the button that has opened it hasn't seen it yet.
    if (!lastTapHere(event) || !pauseLeft(1000, openedAt)) leaveForm(openedAt, onClose!);
  };
  return <Backdrop {...others} onClose={onClose && close} />;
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

interface DialogProps extends OverProps, Pick<ModalContainerProps, 'maskClosable'> {
  title?: string;
  /** Stays in view above the content: a title with a cross. */
  header?: ReactNode;
  /** Stays in view below the content: usually its buttons. */
  bottom?: ReactNode;
}

/** A card in the middle of the screen. Its content scrolls where it doesn't fit, inside the card's `padding`. */
export function Dialog({ style = {}, title, label = title, header, bottom, children, ...others }: DialogProps) {
  const colours = useColours();
  const { padding, gap } = style;
  return (
    <ModalContainer
      {...others}
      label={label}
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
        { padding: 0 },
      ]}
    >
      <ButtonHeight value={40}>
        {header}
        <FormScroll
          bounces={false}
          style={{ flexGrow: 0 }}
          contentContainerStyle={[{ padding, gap }, !!bottom && { paddingBottom: 0 }]}
        >
          {!!title && (
            <AppText size="title" bold align="center" accessibilityRole="header">
              {title}
            </AppText>
          )}
          {/* The cross of an alert stands in here. */}
          <InForm value={false}>{children}</InForm>
        </FormScroll>
        {bottom && <View style={{ padding, gap, paddingTop: 0 }}>{bottom}</View>}
      </ButtonHeight>
    </ModalContainer>
  );
}

type SheetProps = Omit<OverProps, 'label'> &
  Pick<ModalContainerProps, 'maskClosable'> & {
    /** Stays in view below the content: usually its button. */
    bottom?: ReactNode;
    /** Its content has a scroll view of its own, which shrinks where it doesn't fit. */
    hasScroll?: boolean;
  } & (
    | { title: string; label?: string; header?: never }
    /** `header`: in place of the title and the cross. */
    | { title?: never; label: string; header?: ReactNode }
  );

/**
 * A panel that slides in from the bottom, with its title and a cross. Its content scrolls where it doesn't fit, between `header` and
 * `bottom`. With a `height` the content fills the panel, as a list does.
 */
export function Sheet({ style, title, label = title, header, bottom, hasScroll, children, ...others }: SheetProps) {
  const colours = useColours();
  const { insets } = useScreen();
  return (
    <ModalContainer
      {...others}
      label={label}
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
    >
      {title === undefined ? header : <SheetHeader title={title} onClose={others.onClose} />}
      {hasScroll || StyleSheet.flatten(style)?.height !== undefined ? (
        children
      ) : (
        <FormScroll bounces={false} style={{ flexGrow: 0 }}>
          {children}
        </FormScroll>
      )}
      {/* The panel itself keeps clear of the home bar: a `BottomBar` needn't. */}
      <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>{bottom}</SafeAreaInsetsContext>
    </ModalContainer>
  );
}
