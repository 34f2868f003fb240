import type { StyleProp, ViewStyle } from 'react-native';
import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import type { StickerEntry } from '@/core/api/market';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';

interface GoodsStickersViewProps {
  /** In the order drawn: keychains first, then stickers. */
  stickers?: readonly StickerEntry[] | null;
  itemImageSize?: number;
  fontSizeText?: number;
  itemMargin?: number;
  marginTop?: number;
  marginRight?: number;
  marginBottom?: number;
  itemTextColor?: string;
  /** The text stands under the picture. */
  upsideDown?: boolean;
  showNumber?: boolean;
  extraStyle?: StyleProp<ViewStyle>;
}

/** How much of a sticker is left, in per cent. One without a wear is new. */
export const shareLeft = (wear = 0): string => `${Math.floor((1 - wear) * 100 + 0.5 + 1e-9)}%`;

/** The stickers and keychains on an item, with how much of each sticker is left. */
export function GoodsStickersView({
  stickers,
  itemImageSize = 20,
  fontSizeText = 9,
  itemMargin = 5,
  marginTop = 0,
  marginRight = 0,
  marginBottom = 0,
  itemTextColor,
  upsideDown,
  showNumber = true,
  extraStyle,
}: GoodsStickersViewProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Box
      style={[{ flexDirection: 'row', alignItems: upsideDown ? 'flex-start' : 'flex-end', maxWidth: 180 }, extraStyle]}
    >
      {stickers?.map(({ Icon, Img, Name, Wear, Pattern }, index) => (
        <Box
          key={index}
          style={{
            flexDirection: upsideDown ? 'column-reverse' : 'column',
            alignItems: 'center',
            marginLeft: itemMargin,
            marginTop,
            marginRight,
            marginBottom,
          }}
        >
          {showNumber && Wear !== -1 && (
            <AppText size={fontSizeText} colour={itemTextColor ?? colours.SubTitleColor}>
              {(Pattern ?? 0) > 0 ? t('guajian') : shareLeft(Wear)}
            </AppText>
          )}
          <Picture address={Icon || Img} width={itemImageSize} height={itemImageSize} label={Name} />
        </Box>
      ))}
    </Box>
  );
}
