import { sameId } from '@/core/helpers/sameId';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { gridGap } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { BottomBar } from '@/components/layout/BottomBar';
import { StickyPage } from '@/components/layout/StickyPage';
import { PagedList } from '@/components/lists/PagedList';
import { DelayNotice, TryAgain } from '@/components/states/Delay';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { getCheckMoreSteamInfo } from '@/core/account/steamAccounts';
import { PayType } from '@/core/api/payments';
import { queryStockForSupply, type SupplyItem } from '@/core/api/stock';
import { emit, useEvent } from '@/core/events';
import { accMul, saveDownNumber } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { callApi, Failure } from '@/core/net/callApi';
import { useDelay } from '@/core/net/delays';
import { useAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery, type QueryResult } from '@/core/net/queries';
import { requestSource } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { isKnownToSteam, knownToSteam, pageWithFacts } from '@/trade/listings/facts';
import { checkSteamLogin } from '@/trade/orders/offer';
import { CashDeskType } from '@/trade/payment/payable';
import { PayButton } from '@/trade/payment/PayButton';
import { useMemos } from '@/trade/stock/useMemos';
import { getFeeConfig, getReceivableCount, supplyCloudItems, supplyItems } from '@/trade/supply/api';
import { DemandTags } from '@/trade/supply/DemandTags';
import type { SupplyRequest, WantedItem } from '@/trade/supply/openSupply';
import { ConfirmSupplyAlert } from './dialogs';
import { isListed, outcomeForOne } from './outcomes';
import { bondOf, feeOf, isCooling } from './rules';
import { SupplyStockCell } from './SupplyStockCell';
import { useSupply } from './useSupply';
import { idOf, useSupplySelection } from './useSupplySelection';

/** The selected items and their bond, as the user confirms them. */
interface Draft {
  ids: string[];
  /** The number of items in their cool-down. It is 0 for items that the platform keeps, since they need no bond. */
  preSale: number;
  /** The bond for each of these items. */
  bond: number;
}

