import { useRef } from 'react';
import { View, type LayoutRectangle, type ScrollView, type TextStyle } from 'react-native';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Crosshair from 'lucide-react-native/icons/crosshair';
import Package from 'lucide-react-native/icons/package';
import { SidewaysScroll } from '@/components/layout/Framed';
import { gradient } from '@/components/layout/GradientView';
import { legible, propertyOf } from '@/components/goods/labels';
import { rarityOf } from '@/components/goods/Tile';
import { Picture } from '@/components/images/Picture';
import { TryAgain } from '@/components/states/Delay';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import type { ReferencePrice, SameTypePrice } from '@/core/api/itemTypes';
import type { SKUInfo } from '@/core/api/market';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { CommonWhite } from '@/core/theme/colours';
import { corner, tabularNums, size, space, useScreen } from '@/core/theme/design';
import { isPositive, saveNumber } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { hexToRgba } from '@/core/helpers/tags';
import { useLanguage, useTexts } from '@/core/i18n/texts';
import type { Failure } from '@/core/net/callApi';
import { itemIdOf, type ItemRecord } from './item';
import { isCurrent, selectedVariant } from './variants';

/** Keeps browsers from breaking lines inside Chinese words, such as the exterior. */
const wholeWords = { wordBreak: 'keep-all', overflowWrap: 'anywhere' } as TextStyle;

const soft = 'rgba(255, 255, 255, 0.62)';
const faint = 'rgba(255, 255, 255, 0.1)';

export const headerColour = '#181B2A';

interface HeaderProps {
  item: ItemRecord;
  /** Another variant was selected, but `item` still has the name of the previous one. */
  isTurning: boolean;
  /** The prices of the variants. `undefined` while they load; empty if the item has no variants. */
  prices: readonly SameTypePrice[] | undefined;
  /** The prices are still of the previous type, such as sales instead of rents. */
  isChanging: boolean;
  priceType: 'buy' | 'rent' | 'qg';
  /** The item is in the rent-free zone, so all rents are waived. */
  isFree?: boolean;
  /** The reference price. `source`: 0 for Steam, 1 for the other market. */
  reference: { source: 0 | 1; price: ReferencePrice | undefined; hasFailed: boolean; onSwitch?: () => void };
  counts?: { title: string; value: string }[];
  /** The text of the case link: the item is from a case, or is one itself. */
  caseLink: 'from_case' | 'case_contents' | undefined;
  onVariant: (variant: SameTypePrice) => void;
  onMarket?: (info: SKUInfo['StickerInfo'] | SKUInfo['KeychainInfo']) => void;
  onCase: () => void;
  /** Leave out both functions to end the header after the variants. */
  onRequest?: () => void;
  onBatchBuy?: () => void;
  /** Why the item couldn't be loaded. Shown instead of the counts, with a retry button. */
  failure: Failure | undefined;
}

/**
 * The header of an item's page: its name, picture and tags, its reference price, variants and counts. Dark in both
 * themes.
 */
