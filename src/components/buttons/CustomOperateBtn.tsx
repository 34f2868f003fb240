import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { CommonWhite } from '@/core/theme/colours';
import { Button } from './Button';
import { FunaceSquareTimeView, type FurnaceTimer } from '@/components/text/FunaceSquareTimeView';
import { linearGradient } from '@/components/layout/GradientView';

interface CustomOperateBtnProps {
  title: string;
  titleStyle?: TextStyle;
  style?: StyleProp<ViewStyle>;
  width?: ViewStyle['width'];
  minWidth?: ViewStyle['minWidth'];
  height?: number;
  borderColor?: string;
  /** The background's colours, from left to right. Without them the button has none. */
  gradientColors?: readonly string[];
  enable?: boolean;
  tapAction?: () => void;
  /** A furnace whose remaining time follows the title. */
  timerItem?: FurnaceTimer | null;
  timerClose?: (furnaceId: string) => void;
}

/** The small button of rows, cells and bars. */
export function CustomOperateBtn({
  title,
  titleStyle,
  style,
  width,
  minWidth,
  height,
  borderColor,
  gradientColors,
  enable = true,
  tapAction,
  timerItem,
  timerClose,
}: CustomOperateBtnProps) {
  return (
    <Button
      title={title}
      height={height || 28}
      isDisabled={!enable}
      onPress={tapAction}
      gradientString={gradientColors ? linearGradient(gradientColors) : 'none'}
      titleStyle={titleStyle}
      style={[
        { width: width || undefined, minWidth: minWidth || undefined, borderColor, borderWidth: borderColor ? 0.5 : 0 },
        style,
      ]}
    >
      {timerItem && (
        <FunaceSquareTimeView
          item={timerItem}
          textColor={(titleStyle?.color as string | undefined) ?? CommonWhite}
          textFontSize={titleStyle?.fontSize ?? 13}
          timerClose={timerClose}
        />
      )}
    </Button>
  );
}
