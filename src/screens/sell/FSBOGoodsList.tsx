import { gridGap } from '@/components/goods/GoodsCard';
import { PagedList } from '@/components/lists/PagedList';
import { useGame } from '@/core/account/selectedGame';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { takeListingsOff } from '@/trade/actions/offShelf';
import { editPrices } from '@/trade/actions/prices';
import { pageWithFacts } from '@/trade/listings/facts';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { StockSkeleton } from '@/trade/stock/StockCell';
import { useMemos } from '@/trade/stock/useMemos';
import type { OwnItem, OwnListing } from './api';
import { explainSubsidy } from './explainSubsidy';
import type { SellFilter } from './filterState';
import { conditionsOf, firstPage, ownLists, type OwnList } from './lists';
import { NoListings } from './NoListings';
import { openOwnListing } from './openOwnListing';
import { idOfListing, OwnListingCell, SmallOwnListingCell } from './OwnListingCell';
import { TotalsLine } from './TotalsLine';
import { useOffShelf } from './useOffShelf';
import { useSellSelection, type Chosen } from './useSellSelection';

const idOfItem = ({ AssetId }: OwnItem) => AssetId;
const itemsOf = ({ Items }: OwnListing) => Items.map(idOfItem);

/** Whether a buyer has ordered the item and is paying. */
const isOrdered = ({ Status }: OwnItem) => Status === 9;
/** Whether the item can't be taken off sale: it is rented out, or a buyer is paying for it. */
const isBound = (item: OwnItem) => !item.GoodsNum || item.Status === 2 || isOrdered(item);

/** The row with only its selected items. */
const onlyChosen = ({ row, items }: Chosen<OwnListing>): OwnListing => ({
  ...row,
  Items: row.Items.filter(({ AssetId }) => items.includes(AssetId)),
});

interface FSBOGoodsListProps {
  list: OwnList;
  filter: SellFilter;
  isLarge: boolean;
  isShown: boolean;
}

/** The user's listings, for sale or for rent. They can be opened, repriced and taken off sale. */
export const FSBOGoodsList = (props: FSBOGoodsListProps) => (
  <NeedsSteamAccount type="出售">{() => <OwnListings {...props} />}</NeedsSteamAccount>
);

function OwnListings({ list: code, filter, isLarge, isShown }: FSBOGoodsListProps) {
  const page = usePage();
  const t = useTexts();
  const { isRent, isPre, call, totals: totalsCall, where } = ownLists[code];
  const game = useGame();

  const conditions = { ...conditionsOf(game, filter, filter.merage), ...where(filter.tradeStatus) };
  const list = usePagedList(call, conditions, {
    idOf: idOfListing,
    scope: game,
    enrich: async (page, signal) => {
      const whole = await pageWithFacts(game, 'row')(page, signal);
      return {
        ...whole,
        PageResult: whole.PageResult.map((row) => (row.IsShowLabel ? { ...row, BasePrice: null } : row)),
      };
    },
  });
  const totals = useApiQuery(totalsCall, { ...conditions, ...firstPage }, { quiet: true, keep: true });
  const sum = totals.data;
  const total = !sum ? list.rows.length : 'Count' in sum ? sum.Count : sum.TotalCount;

  const offShelf = useOffShelf(idOfItem, async (all) => {
    const items = all.filter((item) => !isBound(item));
    if (!items.length) return ToastUtil.showText(t(all.some(isOrdered) ? 'being_bought_tip' : 'not_off_shelf_tip'));
    const ids = items.map(({ GoodsNum, StockId }) => (isPre ? GoodsNum : StockId));
    return takeListingsOff(isPre ? 'preSales' : 'items', ids);
  });
  const selected = useSellSelection(list, {
    list: code,
    isShown,
    total,
    idOf: idOfListing,
    itemsOf,
    onOffShelf: (chosen) => offShelf(chosen.flatMap((each) => onlyChosen(each).Items)),
    onEditPrice: (chosen) => {
      const editData = chosen.map(onlyChosen);
      const from = t('os_for_sale_by_wner');
      if (isPre) page.push('/PreSaleShelvesView', { editData, editPrice: true, from });
      else editPrices(page, editData, from);
    },
  });

  const memos = useMemos<OwnListing>(list.editAll, isRent);
  const onOpen = (row: OwnListing) => openOwnListing(list, row, { type: isRent ? 'rent' : 'buy', from: '自售' });
  const cell = {
    isRent,
    isPre,
    merging: filter.merage,
    selection: selected.selection,
    onSelect: selected.tap,
    onCount: selected.setCount,
    onOpen,
    onSubsidy: () => explainSubsidy(page),
    onMemo: memos.edit,
  };
  const renderRow = (row: OwnListing) =>
    isLarge ? <OwnListingCell row={row} {...cell} /> : <SmallOwnListingCell row={row} {...cell} />;
  const isFiltered = filter.goodsFilter.isOn || !!filter.searchContent || (isPre && !isRent && filter.tradeStatus > 1);

  return (
    <>
      <PagedList
        list={list}
        idOf={idOfListing}
        columns={isLarge ? 2 : 3}
        typeOf={() => (isLarge ? 'large' : 'small')}
        hasFields={filter.merage}
        header={
          <TotalsLine
            text={
              !list.rows.length || !sum
                ? ''
                : 'Count' in sum
                  ? t('sale_price_sale_show', { count: sum.Count, price: toMoney(sum.Price) })
                  : t('sale_price_rent_show', {
                      count: sum.TotalCount,
                      price: toMoney(sum.TotalDeposits),
                      rentPice: toMoney(sum.TotalPrice),
                    })
            }
          />
        }
        contentStyle={{ paddingHorizontal: gridGap / 2 }}
        loading={<StockSkeleton columns={isLarge ? 2 : 3} hasMemos />}
        empty={<NoListings filter={filter} isFiltered={isFiltered} />}
        renderRow={renderRow}
      />
      {memos.dialog}
    </>
  );
}
