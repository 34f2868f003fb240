import { View } from 'react-native';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { findPurchaseRequests, stopPurchase, type PurchaseRequestRecord } from '@/core/api/purchases';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { ToastUtil } from '@/core/ToastUtil';
import { space } from '@/core/theme/design';
import { useEvent } from '@/core/events';
import { useOwner } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import type { PropertyFilterSection } from '@/trade/propertyFilter/params';
import { FilterBar } from '../list/FilterBar';
import type { Choice } from '../list/menus';
import { nothingShared } from '../list/query';
import { useItemList } from '../list/useItemList';
import type { RequestsFilter } from '../useFilters';
import type { Item } from '../useItem';
import { supplyOrEdit } from './actions';
import { RequestRow } from './RequestRow';
import { conditionsOf, noRequestConditions, requestMenus, requestQuery } from './rules';

interface SKUQGListProps extends RequestsFilter {
  item: Item;
}

const idOf = ({ Id }: PurchaseRequestRecord) => Id;

/** The open purchase requests for an item. Sellers can supply them from their inventory. */
export function SKUQGList({ item, conditions: own, common, onChange }: SKUQGListProps) {
  const page = usePage();
  const { item: record, game, groups } = item;
  const colours = useColours();
  const t = useTexts();
  const user = useOwner();

  const { query, isOn } = requestQuery(own, common);
  // Guests can choose a filter, but see the result only after a login.
  const mayAsk = !!user || !(isOn || own.isAnyWear);
  const HashName = record.HashName ?? '';
  const { list, shown } = useItemList(
    item,
    mayAsk,
    findPurchaseRequests,
    { GameId: game, HashName, ...query },
    { idOf, forGuests: true, when: !!HashName },
  );
  useEvent('RemoveQGGoods', ({ id: gone }) => list.edit(gone, null));
  useEvent('EditAskBuy', (edited) => list.edit(edited.Id, edited));

  const stop = useRowAction(async (Id) => {
    const isSure = await page.ask({
      title: t('ask_stop'),
      message: t('ask_stop_tip', { name: record.GoodsName ?? '' }),
      textAlign: 'left',
      custom: (
        <AppText size="small" tone="danger" style={{ marginTop: space.m, marginHorizontal: space.xl }}>
          {t('ask_stop_note')}
        </AppText>
      ),
    });
    if (!isSure) return;
    await ToastUtil.showLoading(callApi(stopPurchase, { Id }));
    list.edit(Id, null);
  });

  const openFilter = (position?: PropertyFilterSection) =>
    page.push('/PropertyFilterModal', {
      business: 'SKUQGList',
      item: { SteamGameId: game, TypeKey: record.TypeKey ?? '', Property: record.Property ?? [] },
      position,
      conditions: conditionsOf(own, common),
      onSureRestClick: ({ startFade, endFade, startWear, endWear, style }: PropertyFilterConditions) =>
        onChange({ startFade, endFade, isAnyWear: false }, { startWear, endWear, style }),
      ...groups,
    });
  const choose = ({ conditions: chosen = {}, opens, isAnyWear }: Choice) => {
    if (opens) return openFilter(opens);
    const { startFade, endFade = '', ...shared } = chosen;
    if (startFade !== undefined) return onChange({ startFade, endFade });
    return onChange('style' in shared ? {} : { isAnyWear: !!isAnyWear }, shared);
  };

  const hasBar = groups.wearGroup.length > 0 || groups.styleGroup.length > 0 || groups.supportFade;
  const renderRow = (request: PurchaseRequestRecord) => (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      <RequestRow
        request={request}
        gameId={game}
        onSupply={(wanted) => supplyOrEdit(page, wanted, record)}
        onStop={(own) => void stop.run(own.Id)}
      />
      <CommonSeparator />
    </View>
  );
  return (
    <PagedList
      list={shown}
      idOf={idOf}
      header={
        hasBar ? (
          <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
            <FilterBar
              menus={requestMenus(groups, own, common, t)}
              onChoose={choose}
              filter={{ isOn, onPress: () => openFilter() }}
            />
          </View>
        ) : null
      }
      loading={
        <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
          <GoodsRowsSkeleton rows={5} pictureWidth={96} pictureHeight={70} rowHeight={95} />
        </View>
      }
      onClear={isOn || own.isAnyWear ? () => onChange(noRequestConditions, nothingShared) : undefined}
      onLogin={() => Router.login()}
      renderRow={renderRow}
    />
  );
}
