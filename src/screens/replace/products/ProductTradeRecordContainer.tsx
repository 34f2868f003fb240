import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { WearAmount } from '@/components/goods/Wear';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { usePage } from '@/core/navigation/page';
import { usePagedList } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { useBarNotice } from '@/trade/selection/useBar';
import { getProductRecords, RecordType, type ProductTradeRecordInfo } from './api';
import { SearchedTabs } from './SearchedTabs';

const records = {
  idOf: ({ ResultId }: ProductTradeRecordInfo) => ResultId,
  paging: (pageIndex: number, pageSize: number) => ({ pageIndex, pageSize }),
};

/** The sale or withdrawal of a product. */
function ProductTradeRecordItem({ item }: { item: ProductTradeRecordInfo }) {
  const page = usePage();
  const colours = useColours();
  return (
    <Touchable
      label={`${item.Name}, ${item.ResultState}`}
      hitSlop={0}
      onPress={() => page.push('/ProductTradeDetails', { resultId: item.ResultId })}
      style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}
    >
      <View style={styles.line}>
        <AppText size="small" tone="light" style={tabularNums}>
          {item.RecordTime}
        </AppText>
        <AppText size={13} tone="price" numberOfLines={1} style={{ flexShrink: 1 }}>
          {item.ResultState}
        </AppText>
      </View>
      <View style={styles.item}>
        <CommonSKUImg width={88} height={66} propertyList={item.Property ?? []} goodsPic={item.Img} />
        <AppText numberOfLines={2} style={{ flex: 1, lineHeight: 19 }}>
          {item.Name}
        </AppText>
        <Price amount={item.ResultPrice} size={16} tone="main" />
      </View>
      {(item.WearValue ?? 0) > 0 && <WearAmount wearAmount={item.WearValue} />}
    </Touchable>
  );
}

const renderRow = (item: ProductTradeRecordInfo) => <ProductTradeRecordItem item={item} />;

function ProductTradeRecordListView({ recordType, inputText }: { recordType: RecordType; inputText: string }) {
  const list = usePagedList(getProductRecords, { RecordType: recordType, SearchKey: inputText }, records);
  return (
    <PagedList
      list={list}
      idOf={records.idOf}
      renderRow={renderRow}
      loading={<GoodsRowsSkeleton rowHeight={150} />}
      contentStyle={{ paddingHorizontal: 15, paddingTop: space.s }}
    />
  );
}

/** Products that were sold, or withdrawn to Steam. */
export function ProductTradeRecordContainer({ isInFront }: { isInFront: boolean }) {
  const [text, setText] = useState('');
  // Hides the bar, since nothing can be selected here.
  useBarNotice('ProductSelectBottomChangeNoti', isInFront ? {} : undefined);
  return (
    <SearchedTabs
      scope="云汰换产物出售记录"
      text={text}
      onSearch={setText}
      tabs={['os_order_success', 'product_recycle_suceess']}
      page={(index) => (
        <ProductTradeRecordListView recordType={index ? RecordType.withdrawn : RecordType.sold} inputText={text} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: space.m, padding: space.m, gap: space.s, borderRadius: corner.m },
  line: { gap: space.m, flexDirection: 'row', justifyContent: 'space-between' },
  item: { gap: space.m, flexDirection: 'row' },
});
