import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { corner, tabularNums, useScreen } from '@/core/theme/design';
import type { OwnerCaseSet } from '../api';
import { accent, caseGround } from '../colours';
import { SelectMark } from '../widgets/SelectMark';
import { casesOf, type OwnerListType } from './sets';

interface OwnerCaseCellProps {
  item: OwnerCaseSet;
  /** The index in the grid. */
  index: number;
  type: OwnerListType;
  isSelected: boolean;
  onPress: () => void;
}

/** A set on sale, or cases of one kind in the inventory, in a grid of two columns. */
export function OwnerCaseCell({ item, index, type, isSelected, onPress }: OwnerCaseCellProps) {
  const t = useTexts();
  const width = (useScreen().width - 45) / 2;
  const height = (width * 5) / 7;
  const count = casesOf(item, type);
  const isHidden = type === 0 && !item.Visible;
  return (
    <Touchable
      role="checkbox"
      label={[item.BoxName, isHidden && t('hidden_text')].filter(Boolean).join(', ')}
      accessibilityState={{ checked: isSelected }}
      hitSlop={0}
      pressedOpacity={1}
      onPress={onPress}
      style={{ width, marginLeft: index % 2 ? 7.5 : 15, marginBottom: 14 }}
    >
      <View style={[styles.frame, { height }, caseGround, isSelected && { borderColor: accent }]}>
        <Picture address={item.Img} width={width * 0.8} height={height * 0.8} />
        {isHidden && (
          <View style={styles.hidden}>
            <AppText size="small" colour={CommonWhite} style={styles.badge}>
              {t('hidden_text')}
            </AppText>
          </View>
        )}
        <SelectMark isSelected={isSelected} />
      </View>
      <AppText size={13} numberOfLines={1} style={{ marginTop: 6 }}>
        {item.BoxName}
      </AppText>
      <View style={styles.facts}>
        <Price amount={type === 0 ? item.UnitPrice : item.RefSellPrice} size={15} />
        {count !== undefined && count > -1 && (
          <AppText size={11} tone="light" numberOfLines={1} style={[tabularNums, { flexShrink: 1 }]}>
            {t('box_stock_count', { count })}
          </AppText>
        )}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.s,
    borderWidth: 1,
    borderColor: 'rgba(0, 174, 255, 0.2)',
    overflow: 'hidden',
  },
  hidden: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  badge: { paddingHorizontal: 8, paddingVertical: 3, borderRadius: 4, overflow: 'hidden', backgroundColor: '#1C7FD6' },
  facts: { minHeight: 22, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 6 },
});
