import { useEffect, useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { CS2, useGame } from '@/core/account/selectedGame';
import { emit, listen, useEvent, type SelectBarNotice, type StockCommand } from '@/core/events';
import { useUser } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { SelectBar, type SelectBarButton } from '@/trade/selection/SelectBar';

const command = (code: StockCommand) => emit('StockBottomEventNoti', code);

/** The bar for the selected items of the inventory. It covers the tab bar while something is selected. */
export default function StockBottomSelectView({ isFocused }: { isFocused: boolean }) {
  const t = useTexts();
  const [notice, setNotice] = useState<SelectBarNotice>({});
  const isCertified = !!useUser()?.CardCert;
  const isCS2 = useGame() === CS2;
  /** Waits for the answer to the real-name prompt. */
  const [waiting, setWaiting] = useState<StockCommand>();
  const { selectDataNum: count = 0, totalNum = 0 } = notice;
  const isShown = isFocused && count > 0;

  useEvent('StockSelectBottomChangeNoti', setNotice);
  // Android's back key clears the selection first. With nothing selected it does what it does on the other tabs.
  useEffect(() => (isShown ? listen('StockContainerBackNoti', () => command('2')) : undefined), [isShown]);

  const sell = (code: StockCommand) => (isCertified ? command(code) : setWaiting(code));
  const buttons: SelectBarButton[] = [
    { title: t('os_private'), tag: t('subsidy'), kind: 'second', onPress: () => sell('3') },
    { title: t('put_on_shelves'), tag: t('mine_free'), onPress: () => sell('4') },
  ];
  if (isCS2 && count > 1)
    buttons.unshift({ title: t('pack_for_sale'), tag: t('mine_free'), kind: 'second', onPress: () => sell('5') });

  if (!isShown) return null;
  return (
    <>
      <SelectBar
        count={count}
        total={totalNum}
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
          Router.push('/RealNameAuth');
        }}
        closeClick={() => setWaiting(undefined)}
      />
    </>
  );
}
