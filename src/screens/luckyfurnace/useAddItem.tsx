import { useState } from 'react';
import { Platform } from 'react-native';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { getTip } from '@/core/api/tips';
import { getSteamProfile, type TradePartnerSteamProfile } from '@/core/api/tradeOffers';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { usePage } from '@/core/navigation/page';
import { MakeSureDialog } from '@/trade/orders/MakeSureDialog';
import { SendPriceDialog } from '@/trade/orders/SendPriceDialog';
import { buyMaterials } from '@/trade/furnace/buyMaterials';
import type { AddGoodsParams } from './AddGoodsContaier';
import { checkLuckyFurnace, getPriceLimit, PriceLimit, supplyLucky, type LuckyMaterial } from './api';
import { purchaseOf } from './purchase';

/** The server's id of the question whether to open a new furnace. */
const NEW_FURNACE_TIP = 34;
/** The seconds until adding an expensive item can be confirmed. */
const THINK = 3;

/** What the user is asked or told about an item: that it is expensive, or whether it may open a new furnace, as the server puts it. */
interface Question {
  item: LuckyMaterial;
  limit?: PriceLimit;
  html?: string;
}

const limits: Partial<Record<PriceLimit, TextKey>> = {
  [PriceLimit.ofDay]: 'is_only_day_price_tip',
  [PriceLimit.ofItem]: 'is_only_goods_price_tip',
};

/** Puts an item into the furnace, or into a new one, after all questions. On the market it is bought first. */
export function useAddItem(isMarket: boolean, { rarity, luckyFurnaceId = '', steamId: receiver = '' }: AddGoodsParams) {
  const t = useTexts();
  const page = usePage();
  const [question, ask] = useState<Question>();
  const drop = () => ask(undefined);
  const [thinkSince, setThinkSince] = useState(0);
  const thinkLeft = useCountdown(thinkSince ? { inSeconds: THINK, since: thinkSince } : undefined);
  const [isSending, setSending] = useState(false);
  const [profile, setProfile] = useState<TradePartnerSteamProfile>();
  /** Without a response it may have joined. The hall can't tell: a full furnace has gone from it. */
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
    if (found) setProfile(found);
    else page.close();
  };
  const buy = (item: LuckyMaterial, joins: boolean) =>
    buyMaterials(
      page,
      purchaseOf(item, { rarity, luckyFurnaceId: joins ? luckyFurnaceId : '' }, Platform.OS === 'android'),
    );
  const put = (item: LuckyMaterial, joins: boolean) => (isMarket ? buy(item, joins) : supply(item, joins));

  /** Joins the furnace with the item, or opens a new one. */
  const decide = async (item: LuckyMaterial) => {
    if (!luckyFurnaceId || !item.IsConform) return put(item, false);
    const sent = { LuckyId: luckyFurnaceId, GoodsId: item.StockId || item.GoodsNum || '' };
    if (!(await callApi(checkLuckyFurnace, sent))) return put(item, true);
    const tip = await callApi(getTip, { tipType: NEW_FURNACE_TIP }, { quiet: true }).catch(() => null);
    return ask({ item, html: tip?.tipContent || `<p>${t('lucky_new_furnace_question')}</p>` });
  };
  const add = useAction(async (item: LuckyMaterial) => {
    if (!isMarket) return decide(item);
    const price = item.RefPrice || item.SellPrice || 0;
    const { LuckyFurnaceTipType: found } = await callApi(getPriceLimit, { RefPrice: price });
    if (!found) return decide(item);
    if (found === PriceLimit.warning && !thinkLeft) setThinkSince(Date.now());
    return ask({ item, limit: found });
  });
  const goOn = useAction(async (step: 'decide' | 'open', item: LuckyMaterial) =>
    step === 'decide' ? decide(item) : put(item, false),
  );
  const refusal = limits[question?.limit ?? PriceLimit.none];

  return {
    add: (item: LuckyMaterial) => void add.run(item),
    isBusy: add.isBusy || goOn.isBusy,
    dialogs: (
      <>
        <CommonAlert
          visible={question?.limit === PriceLimit.warning}
          message={t('is_only_max_price_tip')}
          cancel={t('cancel')}
          closeClick={drop}
          sure={t('is_continue_add') + (thinkLeft ? `(${thinkLeft})` : '')}
          sureDisabled={thinkLeft > 0}
          sureClick={() => {
            drop();
            if (question) void goOn.run('decide', question.item);
          }}
        />
        <CommonAlert visible={!!refusal} message={refusal && t(refusal)} closeClick={drop} />
        <CommonAlert
          visible={question?.html !== undefined}
          htmlString={question?.html}
          cancel={t('cancel')}
          closeClick={drop}
          sureClick={() => {
            drop();
            if (question) void goOn.run('open', question.item);
          }}
        />
        <SendPriceDialog visible={isSending} onClose={() => setSending(false)} />
        {profile && <MakeSureDialog profile={profile} of={{ steamId: receiver }} sureClick={page.close} />}
      </>
    ),
  };
}
