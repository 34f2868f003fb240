import { useEffect, useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { CS2, useGame } from '@/core/account/selectedGame';
import { emit, listen, useEvent, type SelectBarNotice, type StockCommand } from '@/core/events';
import { useUser } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { SelectBar, type SelectBarButton } from '@/trade/selection/SelectBar';

const command = (code: StockCommand) => emit('StockBottomEventNoti', code);

/** The bar for the selected items of the inventory. It covers the tab bar while something is selected. */
export default function StockBottomSelectView({ isFocused }: { isFocused: boolean }) {
  const [{ selectDataNum = 0, totalNum = 0 }, setNotice] = useState<SelectBarNotice>({});
  useEvent('StockSelectBottomChangeNoti', setNotice);
  return isFocused && selectDataNum > 0 ? <Bar count={selectDataNum} total={totalNum} /> : null;
}

/** A component of its own, so that its question closes when the selection is cleared. */
function Bar({ count, total }: { count: number; total: number | string }) {
  const page = usePage();
  const t = useTexts();
  const isCertified = !!useUser()?.CardCert;
  const isCS2 = useGame() === CS2;
  /** The command that waits for the answer to the real-name prompt. */
  const [waiting, setWaiting] = useState<StockCommand>();
  // Android's back key clears the selection first. With nothing selected it does what it does on the other tabs.
  useEffect(() => listen('StockContainerBackNoti', () => command('2')), []);

  const sell = (code: StockCommand) => (isCertified ? command(code) : setWaiting(code));
  const buttons: SelectBarButton[] = [
    { title: t('os_private'), tag: t('subsidy'), kind: 'second', onPress: () => sell('3') },
    { title: t('put_on_shelves'), tag: t('mine_free'), onPress: () => sell('4') },
  ];
  if (isCS2 && count > 1)
    buttons.unshift({ title: t('pack_for_sale'), tag: t('mine_free'), kind: 'second', onPress: () => sell('5') });

  return (
    <>
      <SelectBar
        count={count}
        total={total}
        floatsCount
        onSelectAll={() => command('1')}
        onClear={() => command('2')}
        buttons={buttons}
      />
      <CommonAlert
        visible={!!waiting}
        title={t('shelf_real_name_tip')}
        cancel={t('continue_to_release')}
        sure={t('spb_auth_name')}
        cancelClick={() => {
          setWaiting(undefined);
          command(waiting!);
        }}
        sureClick={() => {
          setWaiting(undefined);
          page.push('/RealNameAuth');
        }}
        closeClick={() => setWaiting(undefined)}
      />
    </>
  );
}
