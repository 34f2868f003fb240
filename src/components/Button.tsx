import { ActivityIndicator, View, type StyleProp, type ViewStyle } from 'react-native';
import { LinearGradient } from 'expo-linear-gradient';
import { CommonWhite, useColours } from '@/core/colours';
import { corner, mainGradient, space } from '@/core/design';
import { Touchable } from './Touchable';
import { Words } from './Words';

export interface ButtonProps {
  title: string;
  onPress?: () => void;
  /** The one thing that the screen is about; the others are outlined. */
  isMain?: boolean;
  isBusy?: boolean;
  isDisabled?: boolean;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/** A screen's button. While it is busy it can't be pressed. */
export function Button({ title, onPress, isMain = true, isBusy = false, isDisabled = false, height = 44, style }: ButtonProps) {
  const colours = useColours();
  const content = isBusy ? (
    <ActivityIndicator size="small" color={isMain ? CommonWhite : colours.ThemeColor} />
  ) : (
    <Words size={height < 36 ? 'small' : 'large'} bold={isMain} colour={isMain ? CommonWhite : colours.MainTitleColor} numberOfLines={1}>
      {title}
    </Words>
  );
  const box: ViewStyle = { height, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.l, borderRadius: corner.s };
  return (
    <Touchable
      label={title}
      onPress={onPress}
      disabled={isDisabled || isBusy}
      accessibilityState={{ busy: isBusy, disabled: isDisabled }}
      style={[{ opacity: isDisabled ? 0.5 : 1, borderRadius: corner.s }, style]}
    >
      {isMain ? (
        <LinearGradient colors={mainGradient} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={box}>
          {content}
        </LinearGradient>
      ) : (
        <View style={[box, { borderWidth: 1, borderColor: colours.borderColor }]}>{content}</View>
      )}
    </Touchable>
  );
}
