import type { ReactNode } from 'react';
import { Avatar } from '@/components/images/Avatar';
import { Button, type ButtonProps } from '@/components/buttons/Button';
import { colourOf, KeychainColorsView } from '@/components/goods/KeychainColorsView';
import { specialBadge, specialPropertyOf } from '@/components/goods/labels';
import type { GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { Mark, type MarkKind } from '@/components/goods/Mark';
import { Badge, GoodsWearAndStickersView } from '@/components/goods/Wear';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useAction } from '@/core/net/actions';
import type { PendantColor } from '@/core/api/market';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, tabularNums, space, useScreen } from '@/core/theme/design';
import { secondsToDays } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Box } from '@/platform/drawing';
import { isRentedOut, noteOf, sellerOf, type ListingRecord, type Side } from './listing';
import type { MarkTap } from './useMarkTaps';
import { ToastUtil } from '@/core/ToastUtil';

/** Building blocks of listing rows, for lists, carousels and shops. */

/** The size of a row's picture. It is smaller on narrow screens, so that the price fits. */
export const useRowPicture = () => (useScreen().isNarrow ? { width: 72, height: 54 } : { width: 96, height: 70 });

interface MarksProps {
  listing: ListingRecord;
  kinds: readonly MarkKind[];
  onMark: MarkTap;
}

export function Marks({ listing, kinds, onMark }: MarksProps) {
  return (
    <Box style={{ flexDirection: 'row', alignItems: 'center', gap: 5 }}>
      {kinds.map((kind) => (
        <Mark
          key={kind}
          kind={kind}
          onPress={({ nativeEvent }) => onMark(kind, listing, { x: nativeEvent.pageX, y: nativeEvent.pageY })}
        />
      ))}
    </Box>
  );
}

/**
 * Badges on the picture of an item for rent: whether it can be sublet and, while it is rented out, when it can be
 * delivered.
 */
export const rentBadges = (
  item: ListingRecord,
  t: ReturnType<typeof useTexts>,
  onMark: MarkTap,
): Pick<GoodsPicProps, 'SupportSublet' | 'CDTime' | 'CDTimePosition' | 'tapRerent' | 'tapCDTime'> => ({
  SupportSublet: item.SupportSublet,
  CDTime: isRentedOut(item) ? secondsToDays(item.DeliveryTime!, t) : undefined,
  CDTimePosition: 'leftTop',
  tapRerent: () => onMark('sublet', item),
  tapCDTime: () => onMark('preRent', item),
});

interface SellerLineProps {
  listing: ListingRecord;
  /** The initial tab of the shop; by default the sales. */
  tab?: 'rent';
  /** The seller's marks. */
  children?: ReactNode;
}

/** The seller, with a link to their shop. */
export function SellerLine({ listing, tab, children }: SellerLineProps) {
  const page = usePage();
  const { id, name, avatar } = sellerOf(listing);
  return (
    <Box style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
      <Touchable
        label={name}
        onPress={() =>
          page.push('/SellerStoreContainer', {
            userInfo: { UserID: id, UserName: name, Head: avatar },
            from: tab,
          })
        }
        hitSlop={{ top: 12, bottom: 12 }}
        style={{ flexShrink: 1, minWidth: 16, flexDirection: 'row', alignItems: 'center', gap: 5 }}
      >
        <Avatar address={avatar} size={16} />
        <AppText size="small" tone="sub" numberOfLines={1} style={{ flexShrink: 1 }}>
          {name}
        </AppText>
      </Touchable>
      {children}
    </Box>
  );
}

/**
 * The button of a row. While its request runs, no other row can be tapped, but for 15 seconds at most. Pass the row's
 * id as `key`, since rows are recycled.
 */
export function RowButton({
  onPress,
  style,
  ...look
}: Pick<ButtonProps, 'title' | 'height' | 'titleStyle' | 'style'> & { onPress: () => Promise<unknown> }) {
  const action = useAction(() => ToastUtil.showLoading(onPress()));
  return (
    <Button
      height={30}
      {...look}
      isBusy={action.isBusy}
      onPress={() => void action.run()}
      style={[{ minWidth: 64 }, style]}
    />
  );
}

