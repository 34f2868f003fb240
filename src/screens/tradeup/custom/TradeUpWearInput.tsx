import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { addCustomItem, getCustomItems } from '../api';
import { WearDialog } from '../WearDialog';
import { callApi } from '@/core/net/callApi';

/** Creates a made-up item. Its wear is optional. */
export default function TradeUpWearInput() {
  const { goodsInfo } = useParams('/TradeUpWearInput');
  const { GoodsName, GoodsImg, HashName, Property, WearValueStart, WearValueEnd } = goodsInfo;
  const page = usePage();
  const t = useTexts();
  const showOwn = () => {
    if (page.isInFront()) Router.backToPage('/TradeUpSimulateContainer');
    page.close();
  };
  const add = async (wear: string) => {
    const isAdded = async () => {
      const latest = { GameId: CS2, PageIndex: 1, PageSize: 20 };
      const added = await callApi(getCustomItems, latest, { quiet: true });
      return added?.PageResult?.some((item) => item.HashName === HashName && (item.WearValue ?? 0) === Number(wear));
    };
    const sent = { GameId: CS2, HashName, ...(wear && { WearValueSearch: wear }) };
    await callApi(addCustomItem, sent, { ifUnanswered: showOwn, hasArrived: isAdded });
    ToastUtil.showText(t('trade_up_custom_added', { name: GoodsName }));
    page.close();
  };
  return (
    <WearDialog
      isInScreen
      title={t('trade_up_wear_of_item')}
      name={GoodsName}
      picture={{ goodsPic: GoodsImg, propertyList: Property }}
      placeholder={`${WearValueStart ?? 0}-${WearValueEnd}`}
      onSure={add}
      onClose={page.close}
    />
  );
}
