import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { MenuButton } from '@/components/buttons/MenuButton';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { propertyOf } from '@/components/goods/labels';
import { Avatar } from '@/components/images/Avatar';
import { gradient, linearGradient } from '@/components/layout/GradientView';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { MaterialSource } from '@/core/api/formulas';
import { getPaintIndexFilter, getReferencePrice, getWearRanges, type SameTypePrice } from '@/core/api/itemTypes';
import { findSaleListings, getItemType, type GoodsListing } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';
import { useColours } from '@/core/theme/colours';
import { corner, mainGradient, space, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { formulaInProgress } from '@/trade/formulas/inProgress';
import { knownToSteam, pageWithFacts } from '@/trade/listings/facts';
import type { ItemRecord } from '@/trade/listings/item';
import { ItemFacts, SellerNote, useRowPicture } from '@/trade/listings/parts';
import { headerColour, SKUDetailHeader } from '@/trade/listings/SKUDetailHeader';
import { useListingChanges } from '@/trade/listings/useListingChanges';
import { useVariants } from '@/trade/listings/useVariants';
import { noConditions, propertyFields } from '@/trade/propertyFilter/conditions';
import type { PropertyFilterSection } from '@/trade/propertyFilter/params';
import { add } from '../cart/add';
import { FlyInArea, useFlyIn } from '../cart/AddMaterialAnimationModal';
import { CART_HEIGHT, TradeUpFormulaFloatingView } from '../cart/TradeUpFormulaFloatingView';
import { wearChoices, wearTitle } from './wears';

const idOf = ({ GoodsNum }: GoodsListing) => String(GoodsNum);

function ListingRow({ listing }: { listing: GoodsListing }) {
  const page = usePage();
  const t = useTexts();
  const fly = useFlyIn();
  const picture = useRef<View>(null);
  const size = useRowPicture();
  const { UserID, UserName, SteamHard, Level, IsTwoDView, GoodsImg, GoodsImg2D, FrauDwarnings } = listing;
  const goodsPic = IsTwoDView ? GoodsImg2D : GoodsImg;
  const choose = () => {
    const isFirst = !formulaInProgress().length;
    if (!add(listing, MaterialSource.market)) return;
    if (isFirst) ToastUtil.showText(t('trade_up_auto_filter'));
    fly(picture.current, goodsPic);
  };
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <View ref={picture} collapsable={false}>
          <GoodsPicOnGradientLayer
            {...size}
            goodsPic={goodsPic}
            is2DView={IsTwoDView}
            gameId={CS2}
            showTipIcon={!isEmpty(FrauDwarnings)}
          />
        </View>
        <View style={styles.words}>
          <Price amount={listing.SellingPrice} size={18} />
          <View style={styles.seller}>
            <Touchable
              label={t('go_user_shop')}
              onPress={() => page.push('/SellerStoreContainer', { userInfo: { UserID, UserName, Head: SteamHard } })}
            >
              <Avatar address={SteamHard} size={18} />
            </Touchable>
            <Touchable
              label={t('trade_up_seller_page', { name: UserName })}
              onPress={() =>
                page.push('/TradeUpUserPage', {
                  userNum: UserID,
                  nickName: UserName,
                  avatar: SteamHard,
                  level: Level,
                })
              }
              hitSlop={{ top: 12, bottom: 12 }}
              style={{ flexShrink: 1 }}
            >
              <AppText size="small" tone="sub" numberOfLines={1}>
                {UserName}
              </AppText>
            </Touchable>
          </View>
        </View>
        <AddButton onPress={choose} />
      </View>
      <ItemFacts listing={listing} />
      <SellerNote listing={listing} />
    </View>
  );
}

/** Adds a listing as a material. It never locks, since one listing can be added several times. */
function AddButton({ onPress }: { onPress: () => void }) {
  const t = useTexts();
  return (
    <Touchable isInput onPress={onPress} style={[styles.add, gradient(linearGradient(mainGradient))]}>
      <AppText size={13} bold colour="#FFFFFF">
        {t('trade_up_choose_listing')}
      </AppText>
    </Touchable>
  );
}

const renderRow = (listing: GoodsListing) => (
  <View>
    <ListingRow listing={listing} />
    <CommonSeparator />
  </View>
);

