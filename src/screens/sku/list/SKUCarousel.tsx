import { useState } from 'react';
import { View } from 'react-native';
import { keepSwipe } from '@/components/layout/Framed';
import { gradient } from '@/components/layout/GradientView';
import { Pager } from '@/components/layout/Pager';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import type { GoodsListing } from '@/core/api/market';
import { useColours, useIsDark } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage, type OpenPage } from '@/core/navigation/page';
import { buyPreSale } from '@/trade/actions/buy';
import { takeOverLease } from '@/trade/actions/rent';
import { openGoodsPager } from '@/trade/listings/goodsPager';
import { numberOf } from '@/trade/listings/listing';
import { hasFacts, useRowPicture } from '@/trade/listings/parts';
import { SKUSellListItem } from '@/trade/listings/SKUSellListItem';
import type { MarkTap } from '@/trade/listings/useMarkTaps';
import type { Item } from '../useItem';
import { SKUPreSellList, SKUTransferList } from './settings';
import type { OfferKind, useShownOffers } from './useOffers';

interface CarouselProps {
  item: Item;
  offers: ReturnType<typeof useShownOffers>;
  onMark: MarkTap;
}

const kinds = {
  transfer: {
    title: 'offers_transfer',
    from: SKUTransferList.from,
    act: takeOverLease,
    tint: ['#E9F0FF', '#F5F8FF', '#222A40', '#1E2230'],
  },
  presale: {
    title: 'offers_presale',
    from: SKUPreSellList.from,
    act: (page: OpenPage, row: GoodsListing) => buyPreSale(page, row, 'SKU'),
    tint: ['#E6F6F4', '#F5FBFA', '#1D3130', '#1E2426'],
  },
} as const;

/** Whether the item's record announces offers, so that a skeleton is shown while they load. */
const areExpected = ({ PreSaleCount = 0, PreSaleBottomPrice = 0, BottomPrice = 0 }: Item['item']) =>
  PreSaleCount > 0 && (!BottomPrice || PreSaleBottomPrice <= BottomPrice);

function Expected({ hasDots }: { hasDots: boolean }) {
  const picture = useRowPicture();
  return (
    <Skeleton style={{ height: hasDots ? 184 : 172, paddingHorizontal: 15, paddingTop: 44 }}>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Bone {...picture} />
        <View style={{ flex: 1, gap: space.m, paddingTop: space.s }}>
          <Bone width="50%" height={18} />
          <Bone width="70%" />
        </View>
      </View>
    </Skeleton>
  );
}

const idOf = (row: GoodsListing): string => String(row.StockId || numberOf(row));

/** The offer that is currently shown. */
interface Place {
  kind?: OfferKind;
  id?: string;
  index: number;
  /** How often the offer has changed its index because others were sold. */
  moves: number;
}

/**
 * Leases for sale, and the same item in its cool-down: both are often cheaper than normal sales. Swiping shows the next
 * offer.
 */
export function SKUCarousel({ item, offers, onMark }: CarouselProps) {
  const page = usePage();
  const colours = useColours();
  const isDark = useIsDark();
  const t = useTexts();
  const [place, setPlace] = useState<Place>({ index: 0, moves: 0 });

  const { shown, isLoading } = offers;
  const there = Object.keys(shown) as OfferKind[];
  const kind = place.kind && there.includes(place.kind) ? place.kind : there[0];
  const list = kind && shown[kind];
  const rows = list?.rows.slice(0, 10) ?? [];
  if (!list) return areExpected(item.item) && isLoading ? <Expected hasDots={item.item.PreSaleCount! > 1} /> : null;
  const found = rows.findIndex((row) => idOf(row) === place.id);
  const index = found >= 0 ? found : Math.min(place.kind === kind ? place.index : 0, rows.length - 1);
  const front = rows[index];
  if (front && place.kind === kind && (idOf(front) !== place.id || index !== place.index))
    setPlace({ kind, id: idOf(front), index, moves: place.moves + (index === place.index ? 0 : 1) });
  // Both tabs get the height of the taller one, so that switching doesn't move the content below.
  const lists = Object.values(shown);
  const hasSecondLine = lists.some((each) => each.rows.some(hasFacts));
  const hasDots = lists.some((each) => each.rows.length > 1);
  const [from, to] = isDark ? kinds[kind].tint.slice(2) : kinds[kind].tint;

  return (
    <View
      onTouchStart={keepSwipe}
      style={[{ paddingVertical: space.m }, gradient(`linear-gradient(180deg, ${from}, ${to})`)]}
    >
      <View
        role={there.length > 1 ? 'tablist' : undefined}
        style={{
          height: 24,
          paddingHorizontal: 15,
          marginBottom: space.s,
          flexDirection: 'row',
          alignItems: 'center',
          gap: space.l,
        }}
      >
        {there.map((each) => (
          <Touchable
            key={each}
            role={there.length > 1 ? 'tab' : 'heading'}
            disabled={there.length < 2}
            accessibilityState={{ selected: each === kind }}
            onPress={() => setPlace({ kind: each, index: 0, moves: 0 })}
            style={{ height: 24, justifyContent: 'center' }}
          >
            <AppText size={13} bold={each === kind} tone={each === kind ? 'main' : 'light'}>
              {t(kinds[each].title)}
            </AppText>
          </Touchable>
        ))}
      </View>
      <View style={{ height: hasSecondLine ? 116 : 70 }}>
        <Pager
          // A new key mounts the pager at the right page, instead of scrolling there.
          key={`${kind} ${place.moves}`}
          canDrag
          index={index}
          onChange={(next) => setPlace({ ...place, kind, id: idOf(rows[next]!), index: next })}
          pages={rows.map((row) => () => (
            <SKUSellListItem
              item={row}
              offer={kind}
              colorsGroup={item.groups.colorsGroup}
              onTapItem={() => openGoodsPager({ ...list, isEnd: true }, row, { type: 'buy', from: kinds[kind].from })}
              onTapBtn={(listing: GoodsListing) => kinds[kind].act(page, listing)}
              onMark={onMark}
            />
          ))}
        />
      </View>
      {hasDots && (
        <View style={{ height: 4, marginTop: space.s, flexDirection: 'row', justifyContent: 'center', gap: 4 }}>
          {rows.length > 1 &&
            rows.map((row, at) => (
              <View
                key={numberOf(row)}
                style={{
                  width: at === index ? 12 : 4,
                  height: 4,
                  borderRadius: 2,
                  backgroundColor: at === index ? colours.ThemeColor : colours.SubLightGrayTitleColor,
                }}
              />
            ))}
        </View>
      )}
    </View>
  );
}
