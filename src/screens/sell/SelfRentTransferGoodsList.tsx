import { gridGap } from '@/components/goods/GoodsCard';
import { PagedList } from '@/components/lists/PagedList';
import { useGame } from '@/core/account/selectedGame';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { takeListingsOff } from '@/trade/actions/offShelf';
import { pageWithFacts } from '@/trade/listings/facts';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { StockSkeleton } from '@/trade/stock/StockCell';
import { getSelfTransfers, getTransferTotals, type OwnTransfer } from './api';
import { leaseEnd } from './cellRules';
import { explainSubsidy } from './explainSubsidy';
import type { SellFilter } from './filterState';
import { conditionsOf, firstPage } from './lists';
import { OwnCell, SmallOwnCell } from './OwnCell';
import { LeaseLines } from './SellerRentOrderList';
import { TotalsLine } from './TotalsLine';
import { NoListings } from './NoListings';
import { useOffShelf } from './useOffShelf';
import { useSellSelection } from './useSellSelection';

/** The offer's number may be missing, so the asset id identifies it. */
const idOf = ({ AssetId }: OwnTransfer) => AssetId;
const itemsOf = ({ AssetId }: OwnTransfer) => [AssetId];

interface SelfRentTransferGoodsListProps {
  filter: SellFilter;
  isLarge: boolean;
  isShown: boolean;
}

/** Items that the user sells together with their running leases. */
export const SelfRentTransferGoodsList = (props: SelfRentTransferGoodsListProps) => (
  <NeedsSteamAccount type="出售">{() => <Transfers {...props} />}</NeedsSteamAccount>
);

function Transfers({ filter, isLarge, isShown }: SelfRentTransferGoodsListProps) {
  const page = usePage();
  const t = useTexts();
  const game = useGame();
  const conditions = conditionsOf(game, filter);
  const list = usePagedList(getSelfTransfers, conditions, {
    idOf,
    scope: game,
    enrich: pageWithFacts(game, 'row'),
  });
  const totals = useApiQuery(getTransferTotals, { ...conditions, ...firstPage }, { quiet: true, keep: true });
  const offShelf = useOffShelf(String, (nums: string[]) => takeListingsOff('transfers', nums));
  const selected = useSellSelection(list, {
    list: 4,
    isShown,
    total: list.rows.length,
    idOf,
    itemsOf,
    onOffShelf: (chosen) => {
      const nums = chosen.map(({ row }) => row.GoodsNum).filter(Boolean);
      if (nums.length) offShelf(nums);
      else ToastUtil.showText(t('not_off_shelf_tip'));
    },
    onEditPrice: (chosen) =>
      page.push('/ShelfRentTransferGoodsView', {
        data: chosen.map(({ row: { AssetId, GoodsNum } }) => ({ AssetId, GoodsNum })),
        isEdite: true,
      }),
  });

  const open = ({ RentOrderNum: orderId }: OwnTransfer) =>
    orderId ? page.push('/OrderRentDetail', { orderId, roleType: 2 }) : ToastUtil.showText(t('no_rent_order'));
  const renderRow = (row: OwnTransfer) => {
    const cell = {
      id: idOf(row),
      row,
      selection: selected.selection,
      onSelect: () => selected.tap(row),
      onOpen: () => open(row),
      hidden: row.Visible ? undefined : t('hidden_text'),
      label: `${row.GoodsName}, ¥${toMoney(row.SellPrice)}`,
    };
    if (!isLarge) return <SmallOwnCell {...cell} price={toMoney(row.SellPrice)} />;
    return (
      <OwnCell
        {...cell}
        picture={{
          showSubSidyIcon: row.IsShowSubSidy,
          clickSubsidyIcon: () => explainSubsidy(page),
          SupportSublet: row.SupportSublet,
        }}
        badge={
          row.sellDate
            ? { text: t('sale_on_sale_days', { count: row.sellDate }), isEnding: false, hasClock: !!row.RentExpire }
            : undefined
        }
      >
        <LeaseLines price={row.SellPrice} days={row.RentDay}>
          {`${t('rent_per_day', { price: toMoney(row.RentPrice) })}\n${t('lease_ends', {
            time: leaseEnd(row.RentExpire),
          })}`}
        </LeaseLines>
      </OwnCell>
    );
  };
  return (
    <PagedList
      list={list}
      idOf={idOf}
      columns={isLarge ? 2 : 3}
      typeOf={() => (isLarge ? 'large' : 'small')}
      header={
        <TotalsLine
          text={
            totals.data && list.rows.length
              ? t('transfer_totals', { count: list.total, price: toMoney(totals.data.TotalSellPrice) })
              : ''
          }
        />
      }
      contentStyle={{ paddingHorizontal: gridGap / 2 }}
      loading={<StockSkeleton columns={isLarge ? 2 : 3} hasMemos />}
      empty={<NoListings filter={filter} />}
      renderRow={renderRow}
    />
  );
}