const isKeychain = ({ TypeKey }: ListingRecord) => TypeKey === 'CSGO_Tool_Keychain';

/** The template number and colour of a keychain. */
export function KeychainPattern({ listing }: { listing: ListingRecord }) {
  const colours = useColours();
  const [{ Pattern, KeyColorInfo } = {}] = listing.Keychains ?? [];
  if (!isKeychain(listing) || !Pattern) return null;
  return (
    <Box
      style={{
        alignSelf: 'flex-start',
        height: 18,
        paddingHorizontal: 5,
        gap: 4,
        flexDirection: 'row',
        alignItems: 'center',
        borderWidth: 0.5,
        borderColor: colours.SubLightGrayTitleColor,
        borderRadius: corner.s,
      }}
    >
      {KeyColorInfo && (
        <Box
          style={{
            width: 11,
            height: 11,
            borderRadius: 2,
            backgroundColor: colourOf(KeyColorInfo),
          }}
        />
      )}
      <AppText size="tiny" tone="sub" style={tabularNums}>
        {Pattern}
      </AppText>
    </Box>
  );
}

export const hasFacts = ({ PaintWear, Stickers, Keychains }: ListingRecord): boolean =>
  Number(PaintWear) > 0 || !!Stickers?.length || !!Keychains?.length;

/** A badge for a gem, phase or fade. It is next to the price, since it would cut off the number next to the wear. */
export function PaintBadge({ listing }: { listing: ListingRecord }) {
  const colours = useColours();
  const t = useTexts();
  const label = specialPropertyOf(listing, t);
  return label ? <Badge {...specialBadge(label, t, colours.MainTitleColor, colours.LightGrayTitleColor)} /> : null;
}

/** The wear, stickers and gems of an item, or the position of a keychain on its colour scale. */
export function ItemFacts({
  listing,
  colours,
  hasGems = true,
}: {
  listing: ListingRecord;
  colours?: readonly PendantColor[];
  hasGems?: boolean;
}) {
  const pattern = listing.Keychains?.[0]?.Pattern;
  if (isKeychain(listing))
    return colours?.length && pattern ? <KeychainColorsView pattern={pattern} colorConfig={colours} /> : null;
  return (
    <GoodsWearAndStickersView
      gameId={listing.GameId}
      paintWear={listing.PaintWear}
      stickers={listing.Stickers}
      keychains={listing.Keychains}
      gems={hasGems ? listing.Gems : undefined}
      typeKey={listing.TypeKey}
      otherStyle={{ marginTop: 2, marginBottom: -6 }}
      gemsContainerStyle={{ marginTop: 10 }}
    />
  );
}

/** How the owner is compensated if the item isn't returned. */
export function ClaimTag({ type }: { type: number | string | undefined }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <AppText
      size="tiny"
      colour={CommonWhite}
      numberOfLines={1}
      style={{
        paddingHorizontal: 5,
        lineHeight: 17,
        borderRadius: 3,
        overflow: 'hidden',
        backgroundColor: colours.PriceColor,
      }}
    >
      {t(Number(type) === 1 ? 'claims_by_deposit' : 'claims_ordinary')}
    </AppText>
  );
}

export function SellerNote({ listing, side }: { listing: ListingRecord; side?: Side }) {
  const colours = useColours();
  const note = noteOf(listing, side);
  if (!note) return null;
  return (
    <Box
      style={{
        marginTop: space.s,
        height: 30,
        paddingHorizontal: 10,
        justifyContent: 'center',
        borderRadius: corner.s,
        backgroundColor: colours.RemarkBgColor,
      }}
    >
      <AppText size={11} colour={colours.RemarkColor} numberOfLines={1}>
        {note}
      </AppText>
    </Box>
  );
}