export function SKUDetailHeader(props: HeaderProps) {
  const { item, isTurning, reference, counts = [], caseLink, onMarket, onCase, onRequest, onBatchBuy } = props;
  const t = useTexts();
  const { isNarrow } = useScreen();
  const pictureWidth = isNarrow ? 112 : 144;
  const rarity = rarityOf(item.Property);
  const marketInfo =
    item.TypeKey === 'CSGO_Tool_Sticker'
      ? item.StickerInfo
      : item.TypeKey === 'CSGO_Tool_Keychain'
        ? item.KeychainInfo
        : null;
  // High prices have no decimals, so that both prices fit on one line.
  const places = Number(reference.price?.RMBPrice) >= 10_000 ? 0 : 2;
  // A long English name can fill both lines, so the exterior is shown with the other properties.
  const exterior = useLanguage() === 'en' && propertyOf(item.Property, 'Exterior');
  const name = exterior ? item.GoodsName?.replace(` (${exterior.Value})`, '') : item.GoodsName;
  const named = ['Quality', 'Rarity', 'Type', ...(exterior ? ['Exterior'] : [])];
  const properties = item.Property?.filter(({ Category }) => named.includes(Category)) ?? [];
  const copyName = () => copyAndTell(item.GoodsName ?? '');
  const glow = [0.62, 0.2, 0].map((alpha) => hexToRgba(rarity, String(alpha)));
  return (
    <View
      style={[
        { backgroundColor: headerColour },
        glow[0]
          ? gradient(`radial-gradient(150px 88px at 79% 78px, ${glow[0]}, ${glow[1]} 60%, ${glow[2]})`)
          : undefined,
      ]}
    >
      <View style={{ minHeight: 132, paddingHorizontal: 15, flexDirection: 'row' }}>
        <View style={{ flex: 1, paddingTop: space.s, gap: 6 }}>
          <Touchable
            onLongPress={() => void copyName()}
            accessibilityRole="header"
            hitSlop={0}
            pressedOpacity={1}
            style={{ minHeight: 44, justifyContent: 'center' }}
          >
            <AppText
              size={isNarrow ? 'text' : 'large'}
              bold
              colour={CommonWhite}
              numberOfLines={isNarrow ? 3 : 2}
              style={[{ lineHeight: isNarrow ? 18 : 22, opacity: isTurning ? 0.35 : 1 }, wholeWords]}
            >
              {name}
            </AppText>
          </Touchable>
          <Touchable
            label={t('switch_reference')}
            disabled={!reference.onSwitch}
            onPress={reference.onSwitch}
            style={{
              flexDirection: 'row',
              flexWrap: 'wrap',
              alignItems: 'center',
              alignContent: 'center',
              columnGap: 5,
              minHeight: 22,
              marginRight: -space.l,
            }}
          >
            {reference.onSwitch && <ArrowLeftRight size={12} color={soft} style={{ flexShrink: 0 }} />}
            <AppText size="small" colour={soft}>
              {reference.source === 0 ? 'Steam: ' : 'ZIVA: '}
            </AppText>
            {reference.hasFailed && (
              <AppText size="small" colour={soft}>
                {t('load_failed')}
              </AppText>
            )}
            {reference.price && (
              <>
                <AppText
                  size={isNarrow ? 'text' : 'large'}
                  bold
                  colour={reference.price.RMBPrice ? CommonWhite : soft}
                  style={tabularNums}
                >
                  {reference.price.RMBPrice ? `${RMB}${saveNumber(reference.price.RMBPrice, places)}` : t('zanwu')}
                </AppText>
                {isPositive(reference.price.USDPrice) && (
                  <AppText
                    size={isNarrow ? 'tiny' : 'small'}
                    colour={soft}
                    style={tabularNums}
                  >{`($${saveNumber(reference.price.USDPrice, places)})`}</AppText>
                )}
              </>
            )}
          </Touchable>
          <View style={{ flexDirection: 'row', gap: 6 }}>
            {properties.length > 0 && (
              <AppText size="small" colour={soft}>
                {t('sy_property')}
                {t('colon')}
              </AppText>
            )}
            <View style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 6 }}>
              {properties.map(({ Category, Value, Color }) => (
                <AppText key={Category} size="small" colour={Color ? legible(Color) : CommonWhite} numberOfLines={1}>
                  {Value}
                </AppText>
              ))}
            </View>
          </View>
        </View>
        <View style={{ width: pictureWidth, alignItems: 'center', justifyContent: 'center' }}>
          <Picture address={item.GoodsImg} width={pictureWidth} height={98} />
          <View
            style={{
              position: 'absolute',
              right: -4,
              bottom: 2,
              flexDirection: 'row',
              justifyContent: 'flex-end',
              gap: space.s,
            }}
          >
            {marketInfo && onMarket && (
              <HeaderLink
                icon={Crosshair}
                label={t(item.TypeKey === 'CSGO_Tool_Sticker' ? 'guns_with_sticker' : 'guns_with_charm')}
                onPress={() => onMarket(marketInfo)}
              />
            )}
            {caseLink && <HeaderLink icon={Package} label={t(caseLink)} onPress={onCase} />}
          </View>
        </View>
      </View>

      <Variants {...props} />

      {props.failure ? (
        <TryAgain said={props.failure.message} colour={CommonWhite} align="center" style={{ height: 60 }} />
      ) : !onRequest || !onBatchBuy ? (
        <View style={{ height: space.m }} />
      ) : (
        <View style={{ height: 60, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center' }}>
          <View
            style={{
              flex: 1,
              maxWidth: counts.length * 58,
              marginRight: 'auto',
              flexDirection: 'row',
              justifyContent: 'space-between',
            }}
          >
            {counts.map(({ title, value }) => (
              <View key={title} style={{ gap: 2 }}>
                <AppText size={isNarrow ? 'small' : 'text'} bold colour={CommonWhite} style={tabularNums}>
                  {value || ' '}
                </AppText>
                <AppText size="tiny" colour={soft}>
                  {title}
                </AppText>
              </View>
            ))}
          </View>
          {/* A purchase request needs the item's id, which the opener may not know. */}
          <HeaderButton title={t('ask_publish')} onPress={onRequest} isDisabled={isTurning || !itemIdOf(item)} />
          <HeaderButton title={t('sy_batchbuy')} onPress={onBatchBuy} isDisabled={isTurning} isMain />
        </View>
      )}
    </View>
  );
}

