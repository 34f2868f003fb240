import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { BottomBar } from '@/components/layout/BottomBar';
import { HelpButton, useHeader } from '@/components/layout/useHeader';
import { PagedList } from '@/components/lists/PagedList';
import { Tint } from '@/components/layout/Tint';
import { AppText } from '@/components/text/AppText';
import { TipStrip } from '@/components/text/TipStrip';
import { useGame } from '@/core/account/selectedGame';
import { compareMoney, sum, toMoney } from '@/core/helpers/money';
import { hasId, sameId } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useQuickAction, useRowAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { RMB } from '@/core/settings';
import { ToastUtil } from '@/core/ToastUtil';
import { space, tabularNums, topBarHeight, useScreen } from '@/core/theme/design';
import { follow } from '@/trade/actions/job';
import { deselect, keepPresent, noSelection, select, selectAll } from '@/trade/selection/selection';
import {
  endSelection,
  useSelectedCount,
  useSelectedItems,
  useSelection,
  type SelectionStore,
} from '@/trade/selection/useSelection';
import {
  getPricingList,
  getPricingProgress,
  getPurchaseInfo,
  priceAtOnce,
  type OutbidRequest,
  type PricingProgress,
} from './api';
import { publishOrEdit, staysPaused } from './publish/publishing';
import { RequestRow } from './requests/RequestRow';

const idOf = ({ Id }: OutbidRequest) => Id;
const HELP = 119;

