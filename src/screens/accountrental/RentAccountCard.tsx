import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsName, useNameHeight } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { rarityOf, Tile, TilePicture } from '@/components/goods/Tile';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { RowButton } from '@/trade/listings/parts';
import { accountTags, appliedTo, itemsOf } from './account';
import type { AccountItem, RentAccountListing } from './api';
import { AccountTags, Heat, HourPrice, TermsStrip } from './parts';
import { rentAccount } from './renting';

const ROWS = 4;
const SMALL = 2 * ROWS;
const GAP = 3;
const NAME_GAP = 6;

/** The sizes of the large picture and of the small ones beside it, which are in two columns. */
function useSizes() {
  const inner = useScreen().width - 2 * space.m - 2 * space.s;
  const large = Math.round(inner * 0.63);
  const small = Math.floor((inner - large - 2 * GAP) / 2);
  const largeHeight = Math.round(large * 0.75);
  const height = largeHeight + NAME_GAP + useNameHeight();
  return { large, largeHeight, small, height, smallHeight: (height - (ROWS - 1) * GAP) / ROWS };
}

/** A listed game account. Tapping a small picture swaps it with the large one. */
export function RentAccountCard({ item }: { item: RentAccountListing }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const sizes = useSizes();
  const items = itemsOf(item);
  // Stored with the account's id, since lists reuse their rows for other accounts.
  const [swapped, setSwapped] = useState({ id: item.KLVId, order: [] as number[] });
  const order = swapped.id === item.KLVId && swapped.order.length ? swapped.order : items.map((_, at) => at);
  const show = (place: number) =>
    setSwapped({
      id: item.KLVId,
      order: order.map((each, at) => (at === 0 ? order[place]! : at === place ? order[0]! : each)),
    });
  const large = items[order[0]!] ?? item;
  const { MinRentHours: minHours, Discount: offers, Hot, HourRentMoney } = item.KLVListInfo;
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      {/* Lies behind the card's other buttons instead of around them, so that screen readers find each one. */}
      <Touchable
        label={item.GoodName}
        hitSlop={0}
        onPress={() => page.push('/RentGoodsDetail', { goodsInfo: item })}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.pictures}>
        <Box style={[styles.still, { width: sizes.large }]}>
          <LargePicture item={large} width={sizes.large} height={sizes.largeHeight} />
        </Box>
        <View style={styles.grid}>
          {Array.from({ length: SMALL }, (_, at) => (
            <SmallPicture
              key={at}
              item={items[order[at + 1] ?? -1]}
              width={sizes.small}
              height={sizes.smallHeight}
              onPress={() => show(at + 1)}
            />
          ))}
        </View>
      </View>
      <Box style={styles.still}>
        <Box style={styles.facts}>
          <AccountTags tags={accountTags({ minHours, offers, deposit: item.BondMoney, namesDeposit: true }, t)} />
          <AppText size="small" tone="sub" numberOfLines={1} style={[tabularNums, { marginLeft: 'auto' }]}>
            {t('ra_account_value')} {RMB}
            {toMoney(item.TotalPrice)}
          </AppText>
        </Box>
        <TermsStrip account={item} />
      </Box>
      <View style={styles.foot}>
        <Box style={[styles.still, { flex: 1 }]}>
          <Heat hot={Hot} />
        </Box>
        <Box style={styles.still}>
          <HourPrice amount={HourRentMoney} />
        </Box>
        <RowButton
          key={item.KLVId}
          title={t('ra_rent_now')}
          height={34}
          onPress={() => rentAccount(page, item.KLVId)}
          style={{ minWidth: 72 }}
        />
      </View>
    </View>
  );
}

const Flag = ({ price }: { price: number }) => (
  <AppText size="tiny" colour={CommonWhite} numberOfLines={1} style={[tabularNums, styles.flag]}>
    {RMB}
    {toMoney(price)}
  </AppText>
);

function LargePicture({ item, width, height }: { item: AccountItem; width: number; height: number }) {
  return (
    <>
      <GoodsPicOnGradientLayer
        width={width}
        height={height}
        gameId={CS2}
        goodsPic={item.GoodImage}
        propertyList={item.Property}
        simplify
        wearAmount={item.PaintWear}
        stickers={appliedTo(item)}
        child={<Flag price={item.RefPrice} />}
      />
      <View style={{ height: NAME_GAP }} />
      <GoodsName bold>{item.GoodName}</GoodsName>
    </>
  );
}

interface SmallPictureProps {
  item: AccountItem | undefined;
  width: number;
  height: number;
  onPress: () => void;
}

function SmallPicture({ item, width, height, onPress }: SmallPictureProps) {
  const tile = (
    <Tile width={width} height={height} rarity={rarityOf(item?.Property)} style={!item && { opacity: 0.5 }}>
      <TilePicture address={item?.GoodImage} width={width} height={height} />
      {item && (
        <AppText
          size={9}
          colour={CommonWhite}
          align="center"
          numberOfLines={1}
          style={[tabularNums, styles.smallPrice]}
        >
          {RMB}
          {toMoney(item.RefPrice, item.RefPrice < 1000 ? 2 : 0)}
        </AppText>
      )}
    </Tile>
  );
  // An empty cell also catches taps, so that they don't open the account.
  return item ? (
    <Touchable label={item.GoodName} hitSlop={0} onPress={onPress}>
      {tile}
    </Touchable>
  ) : (
    <View>{tile}</View>
  );
}

/** Placeholders while the first page of accounts loads. */
export function AccountSkeletons() {
  const colours = useColours();
  const sizes = useSizes();
  return (
    <Skeleton style={{ paddingTop: space.s }}>
      {[0, 1, 2].map((at) => (
        <View key={at} style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          <View style={styles.pictures}>
            <Bone width={sizes.large} height={sizes.height} />
            <View style={styles.grid}>
              {Array.from({ length: SMALL }, (_, cell) => (
                <Bone key={cell} width={sizes.small} height={sizes.smallHeight} />
              ))}
            </View>
          </View>
          <Bone width="60%" height={17} style={{ marginVertical: space.s }} />
          <Bone width="100%" height={44} />
          <View style={[styles.foot, { justifyContent: 'space-between' }]}>
            <Bone width={70} />
            <Bone width={150} height={34} />
          </View>
        </View>
      ))}
    </Skeleton>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: space.m, marginBottom: space.s, padding: space.s, borderRadius: corner.l },
  still: { pointerEvents: 'none' },
  pictures: { flexDirection: 'row', gap: GAP, pointerEvents: 'box-none' },
  grid: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: GAP, alignContent: 'flex-start' },
  facts: {
    minHeight: 33,
    paddingVertical: space.s,
    gap: space.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
  },
  foot: { marginTop: space.s, gap: space.s, flexDirection: 'row', alignItems: 'center', pointerEvents: 'box-none' },
  flag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 5,
    lineHeight: 16,
    borderBottomLeftRadius: corner.s,
    backgroundColor: 'rgba(28, 31, 43, 0.76)',
  },
  smallPrice: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    lineHeight: 12,
    backgroundColor: 'rgba(28, 31, 43, 0.6)',
  },
});
