import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonLoadingEmptyView, FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import type { RentAccountOrder } from '@/core/api/accountRentals';
import { getComplaintTypes, type RentComplaintCategory } from './api';
import { OrderRentAccountGoodsView } from './OrderRentAccountGoodsView';
import { tagsOfOrder } from './rentals';

export interface RentComplaintParams {
  orderId: string;
  goodsInfo: RentAccountOrder;
}

/** Lists the reasons for a complaint about a rented account, by category. */
export default function OrderRentAccountComplaint() {
  const { orderId, goodsInfo } = useParams('/OrderRentAccountComplaint');
  const t = useTexts();
  const { insets } = useScreen();
  const { data, failure } = useApiQuery(getComplaintTypes, { orderId });
  const categories = data?.ComplaintTypes ?? [];
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom: insets.bottom + space.xl }]}>
      <OrderRentAccountGoodsView isCard data={goodsInfo} tags={tagsOfOrder(goodsInfo, t)} />
      {categories.map((category) => (
        <Category key={category.name} category={category} />
      ))}
      {!data && (failure ? <FailedView failure={failure} /> : <PageLoading padding={0} />)}
      {data && !categories.length && <CommonLoadingEmptyView />}
    </ScrollView>
  );
}

function Category({ category }: { category: RentComplaintCategory }) {
  const page = usePage();
  const { orderId, goodsInfo } = useParams('/OrderRentAccountComplaint');
  const colours = useColours();
  const { name: mainName, CategoryDesc, IsPersonalReason: isPersonalReason = false, list } = category;
  return (
    <View style={[styles.category, { backgroundColor: colours.ItemBackGroundColor }]}>
      <AppText size="large" bold accessibilityRole="header">
        {mainName}
      </AppText>
      {!!CategoryDesc && (
        <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
          {CategoryDesc}
        </AppText>
      )}
      <View style={styles.reasons}>
        {list?.map(({ id, name }) => (
          <Touchable
            key={id}
            hitSlop={4}
            onPress={() =>
              page.push('/OrderRentAccountComplaintSec', { orderId, goodsInfo, mainName, id, name, isPersonalReason })
            }
            style={[styles.reason, { backgroundColor: colours.TagBackGroundColor }]}
          >
            <AppText size={13} numberOfLines={1}>
              {name}
            </AppText>
          </Touchable>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: space.m, gap: space.m },
  category: { padding: space.m, gap: space.s, borderRadius: corner.l },
  reasons: { marginTop: space.xs, gap: space.s, flexDirection: 'row', flexWrap: 'wrap' },
  reason: {
    height: 34,
    maxWidth: '100%',
    paddingHorizontal: space.m,
    borderRadius: corner.full,
    justifyContent: 'center',
  },
});
