import { createContext, use, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { InForm } from '@/core/navigation/sending';
import { gradient } from '@/components/layout/GradientView';
import { Touchable, type Tapped } from './Touchable';
import { AppText } from '@/components/text/AppText';

export interface ButtonProps {
  title: string;
  onPress?: () => Tapped;
  /** For the screen's main action; other buttons are outlined. */
  isMain?: boolean;
  isBusy?: boolean;
  isDisabled?: boolean;
  /** As in `Touchable`. */
  commits?: boolean;
  height?: number;
  /** A CSS gradient in place of the main button's. */
  gradientString?: string;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /** After the title, in the same line. */
  children?: ReactNode;
}

/** The height of buttons that name none: in a dialog they are lower than on a page. */
export const ButtonHeight = createContext(48);

/** A screen's button. It is disabled while `isBusy`. */
export function Button({
  title,
  onPress,
  isMain = true,
  isBusy = false,
  isDisabled = false,
  commits,
  height: ownHeight,
  gradientString,
  titleStyle,
  style,
  children,
}: ButtonProps) {
  const colours = useColours();
  const usualHeight = use(ButtonHeight);
  const height = ownHeight ?? usualHeight;
  return (
    <InForm value={false}>
      <Touchable
        label={title}
        commits={commits}
        // Leaves out the event: an action such as `send.run` would take it for its argument.
        onPress={onPress && (() => onPress())}
        disabled={isDisabled || isBusy}
        accessibilityState={{ busy: isBusy, disabled: isDisabled }}
        style={[
          {
            height,
            alignItems: 'center',
            justifyContent: 'center',
            paddingHorizontal: height < 36 ? space.m : space.l,
            borderRadius: corner.m,
            overflow: 'hidden',
            opacity: isDisabled ? 0.5 : 1,
          },
          isMain
            ? gradient(gradientString ?? colours.MainButtonFill)
            : {
                borderWidth: 1,
                borderColor: colours.SubLightGrayTitleColor,
                backgroundColor: colours.ItemBackGroundColor,
              },
          style,
        ]}
      >
        {/* Keeps the button's width while it is busy. */}
        <AppText
          size={height < 36 ? 13 : height < 44 ? 'text' : 'large'}
          bold={isMain}
          colour={isMain ? CommonWhite : colours.MainTitleColor}
          fits
          style={[{ userSelect: 'none' }, titleStyle, isBusy && { opacity: 0 }]}
        >
          {title}
          {children}
        </AppText>
        {/* Takes the taps of a busy button: a disabled `Pressable` leaves them to the card around it, which would open. */}
        {isBusy && (
          <View onStartShouldSetResponder={() => true} style={[StyleSheet.absoluteFill, { justifyContent: 'center' }]}>
            <ActivityIndicator size="small" color={isMain ? CommonWhite : colours.ThemeColor} />
          </View>
        )}
      </Touchable>
    </InForm>
  );
}
