import { View, type ViewStyle } from 'react-native';
import Gift from 'lucide-react-native/icons/gift';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Floating } from './Floating';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

/** The position of a popup menu's arrow. */
export const ArrowPosition = {
  TopLeft: 'topLeft',
  TopRight: 'topRight',
  TopMiddle: 'topMiddle',
  BottomLeft: 'bottomLeft',
  BottomRight: 'bottomRight',
  BottomMiddle: 'bottomMiddle',
} as const;
export type ArrowPosition = (typeof ArrowPosition)[keyof typeof ArrowPosition];

interface PopupViewProps {
  visible: boolean;
  options: readonly string[];
  style: ViewStyle & { width: number };
  /** The bottom edge of the menu's button, measured from below the status bar. */
  showNoticeY: number;
  /** The distance from the right edge of the screen. */
  showNoticeX: number;
  arrowPosition?: ArrowPosition;
  itemHeight?: number;
  /** Marks the "share" option with a gift icon. */
  furnaceRegisterVoucher?: boolean;
  onTapOption: (option: string, index: number) => void;
  /** Called by a tap outside. */
  closePopup: () => void;
}

const ARROW = 12;

/** The arrow's distance from the left edge of a menu of this width. */
const arrowLeft = (position: ArrowPosition, width: number): number =>
  position.endsWith('Left') ? 9 : position.endsWith('Right') ? width - 21 : (width - ARROW) / 2;

/** A small menu with an arrow that points at its button. The parent hides it. */
export function PopupView({
  visible,
  options,
  style,
  showNoticeY,
  showNoticeX,
  arrowPosition,
  itemHeight = 48,
  furnaceRegisterVoucher,
  onTapOption,
  closePopup,
}: PopupViewProps) {
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  if (!visible) return null;
  const backgroundColor = colours.FloatingColor;
  const arrow = arrowPosition && (
    <View
      style={{
        zIndex: 1,
        width: ARROW,
        height: ARROW,
        marginLeft: arrowLeft(arrowPosition, style.width),
        marginVertical: -ARROW / 2,
        borderRadius: 2,
        backgroundColor,
        transform: [{ rotate: '45deg' }],
      }}
    />
  );
  const isAbove = arrowPosition?.startsWith('top');
  return (
    <Floating
      onClose={closePopup}
      style={{ top: showNoticeY + insets.top, right: showNoticeX, paddingTop: isAbove ? ARROW / 2 : 0 }}
    >
      {isAbove && arrow}
      <View style={[floating, { borderRadius: corner.m, backgroundColor }, style]}>
        {options.map((option, index) => (
          <Touchable
            key={option}
            role="menuitem"
            hitSlop={0}
            onPress={() => onTapOption(option, index)}
            style={{
              height: itemHeight,
              width: style.width,
              paddingHorizontal: space.s,
              gap: space.xs,
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'center',
            }}
          >
            {index > 0 && (
              <View
                style={{
                  position: 'absolute',
                  top: 0,
                  left: space.m,
                  right: space.m,
                  height: 0.5,
                  backgroundColor: colours.separatorColor,
                }}
              />
            )}
            <AppText numberOfLines={1}>{option}</AppText>
            {furnaceRegisterVoucher && option === t('share') && (
              <Gift size={14} color={colours.PriceColor} aria-label={t('invite_new_user_register')} />
            )}
          </Touchable>
        ))}
      </View>
      {!isAbove && arrow}
    </Floating>
  );
}