/** The user's requests that others have outbid, with a button to raise each to the first place. */
export default function PurchaseFastPricingList() {
  const t = useTexts();
  const { insets } = useScreen();
  const GameId = useGame();
  useHeader({ right: <HelpButton article={HELP} /> });

  const list = usePagedList<{ GameId: string }, OutbidRequest[], OutbidRequest>(
    getPricingList,
    { GameId },
    {
      idOf,
      pageSize: Infinity,
      paging: () => ({}),
      rowsOf: (rows) => rows,
      totalOf: (rows) => rows?.length,
      empty: [],
    },
  );
  const { rows } = list;

  const selection = useSelection();
  const count = useSelectedCount(selection);
  const clear = () => selection.set(noSelection);
  const keepSelected = useEffectEvent(() => selection.set(keepPresent(selection.get(), rows, idOf)));
  useEffect(() => keepSelected(), [list.answeredAt]);
  const isAll = rows.length > 0 && count === rows.length;
  const tap = ({ Id }: OutbidRequest) => {
    const now = selection.get();
    selection.set(now.has(Id) ? deselect(now, Id) : select(now, Id, [Id], Infinity));
  };

  /**
   * Whether others have raised their prices since the list was loaded. The first place costs more then than the row
   * shows, and the list loads again.
   */
  const hasRisen = async (ids: readonly string[]) => {
    const latest = (await callApi(getPricingList, { GameId })) ?? [];
    const isDearer = ({ Id, SuggestPrice }: OutbidRequest) =>
      compareMoney(SuggestPrice, rows.find((row) => sameId(row.Id, Id))?.SuggestPrice) > 0;
    if (!latest.some((request) => hasId(ids, request.Id) && isDearer(request))) return false;
    await list.refresh();
    ToastUtil.showText(t('suggestions_changed'));
    return true;
  };

  const lift = useQuickAction(async () => {
    const ids = [...selection.get().keys()];
    if (await hasRisen(ids)) return;
    const job = await callApi(priceAtOnce, ids);
    if (!job.MarkID) throw emptyResponse();
    endSelection(ids);
    const end = await follow<PricingProgress>(
      {
        every: 1000,
        ask: (options) => callApi(getPricingProgress, { markId: job.MarkID }, options),
        runs: ({ Total, SuccessCount, FailCount }) => sum(SuccessCount, FailCount) < Total,
        countOf: ({ SuccessCount }) => SuccessCount,
      },
      { waiting: 'pricing_runs', progress: 'pricing_runs' },
    );
    ToastUtil.showText(
      end ? t('pricing_ended', { done: end.SuccessCount ?? 0, failed: end.FailCount ?? 0 }) : t('pricing_unknown'),
    );
  });

  /** Changes the price of a request, and sends everything else as it is now. */
  const takeFirst = useRowAction(async (Id, { SuggestPrice, GoodsName }: OutbidRequest) => {
    if (await hasRisen([Id])) return;
    const now = await callApi(getPurchaseInfo, { Id });
    if (!SuggestPrice) throw emptyResponse();
    const { isUnsigned } = await publishOrEdit({
      Id: now.Id,
      PresettingGoodsId: now.PresettingGoodsId,
      UnitPrice: SuggestPrice,
      Count: now.CurCount,
      AutoReceive: now.AutoReceive,
      WearMin: now.WearMin,
      WearMax: now.WearMax,
      Style: now.Style,
      IsFreePay: now.IsFreePurchase,
      IsSupportPreSale: now.IsSupportPreSale,
      SteamID: now.SteamID,
      FadeMin: now.FadeMin,
      FadeMax: now.FadeMax,
    });
    if (isUnsigned) return ToastUtil.showText(t('ask_not_signed'));
    ToastUtil.showText(t((await staysPaused(Id, GoodsName)) ? 'changed_still_paused' : 'took_first'));
  });

  const renderRow = (request: OutbidRequest) => (
    <PricedRow
      request={request}
      selection={selection}
      onTap={tap}
      isBusy={takeFirst.isBusy(request.Id)}
      isDisabled={lift.isBusy}
      onFirst={(row) => void takeFirst.run(row.Id, row)}
    />
  );
  return (
    <View style={{ flex: 1, paddingTop: insets.top + topBarHeight }}>
      <Tint />
      {(rows.length > 0 || list.isLoading) && (
        <View aria-hidden={list.isLoading} style={list.isLoading && { opacity: 0 }}>
          <TipStrip>{t('low_ranked', { count: rows.length })}</TipStrip>
        </View>
      )}
      <PagedList
        list={list}
        idOf={idOf}
        contentStyle={{ paddingBottom: space.m }}
        loading={<GoodsRowsSkeleton rows={5} rowHeight={165} above={48} />}
        empty={t('none_ranks_low')}
        renderRow={renderRow}
      />
      {rows.length > 0 && (
        <BottomBar>
          <Touchable
            role="checkbox"
            label={t('sale_select_all')}
            accessibilityState={{ checked: isAll }}
            onPress={() => selection.set(isAll ? noSelection : selectAll(rows, idOf, undefined, Infinity))}
            style={{ flex: 1, minHeight: 44, justifyContent: 'center' }}
          >
            <AppText tone={isAll ? 'theme' : 'main'} numberOfLines={1}>
              {t('sale_select_all')}
            </AppText>
            <AppText size="tiny" tone="light" style={tabularNums}>
              {`${count}/${rows.length}`}
            </AppText>
          </Touchable>
          <Button
            title={t('sale_cancel_select')}
            isMain={false}
            height={40}
            onPress={() => {
              if (!count) ToastUtil.showText(t('select_items_first'));
              clear();
            }}
            style={{ paddingHorizontal: space.m }}
          />
          <Button
            commits
            title={t('一键定价')}
            height={40}
            isDisabled={!count}
            isBusy={lift.isBusy}
            onPress={() => void lift.run()}
            style={{ paddingHorizontal: space.m }}
          />
        </BottomBar>
      )}
    </View>
  );
}

interface PricedRowProps {
  request: OutbidRequest;
  selection: SelectionStore;
  isBusy: boolean;
  isDisabled: boolean;
  onTap: (request: OutbidRequest) => void;
  onFirst: (request: OutbidRequest) => void;
}

function PricedRow({ request, selection, isBusy, isDisabled, onTap, onFirst }: PricedRowProps) {
  const t = useTexts();
  const isOn = !!useSelectedItems(selection, request.Id);
  return (
    <RequestRow
      isPricing
      request={request}
      selecting={{ isOn, canBe: true, onPress: () => onTap(request) }}
      buttons={[{ title: t('take_first'), isMain: true, isBusy, isDisabled, onPress: () => onFirst(request) }]}
      note={
        <AppText size="small" tone="sub" style={tabularNums}>
          {t('suggested_price')}
          <AppText size={13} bold tone="price">
            {`${RMB}${toMoney(request.SuggestPrice)}`}
          </AppText>
        </AppText>
      }
    />
  );
}
