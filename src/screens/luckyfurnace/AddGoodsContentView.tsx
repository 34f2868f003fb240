import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FilterButton } from '@/components/buttons/FilterButton';
import { ListSearch } from '@/components/buttons/ListSearch';
import { gridGap } from '@/components/goods/GoodsCard';
import { GoodsGrid } from '@/components/goods/GoodsGrid';
import { BottomBar } from '@/components/layout/BottomBar';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useChosenRows } from '@/components/lists/useChosenRows';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { getTip } from '@/core/api/tips';
import { getSteamProfile, type TradePartnerSteamProfile } from '@/core/api/tradeOffers';
import { emit } from '@/core/events';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Router, useScreenKey } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { showFailure, useAction, usePagedList } from '@/core/net/queries';
import { space } from '@/core/theme/design';
import { unlessLeft } from '@/trade/actions/checks';
import { MaterialCell, MaterialSeller } from '@/trade/furnace/MaterialCell';
import type { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { MakeSureDialog } from '@/trade/orders/MakeSureDialog';
import { SendPriceDialog } from '@/trade/orders/SendPriceDialog';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { carryOut } from '@/trade/payment/movements';
import { getPreGotoCashDesk } from '@/trade/payment/shortcuts';
import type { AddGoodsParams } from './AddGoodsContaier';
import {
  checkLuckyFurnace,
  findLuckyGoods,
  findLuckyStock,
  getPriceLimit,
  PriceLimit,
  supplyLucky,
  type LuckyMaterial,
} from './api';
import { purchaseOf } from './purchase';

/** Asks whether an item may open a new furnace. */
const NEW_FURNACE_TIP = 34;
/** How long the user has to think about an expensive item. */
const THINK = 3;

const idOf = ({ AssetId }: LuckyMaterial) => AssetId;

interface AddGoodsContentViewProps {
  /** 0 the inventory, 1 the market. */
  type: 0 | 1;
  params: AddGoodsParams;
  /** Whose inventory; "-1": all accounts. */
  steamId?: string;
  text: string;
  onSearch: (text: string) => void;
  filter: ReturnType<typeof useGoodsFilter<'Property'>>;
}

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

/** What could go into the furnace from one source, and how it gets in. */
export function AddGoodsContentView({ type, params, steamId, text, onSearch, filter }: AddGoodsContentViewProps) {
  const { rarity, luckyFurnaceId = '', steamId: receiver = '' } = params;
  const t = useTexts();
  const key = useScreenKey();
  const isMarket = type === 1;
  const conditions = {
    GameId: CS2,
    LuckyFurnaceId: luckyFurnaceId,
    Rarity: rarity,
    Property: filter.conditions.Property ?? [],
    SearchValue: text,
  };
  const list = usePagedList(
    isMarket ? findLuckyGoods : findLuckyStock,
    isMarket ? conditions : { ...conditions, SteamId: steamId },
    { idOf, scope: steamId ?? '' },
  );
  const { chosen, choose } = useChosenRows(list, idOf);
  const [selected] = chosen;
  const [question, ask] = useState<Question>();
  const drop = () => ask(undefined);
  const [thinkSince, setThinkSince] = useState(0);
  const thinkLeft = useCountdown(thinkSince ? { inSeconds: THINK, since: thinkSince } : undefined);
  const [isSending, setSending] = useState(false);
  const [profile, setProfile] = useState<TradePartnerSteamProfile>();

  const leave = () => {
    Router.close(key);
    emit('FurnaceStockSupply', rarity);
  };

  const supply = async (item: LuckyMaterial, joins: boolean) => {
    const sent = { LuckyFurnaceId: joins ? luckyFurnaceId : '', StockId: item.StockId ?? '' };
    // Only the account of the furnace that was joined is known.
    const profileOf = joins && receiver;
    setSending(true);
    const found = await carryOut(supplyLucky, sent)
      .then(() => (profileOf ? callApi(getSteamProfile, { steamId: profileOf }).catch(showFailure) : undefined))
      .finally(() => setSending(false));
    if (found) setProfile(found);
    else leave();
  };
  const buy = (item: LuckyMaterial, joins: boolean) => {
    const { money, info } = purchaseOf(
      item,
      { rarity, luckyFurnaceId: joins ? luckyFurnaceId : '' },
      Platform.OS === 'android',
    );
    getPreGotoCashDesk({ type: CashDeskType.buyMaterials, money, cashSelfParams: info });
  };
  const put = (item: LuckyMaterial, joins: boolean) => (isMarket ? buy(item, joins) : supply(item, joins));

  /** Joins the furnace with the item, or opens a new one. */
  const decide = async (item: LuckyMaterial) => {
    if (!luckyFurnaceId || !item.IsConform) return put(item, false);
    const sent = { LuckyId: luckyFurnaceId, GoodsId: item.StockId || item.GoodsNum || '' };
    if (!(await unlessLeft(callApi(checkLuckyFurnace, sent)))) return put(item, true);
    const tip = await callApi(getTip, { tipType: NEW_FURNACE_TIP }, { quiet: true }).catch(() => null);
    return ask({ item, html: tip?.tipContent || `<p>${t('lucky_new_furnace_question')}</p>` });
  };
  const add = useAction(async (item: LuckyMaterial) => {
    if (!isMarket) return decide(item);
    const price = item.RefPrice || item.SellPrice || 0;
    const { LuckyFurnaceTipType: found } = await unlessLeft(callApi(getPriceLimit, { RefPrice: price }));
    if (!found) return decide(item);
    if (found === PriceLimit.warning && !thinkLeft) setThinkSince(Date.now());
    return ask({ item, limit: found });
  });
  const goOn = useAction(async (step: 'decide' | 'open', item: LuckyMaterial) =>
    step === 'decide' ? decide(item) : put(item, false),
  );
  const isBusy = add.isBusy || goOn.isBusy;

  const renderRow = (item: LuckyMaterial) => {
    const isSelected = !!selected && idOf(selected) === idOf(item);
    return (
      <AddGoodsItemView
        item={item}
        isMarket={isMarket}
        isSelected={isSelected}
        onPress={() => isBusy || choose(isSelected ? [] : [item])}
      />
    );
  };
  const refusal = limits[question?.limit ?? PriceLimit.none];
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.search}>
        <ListSearch scope="幸运合炉" word={text} onSearch={onSearch} />
        <FilterButton isOn={filter.isOn} onPress={filter.open} />
      </View>
      <GoodsGrid
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        onClear={filter.clear}
        header={
          !isMarket && list.total > 0 ? (
            <AppText size="small" tone="light" style={styles.title}>
              {t('lucky_furnace_add_goods_title', { num: list.total })}
            </AppText>
          ) : (
            <View style={{ height: 10 }} />
          )
        }
      />
      {selected && (
        <BottomBar>
          <Button
            title={t('cancel_add_material')}
            isMain={false}
            isDisabled={isBusy}
            onPress={() => choose([])}
            style={{ flex: 1 }}
          />
          <Button
            title={t(selected.IsConform ? 'add_replace_material' : 'create_add_new')}
            isBusy={isBusy}
            onPress={() => void add.run(selected)}
            style={{ flex: 1 }}
          />
        </BottomBar>
      )}
      <CommonAlert
        visible={question?.limit === PriceLimit.warning}
        message={t('is_only_max_price_tip')}
        cancel={t('cancel')}
        cancelClick={drop}
        closeClick={drop}
        sure={t('is_continue_add') + (thinkLeft ? `(${thinkLeft})` : '')}
        sureDisabled={thinkLeft > 0}
        sureClick={() => {
          drop();
          if (question) void goOn.run('decide', question.item);
        }}
      />
      <CommonAlert visible={!!refusal} message={refusal && t(refusal)} sureClick={drop} closeClick={drop} />
      <CommonAlert
        visible={question?.html !== undefined}
        htmlString={question?.html}
        cancel={t('cancel')}
        cancelClick={drop}
        closeClick={drop}
        sureClick={() => {
          drop();
          if (question) void goOn.run('open', question.item);
        }}
      />
      <SendPriceDialog visible={isSending} onClose={() => setSending(false)} />
      {profile && <MakeSureDialog profile={profile} of={{ steamId: receiver }} sureClick={leave} />}
    </View>
  );
}

interface AddGoodsItemViewProps {
  item: LuckyMaterial;
  isMarket: boolean;
  isSelected: boolean;
  onPress: () => void;
}

function AddGoodsItemView({ item, isMarket, isSelected, onPress }: AddGoodsItemViewProps) {
  const reason = item.IsConform ? undefined : (item.NoConformTip ?? '');
  return (
    <MaterialCell
      name={item.GoodsName}
      label={[item.GoodsName, reason].filter(Boolean).join(', ')}
      picture={{ propertyList: item.Propertys, goodsPic: item.Icon, wearAmount: item.Wear }}
      reason={reason}
      isSelected={isSelected}
      onPress={onPress}
    >
      {isMarket && <MaterialSeller seller={item} />}
      {/* On the market, it is what the item costs. */}
      <Price amount={(isMarket && item.SellPrice) || item.RefPrice} size={16} />
    </MaterialCell>
  );
}

const styles = StyleSheet.create({
  search: { height: 44, paddingLeft: 15, paddingRight: space.xs, flexDirection: 'row', alignItems: 'center' },
  title: { paddingHorizontal: gridGap / 2, paddingVertical: space.s },
});