function HeaderLink({ icon: Icon, label, onPress }: { icon: typeof Package; label: string; onPress: () => void }) {
  return (
    <Touchable
      label={label}
      onPress={onPress}
      style={{
        height: 24,
        paddingHorizontal: 7,
        gap: 4,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.full,
        backgroundColor: 'rgba(10, 12, 22, 0.62)',
      }}
    >
      <Icon size={13} color={CommonWhite} />
      <AppText size="tiny" colour={CommonWhite}>
        {label}
      </AppText>
    </Touchable>
  );
}

interface HeaderButtonProps {
  title: string;
  onPress: () => void;
  isDisabled: boolean;
  isMain?: boolean;
}

function HeaderButton({ title, onPress, isDisabled, isMain = false }: HeaderButtonProps) {
  const { isNarrow } = useScreen();
  return (
    <Touchable
      onPress={onPress}
      disabled={isDisabled}
      hitSlop={{ top: 8, bottom: 8, left: 3, right: 3 }}
      style={[
        isDisabled && { opacity: 0.5 },
        { height: 30, alignItems: 'center', justifyContent: 'center', borderRadius: corner.full },
        isNarrow
          ? { marginLeft: 6, paddingHorizontal: 6 }
          : { minWidth: 72, marginLeft: space.s, paddingHorizontal: space.s },
        isMain ? { backgroundColor: CommonWhite } : { borderWidth: 1, borderColor: 'rgba(255, 255, 255, 0.4)' },
      ]}
    >
      <AppText size={isNarrow ? 11 : 'small'} bold={isMain} colour={isMain ? headerColour : CommonWhite}>
        {title}
      </AppText>
    </Touchable>
  );
}

/** The item's other exteriors and qualities, with their lowest prices. */
function Variants({ item, prices, isChanging, priceType, isFree, onVariant }: HeaderProps) {
  const t = useTexts();
  const { width } = useScreen();
  const row = useRef<ScrollView>(null);
  const places = useRef(new Map<string, LayoutRectangle>());
  const selected = prices ? selectedVariant(prices, item) : undefined;
  const show = (variant: SameTypePrice | undefined) => {
    const place = variant && places.current.get(variant.GoodsId);
    if (place) row.current?.scrollTo({ x: Math.max(0, place.x - 15), animated: true });
  };
  if (!prices && !propertyOf(item.Property, 'Exterior')) return null;
  if (prices && !prices.length) return null;
  return (
    <SidewaysScroll
      ref={row}
      style={{ height: 46, flexGrow: 0 }}
      contentContainerStyle={{ paddingHorizontal: 15, gap: space.s }}
    >
      {!prices && (
        <Skeleton style={{ flexDirection: 'row', gap: space.s, opacity: 0.2 }}>
          {[0, 1, 2, 3, 4].map((each) => (
            <Bone key={each} width={74} height={46} />
          ))}
        </Skeleton>
      )}
      {prices?.map((variant) => {
        const isSelected = variant === selected;
        return (
          <Touchable
            key={variant.GoodsId}
            accessibilityState={{ selected: isSelected }}
            hitSlop={0}
            onLayout={({ nativeEvent: { layout } }) => {
              places.current.set(variant.GoodsId, layout);
              if (isSelected && layout.x + layout.width > width)
                row.current?.scrollTo({ x: layout.x - 15, animated: false });
            }}
            onPress={() => {
              show(variant.LabelType === 2 ? selected : variant);
              if (!isCurrent(variant, item)) onVariant(variant);
            }}
            style={{
              height: 46,
              minWidth: 74,
              paddingHorizontal: variant.LabelType === 2 ? 20 : 10,
              gap: 2,
              alignItems: 'center',
              justifyContent: 'center',
              borderRadius: corner.m,
              backgroundColor: isSelected ? 'rgba(84, 116, 244, 0.42)' : faint,
              borderWidth: 1,
              borderColor: isSelected ? '#7C95F8' : 'transparent',
            }}
          >
            <AppText size="small" colour={isSelected ? CommonWhite : soft}>
              {variant.GroupName?.trim()}
            </AppText>
            <AppText
              size="small"
              bold={isSelected}
              colour={isSelected ? CommonWhite : 'rgba(255, 255, 255, 0.82)'}
              style={[tabularNums, { fontSize: size.small }]}
            >
              {isChanging
                ? ' '
                : variant.Price
                  ? `${RMB}${saveNumber(isFree ? 0 : variant.Price)}${priceType === 'rent' ? t('sale_day') : ''}`
                  : t('zanwu')}
            </AppText>
            {variant.LabelType === 2 && (
              <ArrowLeftRight size={10} color={soft} style={{ position: 'absolute', top: 5, right: 6 }} />
            )}
          </Touchable>
        );
      })}
    </SidewaysScroll>
  );
}
