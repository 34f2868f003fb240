import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Button } from './Button';

interface CustomGestureBtnProps {
  title: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Size and position. */
  style?: StyleProp<ViewStyle>;
  borderRadius?: number;
  borderColor?: string;
  enable?: boolean;
  tapAction?: () => void;
  /** A CSS gradient. Without it the button has no background. */
  gradientString?: string;
}

/** The button of dialogs and bottom bars. */
export const CustomGestureBtn = ({
  title,
  titleStyle,
  style,
  borderRadius,
  borderColor,
  enable = true,
  tapAction,
  gradientString = 'none',
}: CustomGestureBtnProps) => (
  <Button
    title={title}
    isDisabled={!enable}
    onPress={tapAction}
    gradientString={gradientString}
    titleStyle={titleStyle}
    style={[{ borderRadius, borderColor, borderWidth: borderColor ? 0.5 : 0 }, style]}
  />
);
