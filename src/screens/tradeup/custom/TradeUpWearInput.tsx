import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { addCustomItem } from '../api';
import { WearDialog } from '../WearDialog';
import { callApi, ifUnanswered } from '@/core/net/callApi';

/** Asks for the wear of a made-up item, which may stay open, and makes it. */
export default function TradeUpWearInput() {
  const { goodsInfo } = useParams('/TradeUpWearInput');
  const { GoodsName, GoodsImg, HashName, Property, WearValueStart, WearValueEnd } = goodsInfo;
  const key = useScreenKey();
  const t = useTexts();
  const close = () => Router.close(key);
  const showOwn = () => Router.leave(key, () => Router.backToPage('/TradeUpSimulateContainer'));
  const add = async (wear: string) => {
    await callApi(addCustomItem, { GameId: CS2, HashName, ...(wear && { WearValueSearch: wear }) }).catch(
      ifUnanswered(showOwn),
    );
    ToastUtil.showText(t('trade_up_custom_added', { name: GoodsName }));
    close();
  };
  return (
    <WearDialog
      isInScreen
      title={t('trade_up_wear_of_item')}
      name={GoodsName}
      picture={{ goodsPic: GoodsImg, propertyList: Property }}
      placeholder={`${WearValueStart ?? 0}-${WearValueEnd}`}
      onSure={add}
      onClose={close}
    />
  );
}
