import { useState } from 'react';
import { emit, useEvent, type SelectBarNotice } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { SelectBar } from '@/trade/selection/SelectBar';

/** The bar for selected items. It covers the tab bar during a selection. */
export default function BoxCabinetBottomView({ isFocused }: { isFocused: boolean }) {
  const t = useTexts();
  const [{ selectData = [], totalNum = 0 }, setNotice] = useState<SelectBarNotice>({});
  useEvent('BoxCabinetBottomChangeNoti', setNotice);
  if (!isFocused || !selectData.length) return null;
  return (
    <SelectBar
      count={selectData.length}
      total={totalNum}
      onSelectAll={() => emit('BoxCabinetSelectNoti', '0')}
      onClear={() => emit('BoxCabinetSelectNoti', '1')}
      buttons={[
        {
          title: t('retrieve'),
          onPress: () => emit('BoxCabinetSelectNoti', '2'),
        },
      ]}
    />
  );
}
