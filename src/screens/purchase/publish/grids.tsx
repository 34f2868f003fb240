import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsGridSkeleton, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { FadingText } from '@/components/text/FadingText';
import { NamedPrice } from '@/components/text/NamedPrice';
import { findItemTypes, type MarketListQuery, type SKUInfo } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';
import { compareMoney, knownPrice } from '@/core/helpers/money';
import { useLanguage, useTexts } from '@/core/i18n/texts';
import { type OpenPage, usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { itemIdOf } from '@/trade/listings/item';
import { checkPublishing } from '../api';
import type { Conditions } from '@/core/net/pagedQuery';
import { ToastUtil } from '@/core/ToastUtil';

interface GridProps {
  query: Conditions<MarketListQuery>;
  /** Resets the filter; `undefined` while it is off. */
  onClear: (() => void) | undefined;
}

/** The item type's id, exactly as the server sent it. In these lists, `Id` may be the id of the row. */
const typeOf = (item: SKUInfo) => item.GoodsNum || itemIdOf(item);
const idOf = (item: SKUInfo) => String(typeOf(item));

const useItems = (query: Conditions<MarketListQuery>, pageSize?: number) =>
  usePagedList(findItemTypes, { ...query, IsPurchase: true }, { idOf, scope: query.GameId, pageSize });

/** The items that can be requested. */
export function PublishNormalPurchase({ query, onClear }: GridProps) {
  return <ItemGrid list={useItems(query)} onClear={onClear} />;
}

/** The page size for the cases, since many items come from the same few. */
const LARGE_PAGE = 200;
/** Loading stops after this many items without a new case: whole item types, such as stickers, come from no case. */
const MOST_WITHOUT = 3 * LARGE_PAGE;

/** The cases that the items come from, without duplicates. */
export function PublishCollectionPurchase({ query, onClear }: GridProps) {
  const list = useItems(query, LARGE_PAGE);
  const boxes = new Map<string, SKUInfo>();
  let sinceLatest = 0;
  for (const { BoxGoodsModel: box } of list.rows) {
    sinceLatest += 1;
    if (isEmpty(box) || boxes.has(idOf(box))) continue;
    boxes.set(idOf(box), box);
    sinceLatest = 0;
  }
  const rows = [...boxes.values()];
  const direction = query.SortType === 1 ? 1 : -1;
  if (query.Sort === 4) rows.sort((one, other) => compareMoney(one.ReferencePrice, other.ReferencePrice) * direction);
  const end = sinceLatest >= MOST_WITHOUT && { isEnd: true, loadMore: () => undefined };
  return <ItemGrid list={{ ...list, rows, ...end }} onClear={onClear} isOfCases />;
}

/** Opens the form, or the user's requests for the item if there are any. */
async function openPublishing(page: OpenPage, item: SKUInfo): Promise<void> {
  const PresettingGoodsId = typeOf(item);
  const skuInfo = { ...item, PresettingGoodsId };
  const info = await ToastUtil.showLoading(callApi(checkPublishing, { PresettingGoodsId }));
  if (info.IsJumpMiddlePage) page.push('/PublishedPurchaseList', { skuInfo, info });
  else page.push('/PublishAskBuyDetails', { skuInfo, type: '发布' });
}

interface ItemGridProps extends Pick<GridProps, 'onClear'> {
  list: PagedResult<SKUInfo>;
  isOfCases?: boolean;
}

function ItemGrid({ list, onClear, isOfCases = false }: ItemGridProps) {
  const page = usePage();
  const t = useTexts();
  const ask = useRowAction((_id, item: SKUInfo) => openPublishing(page, item));
  const renderRow = (item: SKUInfo) => (
    <ItemCell item={item} isCase={isOfCases} onPress={() => void ask.run(idOf(item), item)} />
  );
  return (
    <PagedList
      list={list}
      idOf={idOf}
      columns={2}
      contentStyle={{ paddingHorizontal: gridGap / 2 }}
      loading={
        <View style={{ paddingHorizontal: gridGap / 2, paddingTop: gridGap }}>
          <GoodsGridSkeleton />
        </View>
      }
      empty={t('nothing_fits')}
      onClear={onClear}
      renderRow={renderRow}
    />
  );
}

interface ItemCellProps {
  item: SKUInfo;
  isCase: boolean;
  onPress: () => void;
}

/** An item or a case. A tap on a case's name opens its content. */
function ItemCell({ item, isCase, onPress }: ItemCellProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const width = useCardWidth();
  const isEnglish = useLanguage() === 'en';
  const { isNarrow } = useScreen();
  // English names are twice as long.
  const name = isEnglish ? (
    <AppText size={13} numberOfLines={2} style={{ height: 36, lineHeight: 18 }}>
      {item.GoodsName}
    </AppText>
  ) : (
    <FadingText size={13} style={{ height: 18 }}>
      {item.GoodsName}
    </FadingText>
  );
  return (
    <View style={[styles.cell, { width, backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable label={item.GoodsName} hitSlop={0} onPress={onPress}>
        <GoodsPicOnGradientLayer
          width={width}
          goodsPic={item.GoodsImg}
          propertyList={item.Property}
          gameId={item.SteamGameId}
          rootStyle={{ borderRadius: 0 }}
        />
      </Touchable>
      <View style={styles.texts}>
        {isCase ? (
          <Touchable
            label={item.GoodsName}
            hitSlop={{ top: 10, bottom: 4 }}
            onPress={() =>
              page.push('/GoodsBoxDetail', { title: item.GoodsName, hashName: item.HashName, tradeType: 'buy' })
            }
          >
            {name}
          </Touchable>
        ) : (
          <Touchable hitSlop={0} onPress={onPress}>
            {name}
          </Touchable>
        )}
        <View style={isNarrow || isEnglish ? styles.lines : styles.foot}>
          <NamedPrice name={`${t('ask_reference')} `} amount={knownPrice(item.ReferencePrice)} size={16} />
          <Touchable
            hitSlop={{ top: 10, bottom: 12, left: 6, right: 10 }}
            onPress={() =>
              page.push('/SKUNew', { goodsInfo: { ...item, GoodsId: typeOf(item) }, type: 'buy', from: 'qg' })
            }
          >
            <AppText size="tiny" tone="theme" numberOfLines={1}>
              {t('sy_gotosku')}
            </AppText>
          </Touchable>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { marginHorizontal: gridGap / 2, marginTop: gridGap, borderRadius: corner.m, overflow: 'hidden' },
  texts: { paddingHorizontal: 10, paddingTop: space.s, paddingBottom: 10, gap: space.xs },
  lines: { gap: space.xs, alignItems: 'flex-start' },
  foot: {
    height: 24,
    gap: space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