/** An item type with its listings, which can be added as materials. */
export default function TradeUpSKU() {
  const page = usePage();
  const { goodsInfo } = useParams('/TradeUpSKU');
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const [start, setStart] = useState<ItemRecord>(goodsInfo);
  const [conditions, setConditions] = useState(noConditions);
  const [source, setSource] = useState<0 | 1>(0);

  const Id = start.GoodsNum ?? '';
  const { HashName = '' } = start;
  const detail = useApiQuery(getItemType, { Id }, { quiet: true });
  const item: ItemRecord = detail.data ?? start;
  const { prices } = useVariants({ Id }, 1);
  const reference = useApiQuery(getReferencePrice, { State: source, GameId: CS2, HashName }, { quiet: true });
  const paint = useApiQuery(getPaintIndexFilter, { gameId: CS2, hashName: HashName }, { quiet: true });
  const wear = useApiQuery(getWearRanges, { Id }, { quiet: true });
  const choices = wear.isLoading || paint.isLoading ? [] : wearChoices(wear.data?.Wear, paint.data);

  const fields = propertyFields(conditions);
  const list = usePagedList(
    findSaleListings,
    { ...fields, GoodsId: Id, Sort: 4, SortType: 1 },
    { idOf, scope: Id, enrich: pageWithFacts(CS2) },
  );
  useListingChanges(list, 'sale', () => reload([findSaleListings]));

  const hasExterior = !!propertyOf(item.Property, 'Exterior');
  const openFilter = (position?: PropertyFilterSection) =>
    page.push('/PropertyFilterModal', {
      business: 'TradeUpSKU',
      item: { SteamGameId: CS2, TypeKey: item.TypeKey ?? '', Property: item.Property ?? [] },
      position,
      conditions,
      onSureRestClick: setConditions,
      wearGroup: choices.map(({ startWear, endWear }) => ({ StartValue: startWear, EndValue: endWear })),
    });
  const { startWear, endWear } = conditions;
  const title = wearTitle(startWear, endWear, choices);
  const all = { title: t('ob_all'), startWear: '', endWear: '' };
  const custom = { title: t('sy_zidingyi') };
  const menu: ({ title: string; startWear?: string; endWear?: string } & object)[] = [all, ...choices, custom];

  const turnTo = ({ GoodsId, HashName: name }: SameTypePrice) => {
    setStart({ ...item, Id: GoodsId, GoodsNum: GoodsId, HashName: name });
    setConditions(noConditions);
  };
  return (
    <FlyInArea>
      <View style={{ flex: 1, backgroundColor: colours.ItemBackGroundColor }}>
        <CommonNavigationHeader title="TAVRolin" backgroundColor={headerColour} />
        <PagedList
          list={knownToSteam(list)}
          idOf={idOf}
          renderRow={renderRow}
          loading={<GoodsRowsSkeleton pictureWidth={96} pictureHeight={70} rowHeight={132} above={space.m} />}
          contentStyle={{ paddingBottom: CART_HEIGHT + insets.bottom }}
          onClear={Object.keys(fields).length ? () => setConditions(noConditions) : undefined}
          header={
            <View>
              <SKUDetailHeader
                item={item}
                isTurning={start !== goodsInfo && !detail.data}
                // Leaves out souvenirs, which can't be traded up.
                prices={prices?.filter(({ GroupName }) => !/纪念品|Souvenir/.test(GroupName ?? ''))}
                isChanging={false}
                priceType="buy"
                reference={{
                  source,
                  price: reference.data,
                  hasFailed: !!reference.failure,
                  onSwitch: () => setSource(source ? 0 : 1),
                }}
                caseLink={undefined}
                onVariant={turnTo}
                onCase={() => undefined}
                failure={detail.failure}
              />
              <View style={styles.bar}>
                {choices.length > 0 ? (
                  <MenuButton
                    title={title || t('sy_mosunqujian')}
                    isOn={!!title}
                    choices={menu}
                    selected={title ? choices.findIndex((each) => each.title === title) + 1 || -1 : 0}
                    onChoose={(index) => {
                      const { startWear: from, endWear: to = '' } = menu[index]!;
                      if (from === undefined) openFilter('sy_mosunqujian');
                      else setConditions({ ...conditions, startWear: from, endWear: to });
                    }}
                  />
                ) : (
                  <View />
                )}
                {hasExterior && <FilterButton isOn={Object.keys(fields).length > 0} onPress={() => openFilter()} />}
              </View>
            </View>
          }
        />
      </View>
      <TradeUpFormulaFloatingView />
    </FlyInArea>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, paddingLeft: 9, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  row: { paddingHorizontal: 15, paddingVertical: space.m },
  line: { gap: space.m, flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, gap: 6 },
  seller: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  add: {
    minWidth: 64,
    height: 32,
    paddingHorizontal: space.m,
    borderRadius: corner.m,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
