import { StyleSheet } from 'react-native';
import Clock from 'lucide-react-native/icons/clock';
import Ban from 'lucide-react-native/icons/ban';
import Check from 'lucide-react-native/icons/check';
import Layers from 'lucide-react-native/icons/layers';
import { Mark } from '@/components/goods/Mark';
import { AppText } from '@/components/text/AppText';
import type { StockItem } from '@/core/api/stock';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Common3959DC, CommonWhite } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { coolDownOf, isCooling, isHidden, isMerged, isNeverTradable, mergeStateOf, type MergeState } from './rules';

/** A small icon over a picture, with a text if there is room for it. */
export function Sign({ icon: Icon, text }: { icon: typeof Clock; text?: string }) {
  return (
    <Box style={[styles.sign, !text && { paddingRight: 3 }]}>
      <Icon size={10} color={CommonWhite} strokeWidth={2.5} />
      {!!text && (
        <AppText size={9} colour={CommonWhite} numberOfLines={1}>
          {text}
        </AppText>
      )}
    </Box>
  );
}

const mergeSigns: Partial<Record<MergeState, [typeof Clock, TextKey]>> = {
  2: [Clock, 'kc_0cd_tip'],
  3: [Clock, 'kc_other_sell_tip'],
  5: [Ban, 'kc_all_sell_tip'],
};

/** Icons for an item's trade state: its cool-down, its listing, or the states in a merged row. */
export function TradeSigns({ item, merging, isSmall }: { item: StockItem; merging: boolean; isSmall?: boolean }) {
  const t = useTexts();
  if (merging && isMerged(item)) {
    const sign = mergeSigns[mergeStateOf(item)];
    return sign ? <Sign icon={sign[0]} text={isSmall ? undefined : t(sign[1])} /> : null;
  }
  const status = item.Status;
  const coolDown = !item.Tradable && isCooling(item) && coolDownOf(item, t);
  return (
    <>
      {!item.Tradable && isNeverTradable(item) && <Mark kind="notForSale" />}
      {!!coolDown && <Sign icon={Clock} text={coolDown} />}
      {status !== 1 && <Mark kind={status === 9 ? 'sold' : 'onShop'} />}
    </>
  );
}

/** The number of items in a merged row. */
export function MergeCount({ count, isOn = false }: { count: number; isOn?: boolean }) {
  return (
    <Box style={[styles.count, isOn && { backgroundColor: Common3959DC }]}>
      <Layers size={10} color={CommonWhite} strokeWidth={2.5} />
      <AppText size="tiny" colour={CommonWhite} style={tabularNums}>
        {count}
      </AppText>
    </Box>
  );
}

/** An overlay over the picture of an item whose listing is hidden from buyers. */
export function HiddenLayer({ item, merging }: { item: StockItem; merging: boolean }) {
  const t = useTexts();
  if ((merging && isMerged(item)) || !isHidden(item)) return null;
  return (
    <Box style={styles.hidden}>
      <AppText size="small" colour={CommonWhite}>
        {t('hidden_text')}
      </AppText>
    </Box>
  );
}

/** The check mark in the corner of a selected row. */
export const SelectedMark = () => (
  <Box style={styles.selected}>
    <Check size={13} strokeWidth={3.5} color={CommonWhite} />
  </Box>
);

const styles = StyleSheet.create({
  sign: {
    height: 15,
    paddingLeft: 3,
    paddingRight: 5,
    gap: 2,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 4,
    backgroundColor: 'rgba(84, 89, 108, 0.92)',
  },
  count: {
    height: 16,
    paddingHorizontal: 5,
    gap: 3,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 4,
    backgroundColor: 'rgba(18, 20, 30, 0.62)',
  },
  hidden: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  selected: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 1.5,
    borderColor: CommonWhite,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Common3959DC,
  },
});
