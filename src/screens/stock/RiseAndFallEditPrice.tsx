import { use, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TickRow } from '@/components/forms/TickRow';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { BottomBar } from '@/components/layout/BottomBar';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import type { StockOwner } from '@/core/api/stock';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ThisForm } from '@/core/navigation/sending';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { ToastUtil } from '@/core/ToastUtil';
import { tabularNums } from '@/core/theme/design';
import { openStockPager } from '@/trade/stock/openStockPager';
import { readRow } from '@/trade/stock/rules';
import { queryMissingBasePrices, saveBasePrices, type GainItem } from './api';
import { priceNow } from './basePrices';
import { EditPriceRow } from './EditPriceRow';
import { usePriceDrafts } from './usePriceDrafts';

/** The accounts whose cost prices are edited. */
export type RiseAndFallEditParams = StockOwner;

const idOf = ({ AssetId }: GainItem) => AssetId;

/** The items without a cost price, in a list where many can be typed at once. */
export default function RiseAndFallEditPrice() {
  const owner = useParams('/RiseAndFallEditPrice');
  const t = useTexts();
  const page = usePage();
  const [merging, setMerging] = useState(false);
  const drafts = usePriceDrafts();
  const list = usePagedList(
    queryMissingBasePrices,
    { ...owner, ShowType: merging ? 1 : 0 },
    {
      idOf,
      pageSize: Infinity,
      paging: () => ({}),
      scope: JSON.stringify(owner),
      rowsOf: (response) => response?.ResultList,
      enrich: async (response) => ({ ...response, ResultList: response.ResultList?.map(readRow) ?? null }),
      totalOf: (response) => response?.ResultList?.length,
    },
  );
  const { rows } = list;
  const hasRows = rows.length > 0;
  // Once the list had identical items, the switch to merge them stays.
  const [canMerge, setCanMerge] = useState(false);
  if (!canMerge && new Set(rows.map(({ HashName }) => HashName)).size < rows.length) setCanMerge(true);

  const form = use(ThisForm);
  const save = useAction(async () => {
    // Saves the price of each single item, since identical items may have different ones.
    const prices = rows
      .flatMap(({ Items }) => Items)
      .map((item) => ({
        AssetId: item.AssetId,
        GameId: owner.SteamGameId,
        BasePrice: drafts.get({ Items: [item] }),
      }))
      .filter(({ BasePrice }) => BasePrice);
    if (!prices.length) return ToastUtil.showText(t('kc_cost_price_input'));
    await callApi(saveBasePrices, prices);
    ToastUtil.showText(t('edit_base_price_success'));
    page.close();
  });

  const fill = async () => {
    const title = t('auto_input');
    const message = t(drafts.areFilled() ? 'auto_input_replaces' : 'auto_input_tip');
    if (await page.ask({ title, message, sure: title }))
      drafts.fill(rows.map((row) => [row, priceNow(row)] as const).filter(([, price]) => price));
  };
  useHeader({ right: hasRows && <HeaderLink title={t('auto_input')} onPress={() => form.isSent() || void fill()} /> });

  const open = (row: GainItem) => openStockPager({ rows }, row);
  const renderRow = (item: GainItem) => <EditPriceRow key={idOf(item)} item={item} drafts={drafts} onOpen={open} />;
  return (
    <View style={{ flex: 1 }}>
      <PagedList
        list={list}
        idOf={idOf}
        hasFields
        loading={<GoodsRowsSkeleton rows={5} pictureWidth={105} pictureHeight={70} rowHeight={202} above={22} />}
        empty={t('all_have_base_price')}
        renderRow={renderRow}
      />
      {/* The switch stays if the merged rows fail to load, so that merging can be turned off. */}
      {(hasRows || merging) && (
        <BottomBar>
          {hasRows && (
            <AppText size={13} tone="sub" numberOfLines={1} style={[tabularNums, { flexShrink: 1 }]}>
              {`${t('sy_shangpin')} ${list.first?.TotalCount ?? rows.length}`}
            </AppText>
          )}
          {canMerge && <TickRow label={t('kc_merge')} isOn={merging} onChange={setMerging} />}
          <View style={{ flex: 1 }} />
          <Button
            title={t('sure')}
            height={40}
            isBusy={save.isBusy}
            isDisabled={!hasRows}
            onPress={() => void save.run()}
            style={{ minWidth: 120 }}
          />
        </BottomBar>
      )}
    </View>
  );
}
