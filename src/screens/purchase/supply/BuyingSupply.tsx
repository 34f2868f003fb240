import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Platform, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { BottomBar } from '@/components/layout/BottomBar';
import { StickyPage } from '@/components/layout/StickyPage';
import { PagedList } from '@/components/lists/PagedList';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { getCheckMoreSteamInfo } from '@/core/account/steamAccounts';
import { PayType } from '@/core/api/payments';
import { queryStockForSupply, type SupplyItem } from '@/core/api/stock';
import { emit, useEvent } from '@/core/events';
import { accMul, saveDownNumber } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { callApi, emptyResponse, ifUnanswered } from '@/core/net/callApi';
import { useAction, useApiQuery, usePagedList } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { pageWithFacts } from '@/trade/listings/facts';
import { checkSteamLogin } from '@/trade/orders/offer';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import type { Paid } from '@/trade/payment/openPayments';
import { PayButton } from '@/trade/payment/PayButton';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { deselect, keepPresent, noSelection, select } from '@/trade/selection/selection';
import { useSelectedCount, useSelection } from '@/trade/selection/useSelection';
import { useMemos } from '@/trade/stock/useMemos';
import {
  getFeeConfig,
  getReceivableCount,
  getTradeSupplyConfig,
  supplyCloudItems,
  supplyItems,
  type SupplyResult,
} from '@/trade/supply/api';
import { DemandTags } from '@/trade/supply/DemandTags';
import { CompleteSupplyAlert, ConfirmSupplyAlert } from './dialogs';
import { bondOf, feeOf, isCooling, selectUpTo } from './rules';
import { SupplyStockCell } from './SupplyStockCell';
import { openSupplied, useSupplyOffers } from './useSupplyOffers';

const idOf = ({ StockId }: SupplyItem) => StockId;

/** What is about to be supplied, as the user confirms it. */
interface Draft {
  ids: string[];
  total: number;
  fee: number;
  preSale: number;
  /** For each item in its cool-down. */
  bond: number;
}

