import { View } from 'react-native';
import Truck from 'lucide-react-native/icons/truck';
import { Avatar } from '@/components/images/Avatar';
import { Mark } from '@/components/goods/Mark';
import { TryAgain } from '@/components/states/Delay';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { getSeller } from '@/core/api/sellers';
import { ShowsDelay } from '@/core/net/delays';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { tabularNums, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { deliveryMinutes, deliveryRate } from '@/trade/listings/delivery';
import { isPreSale, sellerOf } from '@/trade/listings/listing';
import { marksOf } from '@/trade/listings/marks';
import { Marks } from '@/trade/listings/parts';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import { Card } from './parts';
import type { Goods } from './useGoods';

const HEIGHT = 152;

/** The placeholder, as high as the card, so that nothing below it moves. */
const Waiting = () => (
  <Card style={{ height: HEIGHT }}>
    <ShowsDelay value={false}>
      <Skeleton>
        <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
          <Bone width={36} height={36} style={{ borderRadius: 18 }} />
          <Bone width={96} />
        </View>
        <Bone height={48} style={{ marginTop: space.xl }} />
      </Skeleton>
    </ShowsDelay>
  </Card>
);

/** The seller, with their promises and their deliveries of the last week. */
export function SellerCard({ goods }: { goods: Goods }) {
  const { listing, facts, side, isTransfer } = goods;
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const marks = useMarkTaps();
  // The listing's response may lack the seller, who is then taken from the list that opened the page.
  const { id, name, avatar } = sellerOf({ ...goods.params.goodsInfo, ...listing });
  const { data: seller, isLoading } = useApiQuery(getSeller, { UserID: id }, { when: !!id, quiet: true });
  const isShown = isTransfer || !!(listing.IsShopOnline && (listing.IsSecret || listing.IsVisible));
  if (isLoading || (goods.isListing && !goods.isLoaded && !goods.failure)) return <Waiting />;
  if (!id || !isShown) return null;

  const kinds = marksOf(
    { ...listing, GameId: goods.game, IsFirst: seller?.IsFirst ?? listing.IsFirst },
    { side, hasBond: isPreSale(listing) || (facts.CDTimeSec ?? 0) > 0 },
  );
  const withUnit = (figure: string | undefined, unit: string, raw: unknown) =>
    figure ? `${figure}${unit}` : raw === '暂无' ? t('zanwu') : '-';
  const lately =
    seller &&
    ([
      [withUnit(deliveryRate(seller.AvgFahuoRate), '%', seller.AvgFahuoRate), 'fahuochenggong'],
      [withUnit(deliveryMinutes(seller.AvgFaHuoTime), t('sy_minute'), seller.AvgFaHuoTime), 'fahuoshijian'],
      [String(seller.NotSendGoodsCount ?? '-'), 'weifahuocishu'],
    ] as const);
  const sellerName = name || seller?.UserName || '';
  const explain = (text: 'delivery_explained' | 'sublet_first' | 'sublet_second') =>
    void page.tell({ message: t(text, { count: listing.SubletSellerFreeRentDay ?? 0 }), textAlign: 'left' });
  return (
    <Card style={{ minHeight: HEIGHT }}>
      <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
        <Touchable
          label={sellerName}
          onPress={() =>
            page.push('/SellerStoreContainer', {
              userInfo: seller ?? { UserID: id, UserName: name, Head: avatar },
            })
          }
          style={{ flexShrink: 1, gap: space.s, flexDirection: 'row', alignItems: 'center' }}
        >
          <Avatar address={seller?.Head || avatar} size={36} />
          <AppText bold numberOfLines={1} style={{ flexShrink: 1 }}>
            {sellerName}
          </AppText>
        </Touchable>
        <Marks listing={listing} kinds={kinds} onMark={marks.tap} />
        {listing.SupportSublet === 1 && (
          <Mark
            kind="sublet"
            onPress={() => explain((listing.SubletSellerFreeRentDay ?? 0) > 0 ? 'sublet_first' : 'sublet_second')}
          />
        )}
        <View style={{ flex: 1 }} />
        <Touchable
          onPress={() => explain('delivery_explained')}
          style={{ height: 24, gap: 4, flexDirection: 'row', alignItems: 'center' }}
        >
          <Truck size={14} color={colours.SubTitleColor} />
          <AppText size="small" tone="sub">
            {t('sy_sellerdelivery')}
          </AppText>
        </Touchable>
      </View>
      <AppText
        size="tiny"
        tone="light"
        align="center"
        style={{ marginTop: space.m, paddingTop: space.m, borderTopWidth: 0.5, borderColor: colours.separatorColor }}
      >
        {t('sy_last7day')}
      </AppText>
      <View style={{ marginTop: space.s, flexDirection: 'row' }}>
        {lately ? (
          lately.map(([value, label]) => (
            <View key={label} style={{ flex: 1, gap: 2, alignItems: 'center' }}>
              <AppText size="large" bold style={[tabularNums, { lineHeight: 22 }]}>
                {value}
              </AppText>
              <AppText size="small" tone="light" numberOfLines={1}>
                {t(label)}
              </AppText>
            </View>
          ))
        ) : (
          <TryAgain align="center" style={{ flex: 1, height: 40 }} />
        )}
      </View>
      {marks.told}
    </Card>
  );
}
