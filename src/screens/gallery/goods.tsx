/*
 * Draws item pictures, cards, wear and placeholders, a section for each family of components.
 * Names and pictures come from useItemTypes and useAppliedStickers, while wear, chances and flags
 * are written in here to bring out particular looks. Until a query answers its list is empty: the
 * grids then hold no pictures, and Chances and Row draw nothing. Hooks run before such an early
 * exit, so their order is the same in each render.
 */
import { View } from 'react-native';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { GoodsCard, GoodsGridSkeleton, GoodsRowsSkeleton, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer, type GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsStickersView } from '@/components/goods/GoodsStickersView';
import { ItemRow } from '@/components/goods/ItemRow';
import { KeychainColorsView } from '@/components/goods/KeychainColorsView';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { GoodsWearAndStickersView, WearAmount, WearAmountSmall } from '@/components/goods/Wear';
import { NamedAvatar } from '@/components/images/NamedAvatar';
import { Price } from '@/components/text/Price';
import { space } from '@/core/theme/design';
import { Sample } from './Sample';
import { useAppliedStickers, useItemTypes } from './samples';
import type { Section } from './sections';
import { ChartLoading, PageLoading } from '@/components/states/placeholders';

/**
 * Shared by the picture grids below. Without "as const" the strings would widen to string, which a
 * View's style type does not accept.
 */
const wrap = { flexDirection: 'row', flexWrap: 'wrap', gap: gridGap } as const;

function Cards() {
  // The same width goes to the card and to the picture in it, so the two must be changed together.
  const width = useCardWidth();
  return (
    <View style={wrap}>
      {useItemTypes('', 8).map((type) => (
        <GoodsCard
          key={type.Id}
          width={width}
          name={type.GoodsName}
          picture={<GoodsPicOnGradientLayer width={width} goodsPic={type.GoodsImg} propertyList={type.Property} />}
          price={<Price amount={type.BottomPrice} size={18} />}
          note={`${type.SellingTotal}`}
        />
      ))}
    </View>
  );
}

/** An item's picture with each possible overlay. */
function Overlays() {
  const width = useCardWidth();
  // These stickers, a charm first and then up to four stickers, go into two of the looks below.
  const stickers = useAppliedStickers();
  const types = useItemTypes('AK', 8);
  // A look is paired with an item type by position, and is spread after the type's own props, so
  // it wins where both set one: the fifth look's empty propertyList replaces type.Property. Wear
  // is given once as text and once as a number, since the prop takes both.
  const looks: Partial<GoodsPicProps>[] = [
    { wearAmount: '0.0712345678', stickers, showTipIcon: true, CDTime: '3天' },
    { wearAmount: 0.42, speicalProperty: 'Phase3', paintLabel: 'Phase3', compensation: true },
    { stickers, SupportSublet: 1, showSubSidyIcon: true, transactionProtection: true, simplify: true },
    { isMerge: true, qgCount: 12, isFreeWithdrawal: true, simplify: true },
    { showPrice: true, price: '¥1280.50', CDTime: '5天', CDTimePosition: 'leftTop', propertyList: [] },
    { CD0Source: true, rentTag: '出租中', simplify: true },
  ];
  // Eight types are asked for but six looks exist, so the slice stops at six; beyond that
  // looks[index] would be undefined and give a plain picture. If the search finds only four types,
  // the last two looks are not drawn.
  return (
    <View style={wrap}>
      {types.slice(0, looks.length).map((type, index) => (
        <GoodsPicOnGradientLayer
          key={type.Id}
          width={width}
          goodsPic={type.GoodsImg}
          propertyList={type.Property}
          {...looks[index]}
        />
      ))}
    </View>
  );
}

function SmallPictures() {
  // The index decides the variant: four types give isViewType 1, 2, 3 and 4, and the fourth, at
  // index 3, is also the merged one. With fewer types the last variants are missing.
  const types = useItemTypes('M4', 4);
  return (
    <View style={wrap}>
      {types.map((type, index) => (
        <SmallGoodsPicOnGradientLayer
          key={type.Id}
          isViewType={index + 1}
          goodsPic={type.GoodsImg}
          propertyList={type.Property}
          price={type.ReferencePrice}
          isMerge={index === 3}
        />
      ))}
    </View>
  );
}

