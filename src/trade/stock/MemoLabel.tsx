import SquarePen from 'lucide-react-native/icons/square-pen';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import type { StockItem } from '@/core/api/stock';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner } from '@/core/theme/design';
import { getTextMemo } from './rules';

interface MemoLabelProps {
  item: Partial<Pick<StockItem, 'Memo' | 'BasePrice'>>;
  /** Replaces the remark or cost price. */
  text?: string;
  onPress: () => void;
}

/** The remark of an own item, or otherwise its cost price. A tap edits both. */
export function MemoLabel({ item, text, onPress }: MemoLabelProps) {
  const colours = useColours();
  const t = useTexts();
  const says = text ?? getTextMemo(item, t);
  return (
    <Touchable
      label={`${t('sy_remark')}: ${says}`}
      hitSlop={{ top: 6, bottom: 10, left: 8, right: 8 }}
      onPress={onPress}
      style={{
        alignSelf: 'flex-start',
        maxWidth: '100%',
        height: 22,
        paddingHorizontal: 6,
        gap: 4,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.s,
        backgroundColor: colours.RemarkBgColor,
      }}
    >
      <AppText size={11} colour={colours.RemarkColor} numberOfLines={1} style={{ flexShrink: 1 }}>
        {says}
      </AppText>
      <SquarePen size={11} color={colours.RemarkColor} />
    </Touchable>
  );
}
