import { useState } from 'react';
import { emit, useEvent, type SelectBarNotice, type TokenCommand } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { SelectBar } from '@/trade/selection/SelectBar';

const command = (code: TokenCommand) => emit('TokenListingListNoti', code);

/** The bar for selected confirmations. Steam sends the titles of its buttons. */
export default function TokenBottomSelectView({ isFocused }: { isFocused: boolean }) {
  const t = useTexts();
  const [notice, setNotice] = useState<SelectBarNotice>({});
  useEvent('TokenListingNoti', setNotice);
  const { selectNum = 0, totalNum = 0, cancelText = '', sureText = '' } = notice;
  if (!isFocused || !selectNum) return null;
  const all = selectNum === totalNum ? 'sale_cancel_select' : 'sale_select_all';
  return (
    <SelectBar
      count={selectNum}
      total={totalNum}
      selectAllTitle={t(all)}
      onSelectAll={() => command(all)}
      buttons={[
        { title: cancelText, kind: 'second', onPress: () => command('cancel') },
        { title: sureText, onPress: () => command('put_on_shelves') },
      ]}
    />
  );
}
