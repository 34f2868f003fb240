import { useState } from 'react';
import { Platform } from 'react-native';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { getTip } from '@/core/api/tips';
import { getSteamProfile } from '@/core/api/tradeOffers';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { usePage } from '@/core/navigation/page';
import { MakeSureDialog } from '@/trade/orders/MakeSureDialog';
import { SendPriceDialog } from '@/trade/orders/SendPriceDialog';
import { buyMaterials } from '@/trade/furnace/buyMaterials';
import { useOnceOrdered } from '@/trade/payment/usePaymentEnd';
import type { AddGoodsParams } from './AddGoodsContaier';
import { checkLuckyFurnace, getPriceLimit, PriceLimit, supplyLucky, type LuckyMaterial } from './api';
import { purchaseOf } from './purchase';

/** The server's id of the question whether to open a new furnace. */
const NEW_FURNACE_TIP = 34;
/** The seconds until adding an expensive item can be confirmed. */
const THINK = 3;

const limits: Partial<Record<PriceLimit, TextKey>> = {
  [PriceLimit.ofDay]: 'is_only_day_price_tip',
  [PriceLimit.ofItem]: 'is_only_goods_price_tip',
};

/** Warns that an item is expensive. Can be confirmed after some seconds. */
function Expensive({ onDone }: { onDone: (isSure: boolean) => void }) {
  const t = useTexts();
  const [since] = useState(Date.now);
  const left = useCountdown({ inSeconds: THINK, since });
  return (
    <CommonAlert
      visible
      message={t('is_only_max_price_tip')}
      cancel={t('cancel')}
      closeClick={() => onDone(false)}
      sure={t('is_continue_add') + (left ? `(${left})` : '')}
      sureDisabled={left > 0}
      sureClick={() => onDone(true)}
    />
  );
}

/** Adds an item to the furnace, or to a new one, after asking for confirmation where needed. Buys it first if it is from the market. */
export function useAddItem(isMarket: boolean, { rarity, luckyFurnaceId = '', steamId: receiver = '' }: AddGoodsParams) {
  const t = useTexts();
  const page = usePage();
  useOnceOrdered(page.close);
  const [isSending, setSending] = useState(false);
  /** Shows the joined furnaces after a lost response. The list of open ones wouldn't tell, since it no longer contains a full furnace. */
  const showJoined = () => page.replace('/LuckyReplaceContaier', { isJoined: true });

  const supply = async (item: LuckyMaterial, joins: boolean) => {
    // Adds nothing if the user has left the page meanwhile.
    if (!page.isInFront()) return;
    const sent = { LuckyFurnaceId: joins ? luckyFurnaceId : '', StockId: item.StockId ?? '' };
    // For a new furnace, the receiving account isn't known.
    const profileOf = joins && receiver;
    setSending(true);
    const found = await callApi(supplyLucky, sent, { ifUnanswered: showJoined })
      // Ignores a failure here, which would look as if adding the item had failed.
      .then(() => (profileOf ? callApi(getSteamProfile, { steamId: profileOf }).catch(() => undefined) : undefined))
      .finally(() => setSending(false));
    if (found)
      await page.ask((close) => (
        <MakeSureDialog profile={found} of={{ steamId: receiver }} sureClick={() => close(true)} />
      ));
    page.close();
  };
  const buy = (item: LuckyMaterial, joins: boolean) =>
    buyMaterials(
      page,
      purchaseOf(item, { rarity, luckyFurnaceId: joins ? luckyFurnaceId : '' }, Platform.OS === 'android'),
    );

  /** Whether the item joins the furnace or opens a new one. `undefined` if the user declines. */
  const askWhere = async (item: LuckyMaterial): Promise<'joins' | 'opens' | undefined> => {
    if (!luckyFurnaceId || !item.IsConform) return 'opens';
    const sent = { LuckyId: luckyFurnaceId, GoodsId: item.StockId || item.GoodsNum || '' };
    if (!(await callApi(checkLuckyFurnace, sent))) return 'joins';
    const tip = await callApi(getTip, { tipType: NEW_FURNACE_TIP }, { quiet: true }).catch(() => null);
    const htmlString = tip?.tipContent || `<p>${t('lucky_new_furnace_question')}</p>`;
    return (await page.ask({ htmlString })) ? 'opens' : undefined;
  };
  const add = useAction(async (item: LuckyMaterial) => {
    if (isMarket) {
      const price = item.RefPrice || item.SellPrice || 0;
      const { LuckyFurnaceTipType: limit } = await callApi(getPriceLimit, { RefPrice: price });
      const refusal = limits[limit];
      if (refusal) return page.tell({ message: t(refusal), sure: t('sure') });
      if (limit && !(await page.ask((answer) => <Expensive onDone={answer} />))) return undefined;
    }
    const place = await askWhere(item);
    return place && (isMarket ? buy : supply)(item, place === 'joins');
  });

  return {
    add: (item: LuckyMaterial) => void add.run(item),
    isBusy: add.isBusy,
    dialog: <SendPriceDialog visible={isSending} onClose={() => setSending(false)} />,
  };
}
