import type { StyleProp, ViewStyle } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { legible, tagsOf, type TagSource } from './labels';

interface GoodsPropertyTagProps extends TagSource {
  /** The items' game, on pages that don't follow the selected one. */
  game?: string;
  extraStyle?: StyleProp<ViewStyle>;
}

/** Exterior, quality and rarity in the top left corner of a picture. The first stays whole; the others get shorter. */
export function GoodsPropertyTag({ game, extraStyle, ...source }: GoodsPropertyTagProps) {
  const t = useTexts();
  const selected = useGame();
  const { rarity, tags } = tagsOf(source, game ?? selected, t);
  if (!tags.length) return null;
  return (
    <Box
      style={[
        {
          position: 'absolute',
          top: 0,
          left: 0,
          maxWidth: '100%',
          height: 15,
          flexDirection: 'row',
          overflow: 'hidden',
          backgroundColor: 'rgba(28, 31, 43, 0.92)',
          borderBottomRightRadius: 6,
          pointerEvents: 'none',
        },
        extraStyle,
      ]}
    >
      {rarity && <Box style={{ width: 4, backgroundColor: rarity }} />}
      {tags.map(({ text, colour }, index) => (
        <AppText
          key={index}
          size="tiny"
          colour={legible(colour)}
          numberOfLines={1}
          style={{ flexShrink: index ? 1 : 0, lineHeight: 15, paddingHorizontal: 4 }}
        >
          {text}
        </AppText>
      ))}
    </Box>
  );
}