function Chances() {
  const width = useCardWidth(3);
  // The first three types are named because the grid needs them; the others, at most three, gather
  // in more and may be missing one by one.
  const [first, second, third, ...more] = useItemTypes('AWP', 6);
  // Fewer than three types, as while the query loads, draw nothing. The check has to stay below
  // both hooks, or a later render would call more hooks than the first.
  if (!first || !second || !third) return null;
  // Declared after the check, where typeof first no longer includes undefined, so the fields can
  // be read without a test.
  const common = (type: typeof first) => ({ width, goodsPic: type.GoodsImg, propertyList: type.Property });
  // The last three pictures are tested singly: with four types found, more[0] is drawn and the
  // other two are left out. The probability is a number in some samples and a word in others, as
  // the prop takes both.
  return (
    <View style={wrap}>
      <CommonSKUImg {...common(first)} probability={12.34} wearAmount={0.23} />
      <CommonSKUImg {...common(second)} probability={80} probabilityTextShow isFurnace cost={35.5} from="funace" />
      <CommonSKUImg {...common(third)} probability="稀有" showWearSection wearSectionValue="0.01≤磨损值<0.07" />
      {more[0] && <CommonSKUImg {...common(more[0])} probability="特殊" specialStyle={13} protectedTag />}
      {more[1] && <CommonSKUImg {...common(more[1])} spName={more[1].GoodsName} />}
      {more[2] && <CommonSKUImg {...common(more[2])} cost={1234.5} />}
    </View>
  );
}

function Wear() {
  // The order of this list matters below: slice(0, 1) is passed as the keychains and slice(1) as
  // the stickers, which fits because useAppliedStickers puts the charm before the stickers.
  const stickers = useAppliedStickers();
  // The first of the three colours in colorConfig. The pattern shown with them, 45678, is the one
  // useAppliedStickers gives its charm.
  const red = { R: 214, G: 60, B: 60 };
  return (
    <View style={{ gap: space.l }}>
      <Sample name="WearAmount">
        <WearAmount wearAmount="0.0712345678" speicalProperty="Phase2" />
        <WearAmount wearAmount={0.5} fade="97%" textSize={14} maxWidth={320} indicatorHeight={5} />
      </Sample>
      <Sample name="WearAmountSmall">
        <WearAmountSmall wearAmount={0.23} fade="87.65%" />
      </Sample>
      <Sample name="GoodsWearAndStickersView">
        <GoodsWearAndStickersView
          paintWear="0.3123456"
          keychains={stickers.slice(0, 1)}
          stickers={stickers.slice(1)}
          stickerItemImageSize={24}
        />
      </Sample>
      <Sample name="GoodsStickersView">
        <GoodsStickersView stickers={stickers} itemImageSize={32} />
      </Sample>
      <Sample name="KeychainColorsView">
        <KeychainColorsView pattern={45678} colorConfig={[red, { R: 240, G: 190, B: 60 }, { R: 60, G: 140, B: 220 }]} />
      </Sample>
    </View>
  );
}

function Row() {
  // Undefined until a type is found, and the row is then left out. The stickers are fetched
  // regardless, as a hook can't be made to wait for that test.
  const [type] = useItemTypes('AK', 1);
  const stickers = useAppliedStickers();
  return (
    type && (
      <ItemRow
        name={type.GoodsName}
        picture={{ goodsPic: type.GoodsImg, propertyList: type.Property }}
        facts={{ PaintWear: '0.3123456', Stickers: stickers }}
        end={<Price amount={type.BottomPrice} size="large" tone="main" />}
      >
        <NamedAvatar address={null} name="河岸" />
      </ItemRow>
    )
  );
}

export const goodsSections: Section[] = [
  { title: 'GoodsCard', draw: Cards },
  { title: 'GoodsPicOnGradientLayer', draw: Overlays },
  { title: 'SmallGoodsPicOnGradientLayer', draw: SmallPictures },
  { title: 'CommonSKUImg', draw: Chances },
  { title: 'Wear and stickers', draw: Wear },
  { title: 'ItemRow, NamedAvatar', draw: Row },
  {
    title: 'Skeleton',
    // Needs no hooks and no data, so it can be written in place and shows at once, unlike the
    // sections that wait for item types.
    draw: () => (
      <>
        <GoodsGridSkeleton rows={1} />
        <GoodsRowsSkeleton rows={2} />
        <PageLoading />
        <ChartLoading height={200} />
      </>
    ),
  },
];