/** Supplies a purchase request with the user's own items, and sends the Steam offer afterwards. */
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
  const page = usePage();
  const t = useTexts();
  const game = useGame();
  const { Id: PurchaseId, UnitPrice } = request;
  const alias = `supply ${PurchaseId}` as const;

  const receivable = useApiQuery(getReceivableCount, { Id: PurchaseId }, { fresh: true });
  const most = receivable.data ? (receivable.data.Count ?? 0) : undefined;

  // Removes items that Steam doesn't know: they may have left the inventory, and the seller couldn't deliver them.
  const list = knownToSteam(
    usePagedList(queryStockForSupply, query, {
      idOf,
      scope: PurchaseId,
      enrich: async (page, signal) => {
        const whole = await pageWithFacts(game, 'row')(page, signal);
        // An empty response says nothing about the items, so all of them stay.
        return whole.PageResult.some(isKnownToSteam) ? whole : page;
      },
    }),
  );
  // Shows the page that the opener has loaded until this screen has its own.
  const isOwn = !!list.first;
  const rows = isOwn ? list.rows : dataList;
  const total = isOwn ? list.total : resultCount;
  const memos = useMemos<SupplyItem>(list.editAll);

  const { selection, count, isFull, clear, choose, chooseAll } = useSupplySelection({
    rows,
    answeredAt: list.answeredAt,
    most,
  });

  /** Closes the screen, and also the listing form below it if that has opened it. */
  const leave = () => {
    if (type === 2 && page.isInFront()) Router.pop(2);
    else page.close();
  };

  const supply = useSupply({
    // The response of the cash desk doesn't say who sends the Steam offer, but the request does.
    describe: (end) =>
      outcomeForOne(
        end.hadBond ? { ...end, result: { ...end.result, SendOfferRole: request.IsBuyerSendOffer ? 1 : 2 } } : end,
        t,
      ),
    onSupplied: (done) => {
      if (most && done >= most) emit('RemoveQGGoods', { id: PurchaseId, count: done });
    },
    clear,
    check: (end) => (isListed(end) ? checkSteamLogin() : getCheckMoreSteamInfo('102', [1, 2, 3, 4], [-1])),
    onSent: () => void (type === 2 && emit('SoldOutSuccessNoti', '')),
    leave,
  });
  // Closes the screen, since only the screen below can reload the request.
  useEvent('SupplyRefused', (id) => void (sameId(id, PurchaseId) && page.close()));
  const send = ({ ids, preSale, bond }: Draft) => {
    const body = { PurchaseId, GoodsIds: ids, UnitPrice, IsThirdGood: false };
    const SumBond = accMul(bond, preSale);
    if (SumBond > 0)
      return supply.sendWithBond({
        type: CashDeskType.supply,
        alias,
        body: { ...body, Bond: bond, SumBond },
        money: saveDownNumber(SumBond),
      });
    const sent = { ...body, CreateFrom: requestSource() };
    return supply.send(
      (wayOut) =>
        (isYunResult
          ? callApi(supplyCloudItems, { ...sent, IsYunResult: true }, wayOut)
          : callApi(supplyItems, { ...sent, PayType: PayType.balance, PayScene: 4, Bond: 0, SumBond: 0 }, wayOut)
        ).catch((error: unknown) => {
          if (error instanceof Failure && error.is(300201)) emit('SupplyRefused', String(PurchaseId));
          throw error;
        }),
      rows.flatMap(({ StockId, AssetId }) => (ids.includes(StockId) ? AssetId : [])),
      ids.length,
    );
  };

  const ask = useAction(async () => {
    const ids = [...selection.get().keys()];
    if (!ids.length) return ToastUtil.showText(t('sy_pleasechoosesupply'));
    const fees = await callApi(getFeeConfig, { steamGameId: game });
    const worth = accMul(UnitPrice, ids.length);
    const preSale = isYunResult ? 0 : rows.filter((item) => ids.includes(item.StockId) && isCooling(item)).length;
    const bond = bondOf(rows);
    const isSure = await page.ask((answer) => (
      <ConfirmSupplyAlert
        count={ids.length}
        fee={feeOf(worth, fees.NeedSellerFeeRate ?? 0)}
        price={worth}
        overTime={supply.minutes}
        noDelivery={supply.misses}
        offers={request.IsBuyerSendOffer ? 0 : ids.length - preSale}
        preSellCount={preSale}
        deposit={accMul(bond, preSale)}
        askBuyUsers={1}
        onDone={answer}
      />
    ));
    return isSure ? send({ ids, preSale, bond }) : undefined;
  });

  const renderRow = (item: SupplyItem, index: number) => (
    // The header of the list has no padding, so the cells have it.
    <View style={{ paddingLeft: index % 2 ? 0 : gridGap / 2, paddingTop: index < 2 ? gridGap / 2 : 0 }}>
      <SupplyStockCell item={item} price={UnitPrice} selection={selection} onPress={choose} onMemo={memos.edit} />
    </View>
  );
  return (
    <View style={{ flex: 1 }}>
      <StickyPage
        header={<Wanted item={skuInfo} request={request} />}
        bar={<Receivable receivable={receivable} count={count} />}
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
          empty={t('no_item_to_supply')}
          renderRow={renderRow}
        />
      </StickyPage>
      <BottomBar>
        <Touchable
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
          purpose={{ alias }}
          title={t('sure')}
          height={40}
          isBusy={ask.isBusy || supply.isBusy}
          isDisabled={most === undefined}
          onPress={() => void ask.run()}
          style={{ minWidth: 96 }}
        />
      </BottomBar>

      {supply.dialog}
      {memos.dialog}
    </View>
  );
}

/** The buyer's request: the item and its conditions. */
function Wanted({ item, request }: { item: WantedItem; request: SupplyRequest }) {
  const colours = useColours();
  const t = useTexts();
  return (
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
        goodsPic={item.GoodsImg || item.Icon}
        propertyList={item.Property}
        simplify
      />
      <View style={{ flex: 1, gap: 5 }}>
        <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
          {item.GoodsName}
        </AppText>
        <DemandTags request={request} colon={t('colon')} />
      </View>
    </View>
  );
}

interface ReceivableProps {
  receivable: QueryResult<{ Count: number }>;
  count: number;
}

/** How many items the buyer takes, and how many are selected. */
function Receivable({ receivable, count }: ReceivableProps) {
  const colours = useColours();
  const t = useTexts();
  const most = receivable.data?.Count ?? 0;
  // Nothing can be supplied until the number has loaded.
  const delay = useDelay(receivable.isLoading);
  return (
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
        <TryAgain said={receivable.failure.message} />
      ) : delay ? (
        <DelayNotice delay={delay} />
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
  );
}
