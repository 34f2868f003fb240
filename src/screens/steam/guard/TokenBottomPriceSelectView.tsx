import { useState } from 'react';
import { emit, useEvent, type SelectBarNotice, type TokenCommand } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { SelectBar } from '@/trade/selection/SelectBar';

const command = (code: TokenCommand) => emit('TokenPriceDealListNoti', code);

/** The bar for selected trade offers. */
export default function TokenBottomPriceSelectView({ isFocused }: { isFocused: boolean }) {
  const t = useTexts();
  const [{ selectNum = 0, totalNum = 0 }, setNotice] = useState<SelectBarNotice>({});
  useEvent('TokenPriceNoti', setNotice);
  return isFocused && selectNum > 0 ? (
    <SelectBar
      count={selectNum}
      total={totalNum}
      onSelectAll={() => command('sale_select_all')}
      buttons={[
        { title: t('sale_cancel_select'), kind: 'plain', onPress: () => command('cancel') },
        { title: t('agree_offers'), onPress: () => command('put_on_shelves') },
      ]}
    />
  ) : null;
}
