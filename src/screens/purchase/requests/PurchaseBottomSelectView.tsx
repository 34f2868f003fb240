import { useState } from 'react';
import { emit, useEvent, type SelectBarNotice } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { SelectBar } from '@/trade/selection/SelectBar';

/** The bar for selected requests that are active. */
export default function PurchaseBottomSelectView({ isFocused }: { isFocused: boolean }) {
  const t = useTexts();
  const [{ selectData = [], totalNum = 0, editing }, setNotice] = useState<SelectBarNotice>({});
  useEvent('PurchaseBottomSelectNotify', setNotice);
  if (!isFocused || !editing) return null;
  return (
    <SelectBar
      count={selectData.length}
      total={totalNum}
      onSelectAll={() => emit('PurchaseBottomSelectAllNotify')}
      buttons={[
        { title: t('ask_zhongzhi'), kind: 'second', onPress: () => emit('PurchaseBottomSelectStop') },
        { title: t('ask_zanting'), onPress: () => emit('PurchaseBottomSelectSuspend') },
      ]}
    />
  );
}
