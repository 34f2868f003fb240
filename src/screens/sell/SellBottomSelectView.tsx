import { useEffect, useState } from 'react';
import { emit, listen, useEvent, type SelectBarNotice } from '@/core/events';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { SelectBar } from '@/trade/selection/SelectBar';

/** The button titles of lists that differ from the default. */
const others: Partial<Record<number, [middle: TextKey, right: TextKey]>> = {
  3: ['cancel_sublease', 'edit_sublease'],
  7: ['edit_sublease', 'transfer_rent_shelf'],
};

/** The bar for selected listings of the Sell tab. It covers the tab bar while something is selected. */
export default function SellBottomSelectView({ isFocused }: { isFocused: boolean }) {
  const t = useTexts();
  const [notice, setNotice] = useState<SelectBarNotice>({});
  useEvent('SellSelectBottomChangeNoti', setNotice);
  const { selectData = [], totalNum = 0, type: list = '0' } = notice;
  const isShown = isFocused && selectData.length > 0;
  // Android's back key clears the selection first. With nothing selected it does what it does on the other tabs.
  useEffect(
    () => (isShown ? listen('SellBackNoti', () => emit('SellBottomCancelSelectNoti', list)) : undefined),
    [isShown, list],
  );
  if (!isShown) return null;
  const [middle, right] = others[Number(list)] ?? ['os_off_shelf', 'os_change_price'];
  return (
    <SelectBar
      count={selectData.length}
      total={totalNum}
      floatsCount
      onSelectAll={() => emit('SellBottomSelectAllNoti', list)}
      onClear={() => {
        setNotice({});
        emit('SellBottomCancelSelectNoti', list);
      }}
      buttons={[
        { title: t(middle), kind: 'second', onPress: () => emit('SellBottomSellectSellOutNoti', list) },
        { title: t(right), onPress: () => emit('SellBottomSellectEditPriceNoti', list) },
      ]}
    />
  );
}
