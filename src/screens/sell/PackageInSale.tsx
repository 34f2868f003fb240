import { CS2 } from '@/core/account/selectedGame';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { getSelfPackages } from '@/trade/packages/api';
import { PackageList } from '@/trade/packages/PackageList';
import { idOfPackage } from '@/trade/packages/usePackages';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { getPackageTotals } from './api';
import { useSellDataFilter } from './filterState';
import { TotalsLine } from './TotalsLine';

/** The packages that the user sells. */
export const PackageInSale = () => <NeedsSteamAccount type="出售">{() => <OwnPackages />}</NeedsSteamAccount>;

function OwnPackages() {
  const t = useTexts();
  const { packageFilter, searchContent } = useSellDataFilter();
  const { sort, sortType } = packageFilter.selection;
  const conditions = {
    GameId: CS2,
    ...packageFilter.fields,
    Sort: String(sort),
    SortType: String(sortType),
    GoodsName: searchContent,
  };
  const list = usePagedList(getSelfPackages, conditions, { idOf: idOfPackage });
  const totals = useApiQuery(getPackageTotals, conditions, { quiet: true, keep: true });

  const { data } = totals;
  return (
    <PackageList
      list={list}
      isFiltered={packageFilter.isOn || !!searchContent}
      onClear={packageFilter.clear}
      header={
        <TotalsLine
          text={
            data && list.rows.length
              ? t('package_sell_head_title', { count: data.GoodsCount, moeny: toMoney(data.TotalSellPrice) })
              : ''
          }
        />
      }
    />
  );
}