/** Own items for somebody's purchase request: which of them, what they bring, and the Steam offer afterwards. */
export default function BuyingSupply() {
  const {
    skuInfo,
    goodsInfo: request,
    query,
    dataList,
    resultCount,
    type = 1,
    isYunResult,
  } = useParams('/BuyingSupply');
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const game = useGame();
  const { Id: PurchaseId, UnitPrice } = request;

  const config = useApiQuery(getTradeSupplyConfig, undefined, { quiet: true }).data;
  const overTime = config?.SendConfirmSupplyOfferTime ?? 0;
  const noDelivery = config?.TradeNoSupplyConfigModel?.[0]?.TotalCount ?? 0;
  const receivable = useApiQuery(getReceivableCount, { Id: PurchaseId }, { fresh: true });
  const most = receivable.data?.Count ?? 0;

  const list = usePagedList(queryStockForSupply, query, {
    idOf,
    scope: PurchaseId,
    complete: pageWithFacts(game, 'row'),
  });
  // The page that the opener has loaded, until this screen's own is there.
  const isOwn = !!list.first;
  const rows = isOwn ? list.rows : dataList;
  const total = isOwn ? list.total : resultCount;
  const memos = useMemos<SupplyItem>(list.editAll);

  const selection = useSelection();
  const count = useSelectedCount(selection);
  const clear = () => selection.set(noSelection);
  const keepSelected = useEffectEvent(() => selection.set(keepPresent(selection.get(), rows, idOf)));
  useEffect(() => keepSelected(), [list.answeredAt]);
  const choose = (item: SupplyItem) => {
    const now = selection.get();
    if (!most) return;
    if (now.has(item.StockId)) selection.set(deselect(now, item.StockId));
    else if (now.size >= most) ToastUtil.showText(t('sy_cansupplymaxcount', { maxCount: most }));
    else selection.set(select(now, item.StockId, [item.StockId]));
  };
  const isFull = count > 0 && count === Math.min(most, rows.length);
  const chooseAll = () =>
    selection.set(new Map(selectUpTo(rows.map(idOf), [...selection.get().keys()], most).map((id) => [id, [id]])));

  const [draft, setDraft] = useState<Draft>();
  /** `isListed`: the numbers are shown before the offer is sent. */
  const [outcome, setOutcome] = useState<{ result: SupplyResult; isListed: boolean }>();

  const ask = useAction(async () => {
    const ids = [...selection.get().keys()];
    if (!ids.length) return ToastUtil.showText(t('sy_pleasechoosesupply'));
    const fees = await callApi(getFeeConfig, { steamGameId: game });
    if (!fees) throw emptyResponse();
    const worth = accMul(UnitPrice, ids.length);
    return setDraft({
      ids,
      total: worth,
      fee: feeOf(worth, fees.NeedSellerFeeRate),
      preSale: rows.filter((item) => ids.includes(item.StockId) && isCooling(item)).length,
      bond: bondOf(rows),
    });
  });

  /** Leaves, with the shelving screen below if that led here. */
  const leave = () => {
    if (type === 2 && Router.getCurrentKey() === key) Router.pop(2);
    else Router.close(key);
  };

  const finish = (result: SupplyResult, isListed: boolean) => {
    const done = result.SuccessCount ?? 0;
    if (done === 0) return setOutcome({ result, isListed });
    if (most > 0 && done >= most) emit('RemoveQGGoods', { id: PurchaseId, count: done });
    else {
      emit('RefreshQGList');
      emit('UpdateCount');
    }
    if (isYunResult) emit('replaceProductListRefresh');
    emit('RefreshSteamInventoryNoti');
    clear();
    return setOutcome({ result, isListed });
  };

  /** The deposit at the cash desk. */
  const [paid, setPaid] = useState<Paid>();
  useEvent('paySupplyDeposit', (result) => {
    if (!paid) return;
    setPaid(undefined);
    // The cash desk doesn't say who sends the Steam offer.
    finish({ ...result, SendOfferRole: request.IsBuyerSendOffer ? 1 : undefined }, true);
  });

  const supply = useAction(async ({ ids, preSale, bond }: Draft) => {
    const body = {
      PurchaseId,
      GoodsIds: ids,
      UnitPrice,
      IsThirdGood: false,
      CreateFrom: Platform.OS === 'android' ? 2 : 3,
    };
    const deposit = accMul(bond, preSale);
    if (!isYunResult && deposit > 0) {
      const { CreateFrom: _, ...prepared } = body;
      const payment = { type: CashDeskType.supply, params: { ...prepared, Bond: bond, SumBond: deposit } };
      setPaid(payment);
      return getGotoCashDesk({ ...payment, money: saveDownNumber(deposit) });
    }
    const sent = isYunResult
      ? callApi(supplyCloudItems, { ...body, IsYunResult: true })
      : callApi(supplyItems, { ...body, PayType: PayType.balance, PayScene: 4, Bond: 0, SumBond: 0 });
    const result = await sent.catch(ifUnanswered(leave));
    return finish(result, !!result.IsFreePay);
  });

  const wasListed = useRef(false);
  const offers = useSupplyOffers(
    () => (wasListed.current ? checkSteamLogin() : getCheckMoreSteamInfo('102', [1, 2, 3, 4], [-1])),
    () => {
      if (type === 2) emit('SoldOutSuccessNoti', '');
      emit('RefreshSteamInventoryNoti');
      leave();
    },
  );

  const renderRow = (item: SupplyItem, index: number) => (
    <SupplyStockCell
      item={item}
      index={index}
      price={UnitPrice}
      selection={selection}
      onPress={choose}
      onMemo={memos.edit}
    />
  );
  return (
    <View style={{ flex: 1 }}>
      <StickyPage
        header={
          <View
            style={{
              paddingHorizontal: space.l,
              paddingVertical: space.m,
              gap: space.m,
              flexDirection: 'row',
              alignItems: 'center',
              backgroundColor: colours.ItemBackGroundColor,
            }}
          >
            <GoodsPicOnGradientLayer
              width={96}
              height={60}
              goodsPic={skuInfo.GoodsImg || skuInfo.Icon}
              propertyList={skuInfo.Property}
              simplify
            />
            <View style={{ flex: 1, gap: 5 }}>
              <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
                {skuInfo.GoodsName}
              </AppText>
              <DemandTags request={request} colon={t('colon')} />
            </View>
          </View>
        }
        bar={
          <View
            style={{
              minHeight: 36,
              paddingHorizontal: space.l,
              gap: space.m,
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'space-between',
              backgroundColor: colours.RemarkBgColor,
            }}
          >
            {receivable.failure ? (
              <Touchable onPress={() => void receivable.refresh()}>
                <AppText size="small" tone="theme">
                  {`${receivable.failure.message || t('load_failed')} · ${t('try_again')}`}
                </AppText>
              </Touchable>
            ) : (
              <>
                <AppText size="small" tone="sub" style={{ flexShrink: 1 }}>
                  {receivable.data ? t('sy_buyermaxreceivecount', { maxSupplyCount: most }) : ''}
                </AppText>
                <AppText size="small" tone="sub" style={tabularNums}>
                  {receivable.data ? `${count}/${most}` : ''}
                </AppText>
              </>
            )}
          </View>
        }
      >
        <PagedList
          list={{
            ...list,
            rows,
            isLoading: list.isLoading && !rows.length,
            failure: rows.length ? undefined : list.failure,
          }}
          idOf={idOf}
          columns={2}
          contentStyle={{ paddingBottom: space.m }}
          empty={<CommonLoadingEmptyView title={t('no_item_to_supply')} />}
          renderRow={renderRow}
        />
      </StickyPage>
      <BottomBar>
        <Touchable
          kind="plain"
          role="checkbox"
          label={t('sale_select_all')}
          accessibilityState={{ checked: isFull }}
          onPress={chooseAll}
          style={{ minHeight: 44, justifyContent: 'center' }}
        >
          <AppText tone={isFull ? 'theme' : 'main'}>{t('sale_select_all')}</AppText>
          <AppText size="tiny" tone="light" style={tabularNums}>
            {`${count}/${total}`}
          </AppText>
        </Touchable>
        <View style={{ flex: 1, alignItems: 'flex-end' }}>
          <AppText size="tiny" tone="light">
            {t('sy_totalprice')}
          </AppText>
          <Price amount={accMul(UnitPrice, count)} size={18} />
        </View>
        <PayButton
          paid={paid ?? {}}
          title={t('sure')}
          height={40}
          isBusy={ask.isBusy || supply.isBusy}
          onPress={() => void ask.run()}
          style={{ minWidth: 96 }}
        />
      </BottomBar>

      {draft && (
        <ConfirmSupplyAlert
          count={draft.ids.length}
          fee={draft.fee}
          price={draft.total}
          overTime={overTime}
          noDelivery={noDelivery}
          offers={request.IsBuyerSendOffer ? 0 : draft.ids.length - draft.preSale}
          preSellCount={draft.preSale}
          deposit={accMul(draft.bond, draft.preSale)}
          askBuyUsers={1}
          cancelClick={() => setDraft(undefined)}
          sureClick={() => {
            setDraft(undefined);
            void supply.run(draft);
          }}
        />
      )}
      {outcome && (
        <Outcome
          {...outcome}
          overTime={overTime}
          noDelivery={noDelivery}
          onClose={() => setOutcome(undefined)}
          onLeave={() => {
            if (type === 2) emit('RefreshSteamInventoryNoti');
            leave();
          }}
          onSend={(orderIds) => {
            wasListed.current = outcome.isListed;
            void offers.send(orderIds);
          }}
        />
      )}
      {offers.dialogs}
      {memos.dialog}
    </View>
  );
}

