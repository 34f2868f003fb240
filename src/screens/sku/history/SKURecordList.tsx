import { useState } from 'react';
import { View } from 'react-native';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { noId } from '@/core/net/pagedQuery';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { useOwner } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { getTradeRecords, type TradeRecord } from '../api';
import { useItemList } from '../list/useItemList';
import { hasRent } from '../tabs';
import type { Item } from '../useItem';
import { KindTabs, type Kind } from './KindTabs';

const COUNT = 10;

/** The latest sales or rentals of an item. Needs a login. */
export function SKURecordList({ item }: { item: Item }) {
  const { item: record, id, game } = item;
  const colours = useColours();
  const t = useTexts();
  const isSignedIn = !!useOwner();
  const [chosen, setKind] = useState<Kind>('sale');
  const isRented = game === CS2 && hasRent(record);
  const kind = isRented ? chosen : 'sale';
  const isRent = kind === 'rent';
  const { shown } = useItemList(
    item,
    isSignedIn,
    getTradeRecords,
    { goodsId: item.goodsId, recordType: isRent ? 2 : 1, count: COUNT },
    {
      idOf: noId,
      // The server sends all records at once.
      pageSize: Infinity,
      paging: () => ({}),
      rowsOf: (records: TradeRecord[]) => records,
      empty: [],
      scope: `${id} ${kind}`,
    },
  );

  const renderRow = ({ GoodsIcon, Price: amount, TradeType, RentType, Time }: TradeRecord) => (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      <View
        style={{
          paddingHorizontal: 15,
          paddingVertical: 10,
          gap: space.m,
          flexDirection: 'row',
          alignItems: 'center',
        }}
      >
        <GoodsPicOnGradientLayer width={88} height={63} goodsPic={GoodsIcon} gameId={game} />
        <View style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 5 }}>
          <AppText size="small" tone="light">
            {t(isRent ? 'os_rent_price' : 'sy_market_sellprice')}
          </AppText>
          <Price amount={amount} size={17} unit={isRent ? t('sale_day') : undefined} />
        </View>
        <View style={{ alignItems: 'flex-end', gap: space.s }}>
          <AppText size="small">{isRent ? RentType : TradeType}</AppText>
          {!!Time && (
            <AppText size="small" tone="light" style={tabularNums}>
              {Time.split(' ')[0]!.replace(/-/g, '.')}
            </AppText>
          )}
        </View>
      </View>
      <CommonSeparator />
    </View>
  );
  return (
    <PagedList
      list={shown}
      idOf={noId}
      header={
        <View style={{ paddingHorizontal: 15, backgroundColor: colours.ItemBackGroundColor }}>
          <KindTabs
            titles={{ sale: t('mine_sell_list'), ...(isRented && { rent: t('mine_chuzu_list') }) }}
            kind={kind}
            onChange={(next) => (next === kind ? void shown.refresh() : setKind(next))}
          />
        </View>
      }
      loading={
        <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
          <GoodsRowsSkeleton rows={5} pictureHeight={63} rowHeight={84} />
        </View>
      }
      onLogin={() => Router.login()}
      renderRow={renderRow}
    />
  );
}
