import { StyleSheet } from 'react-native';
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { gridGap } from '@/components/goods/GoodsCard';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { isPositive, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { editPrices } from '@/trade/actions/prices';
import { pageWithFacts } from '@/trade/listings/facts';
import type { SelectionStore } from '@/trade/selection/useSelection';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { StockSkeleton } from '@/trade/stock/StockCell';
import { getRentOrderTotals, getSellerRentOrders, type SellerRentOrder } from './api';
import { isTransferable, leaseEnd, refusalOfOrder, rentTagOf } from './cellRules';
import { explainSubsidy } from './explainSubsidy';
import type { SellFilter } from './filterState';
import { conditionsOf, firstPage, sortOf } from './lists';
import { OwnCell } from './OwnCell';
import { TotalsLine } from './TotalsLine';
import { NoListings } from './NoListings';
import { useSellSelection } from './useSellSelection';

const idOf = ({ OrderId }: SellerRentOrder) => OrderId;
const itemsOf = ({ AssetId }: SellerRentOrder) => [AssetId];

interface SellerRentOrderListProps {
  filter: SellFilter;
  isShown: boolean;
}

/** The user's items that are rented out. */
export const SellerRentOrderList = (props: SellerRentOrderListProps) => (
  <NeedsSteamAccount type="出售">{() => <RentOrders {...props} />}</NeedsSteamAccount>
);

function RentOrders({ filter, isShown }: SellerRentOrderListProps) {
  const page = usePage();
  const t = useTexts();
  const game = useGame();
  const conditions = { ...conditionsOf(game, filter), ...sortOf(filter.priceSort, 7, { Sort: 0, SortType: 0 }) };
  const list = usePagedList(getSellerRentOrders, conditions, {
    idOf,
    scope: game,
    enrich: pageWithFacts(game, 'row'),
  });
  const totals = useApiQuery(getRentOrderTotals, { ...conditions, ...firstPage }, { quiet: true, keep: true });
  const selected = useSellSelection(list, {
    list: 7,
    isShown,
    total: list.rows.length,
    idOf,
    itemsOf,
    refusalOf: (row) => refusalOfOrder(row, t),
    // In this list, the bar's buttons edit the sublet terms and offer the lease for transfer.
    onOffShelf: (chosen) =>
      editPrices(
        page,
        chosen.map(({ row }) => row),
        t('os_for_sale_by_wner'),
      ),
    onEditPrice: (chosen) => {
      const rows = chosen.map(({ row }) => row).filter(isTransferable);
      if (!rows.length) return ToastUtil.showText(t('not_transfer_tip'));
      page.push('/ShelfRentTransferGoodsView', {
        data: rows.map(({ AssetId, OrderId, TransferGoodsNum: GoodsNum }) => ({ AssetId, OrderId, GoodsNum })),
        isEdite: false,
      });
    },
  });

  const renderRow = (row: SellerRentOrder) => (
    <RentOrderCell
      row={row}
      selection={selected.selection}
      onSelect={selected.tap}
      onSubsidy={() => explainSubsidy(page)}
    />
  );
  const { data } = totals;
  return (
    <PagedList
      list={list}
      idOf={idOf}
      columns={2}
      header={
        <TotalsLine
          text={
            data && list.rows.length
              ? t('rented_totals', {
                  count: list.total,
                  worth: toMoney(data.TotalRefPrice),
                  price: toMoney(data.TotalPrice),
                })
              : ''
          }
        />
      }
      contentStyle={{ paddingHorizontal: gridGap / 2 }}
      loading={<StockSkeleton columns={2} hasMemos />}
      empty={<NoListings filter={filter} />}
      renderRow={renderRow}
    />
  );
}

interface RentOrderCellProps {
  row: SellerRentOrder;
  selection: SelectionStore;
  onSelect: (row: SellerRentOrder) => void;
  onSubsidy: () => void;
}

function RentOrderCell({ row, selection, onSelect, onSubsidy }: RentOrderCellProps) {
  const page = usePage();
  const t = useTexts();
  const tag = rentTagOf(row);
  return (
    <OwnCell
      id={idOf(row)}
      row={row}
      hasWorth
      selection={selection}
      onSelect={() => onSelect(row)}
      onOpen={() => page.push('/OrderRentDetail', { orderId: row.OrderId, roleType: 2 })}
      label={`${row.GoodsName}, ¥${toMoney(row.Price)}${t('sale_day')}`}
      picture={{
        showSubSidyIcon: row.IsShowSubSidy,
        clickSubsidyIcon: onSubsidy,
        SupportSublet: row.SupportSublet,
        transactionProtection: row.ProgressStatus === 11,
        rentTag: tag && t(tag),
        child: (
          <>
            {isPositive(row.RefPrice) && (
              <Box style={styles.worth}>
                <AppText size={9} colour={CommonWhite} style={tabularNums}>
                  {`¥${row.RefPrice}`}
                </AppText>
              </Box>
            )}
            {!!row.TransferGoodsNum && (
              <Box style={[styles.transfer, Number(row.PaintWear) > 0 && { bottom: 25 }]}>
                <ArrowRightLeft size={11} strokeWidth={2.6} color={CommonWhite} />
              </Box>
            )}
          </>
        ),
      }}
    >
      <LeaseLines price={row.Price} unit={t('sale_day')} days={row.RentDay}>
        {t('lease_ends', { time: leaseEnd(row.RentExpire) })}
      </LeaseLines>
    </OwnCell>
  );
}

interface LeaseLinesProps {
  price: number | undefined;
  unit?: string;
  days: number | undefined;
  children: string;
}

/** The price of a lease, its length, and a line of small text. */
export function LeaseLines({ price, unit, days, children }: LeaseLinesProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <>
      <Box style={styles.price}>
        <Price amount={price} unit={unit} size={17} style={{ flexShrink: 1 }} />
        <Box style={styles.days}>
          <CalendarDays size={12} color={colours.SubTitleColor} />
          <AppText size="small" tone="sub" style={tabularNums}>
            {t('sale_days', { count: days ?? 0 })}
          </AppText>
        </Box>
      </Box>
      <AppText size={10} tone="sub" style={tabularNums}>
        {children}
      </AppText>
    </>
  );
}

const styles = StyleSheet.create({
  price: { height: 24, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.xs },
  days: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  worth: {
    position: 'absolute',
    top: 0,
    right: 0,
    height: 15,
    paddingHorizontal: 5,
    justifyContent: 'center',
    borderBottomLeftRadius: 6,
    backgroundColor: 'rgba(84, 89, 108, 0.92)',
  },
  transfer: {
    position: 'absolute',
    right: 3,
    bottom: 3,
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: '#5B78F0',
  },
});