interface OutcomeProps {
  result: SupplyResult;
  isListed: boolean;
  overTime: number;
  noDelivery: number;
  onClose: () => void;
  onLeave: () => void;
  onSend: (orderIds: string[]) => void;
}

/** What was supplied, and what follows: the Steam offer of either side, or nothing before the cool-down is over. */
function Outcome({ result, isListed, overTime, noDelivery, onClose, onLeave, onSend }: OutcomeProps) {
  const t = useTexts();
  const now = result.OrderIds ?? [];
  const later = result.PreSaleOrderIds ?? [];
  const counts = {
    done: result.SuccessCount ?? 0,
    later: later.length,
    now: now.length,
    failed: result.FailCount ?? 0,
    minutes: overTime,
  };
  const shared = { noDelivery, cancelClick: onClose };
  const then = (action: () => void) => () => {
    onClose();
    action();
  };
  if (!counts.done)
    return (
      <CompleteSupplyAlert
        {...shared}
        title={t('supply_failed')}
        msg={t('supply_failed_tip')}
        sureBtnTitle={t('i_know')}
        sureClick={onClose}
      />
    );
  if (!now.length)
    return (
      <CompleteSupplyAlert
        {...shared}
        title={t('sy_supplysuccess')}
        msg={t(later.length ? 'supply_result_later' : 'batch_result', counts)}
        sureBtnTitle={t('i_know')}
        sureClick={then(onLeave)}
      />
    );
  if (result.SendOfferRole === 1)
    return (
      <CompleteSupplyAlert
        {...shared}
        title={t('sy_wait_buyer_confirm')}
        msg={t('sy_wait_buyer_confirm_tip')}
        sureBtnTitle={t('os_receive_offer')}
        sureClick={then(() => openSupplied(now[0]!))}
      />
    );
  return (
    <CompleteSupplyAlert
      {...shared}
      title={t(isListed ? 'sy_supplysuccess' : 'os_send_offer')}
      msg={isListed ? t('supply_result', counts) : t('sy_sendofferprompt')}
      sureBtnTitle={t(isListed ? 'go_send' : 'os_send_offer')}
      cancelBtnTitle={isListed ? t('cancel') : undefined}
      sureClick={then(() => onSend(now))}
    />
  );
}
