import { useRef, useState } from 'react';
import { View } from 'react-native';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { GoodsGridSkeleton, GoodsRowsSkeleton, gridGap } from '@/components/goods/GoodsCard';
import { PagedList, type PagedListHandle } from '@/components/lists/PagedList';
import { CS2 } from '@/core/account/selectedGame';
import { findRentListings, findSaleListings, findTransferListings, type GoodsListing } from '@/core/api/market';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useEvent } from '@/core/events';
import { useOwner } from '@/core/login/session';
import { latestReload, reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { isKnownToSteam, pageWithFacts } from '@/trade/listings/facts';
import { openGoodsPager } from '@/trade/listings/goodsPager';
import { NoticeStrip } from '@/trade/listings/NoticeStrip';
import { RentGoodsCell } from '@/trade/listings/RentGoodsCell';
import { SKURentGridCell } from '@/trade/listings/SKURentGridCell';
import { SKUSellGridItem } from '@/trade/listings/SKUSellGridItem';
import { SKUSellListItem } from '@/trade/listings/SKUSellListItem';
import { SKUTransferListItem } from '@/trade/listings/SKUTransferListItem';
import { useListingChanges } from '@/trade/listings/useListingChanges';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import { noConditions, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import type { PropertyFilterSection } from '@/trade/propertyFilter/params';
import type { ListFilter } from '../useFilters';
import type { Item } from '../useItem';
import { FilterBar } from './FilterBar';
import { menusOf, type Choice } from './menus';
import { queryOf, sharedOf } from './query';
import type { ListSettings } from './settings';
import { isCoolDownSort } from './sorts';
import { SKUCarousel } from './SKUCarousel';
import { useItemList } from './useItemList';
import { useOffers, useShownOffers } from './useOffers';

interface ListingTabProps extends ListFilter {
  settings: ListSettings;
  item: Item;
  /** The view that the user had selected last when the page was opened. */
  firstMode: 'listing' | 'grid';
}

const listCells = { sale: SKUSellListItem, rent: RentGoodsCell, transfer: SKUTransferListItem } as const;

/** A tab with an item's listings: on sale, in pre-sale, for rent or as a rent transfer. */
export function ListingTab({ settings, item, state, common, isAsBegun, firstMode, onChange }: ListingTabProps) {
  const { item: record, game, groups } = item;
  const { kind } = settings;
  const isLease = kind === 'transfer';
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const user = useOwner();
  const rows = useRef<PagedListHandle>(null);
  const marks = useMarkTaps();
  const [mode, setMode] = useState(isLease ? 'listing' : firstMode);
  const [isNoticeClosed, setNoticeClosed] = useState(false);
  const isGrid = mode === 'grid';

  // Guests can choose a sort and filter, but see the result only after a login.
  const mayAsk = !!user || isAsBegun;
  const { query, isOn } = queryOf(item.goodsId, state, common, settings);
  const hasOffers = settings.hasOffers && game === CS2;
  const offers = useOffers(item, query, hasOffers && mayAsk);
  const { list, isAsked, shown } = useItemList(item, mayAsk, settings.call, query, {
    // The listing's number changes with its price.
    idOf: (row) => row.StockId || row.GoodsNum,
    forGuests: true,
    enrich: async (page, signal) => {
      const whole = await pageWithFacts(game)(page, signal);
      await offers.loaded();
      // Steam may know none of the leased items, since they are in their renters' inventories. Then all rows stay.
      return isLease && !whole.PageResult.some(isKnownToSteam) ? page : whole;
    },
  });
  const above = useShownOffers(offers, list);

  const loadAgain = () => {
    reload([findSaleListings, findRentListings, findTransferListings]);
    void latestReload().then(above.reset);
  };
  useListingChanges(list, kind, loadAgain);
  useEvent('RefreshSKUSellList', () => void (kind !== 'rent' && loadAgain()));
  useEvent('RefreshSKURentList', () => void (kind === 'rent' && loadAgain()));
  useEvent('ResellSuccessNoti', () => void (settings.hasCoolDown && loadAgain()));

  const conditions = { ...state.conditions, ...common };
  // Resetting the filter also resets the sort by cool-down, which shares a button with the filter by days.
  const filterBy = (next: PropertyFilterConditions) =>
    onChange(
      { conditions: next, ...(next === noConditions && isCoolDownSort(state.sorting) && { sorting: undefined }) },
      sharedOf(next),
    );
  const openFilter = (position?: PropertyFilterSection) =>
    page.push('/PropertyFilterModal', {
      business: settings.business,
      item: { ...record, SteamGameId: game, TypeKey: record.TypeKey ?? '', Property: record.Property ?? [] },
      position,
      conditions,
      onSureRestClick: filterBy,
      ...groups,
    });
  const choose = ({ sorting, conditions: chosen, opens }: Choice) => {
    if (opens) openFilter(opens);
    else if (sorting) onChange({ sorting: sorting.by });
    else if (chosen) filterBy({ ...conditions, ...chosen });
  };
  const refresh = async () => {
    await Promise.all([shown.refresh(), offers.refresh()]);
    above.reset();
  };
  const switchMode = () => {
    const next = isGrid ? 'listing' : 'grid';
    rows.current?.scrollToTop(false);
    setMode(next);
    stored.set('SKUListMode', next);
  };

  const hasRows = isAsked && !item.isTurning;

  const open = (row: GoodsListing) =>
    openGoodsPager(list, row, {
      type: kind === 'rent' ? 'rent' : 'buy',
      from: settings.from,
      prompt: record.PromptContent,
      jumpLink: record.JumpLink,
    });
  const cell = {
    colorsGroup: groups.colorsGroup,
    onTapItem: open,
    onTapBtn: (row: GoodsListing) => settings.act(page, row, record),
    onMark: marks.tap,
  };
  const GridCell = kind === 'rent' ? SKURentGridCell : SKUSellGridItem;
  const ListCell = listCells[kind];
  const renderRow = (row: GoodsListing, index: number) =>
    isGrid ? (
      <GridCell item={row} index={index} {...cell} />
    ) : (
      <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
        <ListCell item={row} {...cell} />
        <CommonSeparator />
      </View>
    );

  return (
    <>
      <PagedList
        ref={rows}
        list={{ ...shown, refresh }}
        idOf={(row) => row.StockId || row.GoodsNum}
        columns={isGrid ? 2 : 1}
        typeOf={() => mode}
        header={
          <View style={isGrid ? undefined : { backgroundColor: colours.ItemBackGroundColor }}>
            {!!record.PromptContent && !isNoticeClosed && (
              <NoticeStrip
                prompt={record.PromptContent}
                jumpLink={record.JumpLink}
                onClose={() => setNoticeClosed(true)}
              />
            )}
            <FilterBar
              menus={menusOf(groups, conditions, state.sorting, settings, t)}
              onChoose={choose}
              fast={isLease ? undefined : { isOn: state.isFast, onPress: () => onChange({ isFast: !state.isFast }) }}
              mode={isLease ? undefined : { isGrid, onPress: switchMode }}
              // The button is always shown while a filter from the market is on, so that it can be reset.
              filter={isOn || settings.hasFilter(record) ? { isOn, onPress: () => openFilter() } : undefined}
            />
            {hasOffers && hasRows && <SKUCarousel item={item} offers={above} onMark={marks.tap} />}
          </View>
        }
        loading={
          isGrid ? (
            <View style={{ padding: gridGap }}>
              <GoodsGridSkeleton rows={2} />
            </View>
          ) : (
            <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
              <GoodsRowsSkeleton rows={5} pictureWidth={96} pictureHeight={70} rowHeight={124} above={space.m} />
            </View>
          )
        }
        empty={state.isFast ? t('nothing_fits') : undefined}
        onClear={isOn ? () => filterBy(noConditions) : undefined}
        onLogin={() => Router.login()}
        renderRow={renderRow}
      />
      {marks.told}
    </>
  );
}
