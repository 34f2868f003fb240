import { useState } from 'react';
import { emit, useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { SelectBar } from '@/trade/selection/SelectBar';

/** The bar for the selected items of the cabinet. It covers the tab bar while something is selected. */
export default function BoxCabinetBottomView({ isFocused }: { isFocused: boolean }) {
  const t = useTexts();
  const [{ count, total }, setSelected] = useState<{ count: number; total: number | string }>({ count: 0, total: 0 });
  useEvent('BoxCabinetBottomChangeNoti', ({ selectData, totalNum = 0 }) =>
    setSelected({ count: selectData ? selectData.length : 0, total: totalNum }),
  );
  if (!isFocused || !count) return null;
  return (
    <SelectBar
      count={count}
      total={total}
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
