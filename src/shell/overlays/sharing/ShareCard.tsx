import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Picture } from '@/components/images/Picture';
import { Price } from '@/components/text/Price';
import { AppText } from '@/components/text/AppText';
import { useColours, type Colours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import type { Id } from '@/core/helpers/sameId';
import type { ShareCodeDetail, SharedGoods } from '@/core/api/sharedThings';

/** `isListing`: a listing without a price is for rent. Item types and inventory items may have no price. */
function Goods({ goods, gameId, isListing }: { goods: SharedGoods; gameId: Id; isListing: boolean }) {
  const t = useTexts();
  const [width, setWidth] = useState(0);
  const price = goods.Price || goods.SellingPrice || goods.SellPrice || goods.BottomPrice;
  return (
    <View style={{ gap: space.s }} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <View style={{ height: 172 }}>
        {width > 0 && (
          <GoodsPicOnGradientLayer
            width={width}
            height={172}
            goodsPic={goods.Icon || goods.GoodsImg}
            gameId={gameId}
            propertyList={goods.Property}
            wearAmount={goods.PaintWear}
            stickers={goods.Stickers}
            typeKey={goods.TypeKey}
            rootStyle={{ borderRadius: corner.m }}
          />
        )}
      </View>
      <AppText size="large" bold numberOfLines={2}>
        {goods.GoodsName}
      </AppText>
      {price ? <Price amount={price} /> : isListing && <AppText tone="price">{t('shared_for_rent')}</AppText>}
    </View>
  );
}

/** A row with a picture, a name and details. */
function Row({
  picture,
  name,
  note,
  children,
}: {
  picture: ReactNode;
  name: string;
  note?: string;
  children?: ReactNode;
}) {
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
      {picture}
      <View style={{ flex: 1, gap: space.xs }}>
        <AppText size="large" bold numberOfLines={1}>
          {name}
        </AppText>
        {!!note && (
          <AppText size="small" tone="light">
            {note}
          </AppText>
        )}
        {children}
      </View>
    </View>
  );
}

/** The number of members that are shown, with the leader first. */
const MEMBERS = 5;

function Team({ team }: { team: NonNullable<ShareCodeDetail['TeamInfo']> }) {
  const t = useTexts();
  const members = [...(team.MembersList ?? [])].sort((one, other) => one.UserRole - other.UserRole);
  return (
    <Row
      picture={<Avatar address={members[0]?.Head} size={56} />}
      name={team.TeamName}
      note={t('shared_members', { count: members.length })}
    >
      <View style={{ flexDirection: 'row', gap: space.xs }}>
        {members.slice(0, MEMBERS).map((member, index) => (
          <Avatar key={index} address={member.Head} size={22} />
        ))}
      </View>
    </Row>
  );
}

type Colour = keyof Colours | `#${string}`;

/** The text and colours of a furnace's state. */
const furnaceStates: Partial<Record<string, [text: TextKey, colour: Colour, background: Colour]>> = {
  100: ['furnace_carpool', 'PriceColor', 'RemarkBgColor'],
  200: ['furnace_trade_up', '#2D6BE6', '#D0E5FF'],
  300: ['furnace_publicly', 'PublicityColor', 'PublicityBGColor'],
  301: ['furnace_server_in', 'CustomerServiceInColor', 'CustomerServiceInBGColor'],
  400: ['os_completed', 'PriceColor', 'RemarkBgColor'],
  401: ['furnace_fail', '#FFFFFF', 'SubLightGrayTitleColor'],
  402: ['trade_up_review_fali', '#FFFFFF', 'SubLightGrayTitleColor'],
};

function Badge({ state }: { state: string }) {
  const t = useTexts();
  const colours = useColours();
  const found = furnaceStates[state];
  if (!found) return null;
  const [text, colour, background] = found;
  const colourOf = (name: Colour) => (name.startsWith('#') ? name : colours[name as keyof Colours]);
  return (
    <View
      style={{
        alignSelf: 'flex-start',
        paddingHorizontal: 6,
        paddingVertical: 2,
        borderRadius: corner.s,
        backgroundColor: colourOf(background),
      }}
    >
      <AppText size="tiny" colour={colourOf(colour)}>
        {t(text)}
      </AppText>
    </View>
  );
}

const Icons = ({ icons }: { icons?: string[] | null }) => {
  const colours = useColours();
  return (
    <View
      style={{
        width: 72,
        height: 56,
        borderRadius: corner.m,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: colours.TagBackGroundColor,
      }}
    >
      <Picture address={icons?.[0]} width={64} height={48} />
    </View>
  );
};

function Shop({ shop }: { shop: NonNullable<ShareCodeDetail['ShopInfo']> }) {
  const t = useTexts();
  const rate = Number(shop.AvgFahuoRate);
  return (
    <Row
      picture={<Avatar address={shop.Head} size={56} />}
      name={shop.ShopName || shop.UserName}
      note={rate > 0 ? t('shared_delivery', { rate: `${toMoney(rate * 100, 0)}%` }) : undefined}
    />
  );
}

/** A summary of a share code's target. */
export function ShareCard({
  info: { CodeType, GameId, GoodsInfo, ShopInfo, TeamInfo, ReplaceInfo, FurnaceInfo },
}: {
  info: ShareCodeDetail;
}) {
  const t = useTexts();
  switch (CodeType) {
    case 2:
      return ShopInfo && <Shop shop={ShopInfo} />;
    case 3:
      return TeamInfo && <Team team={TeamInfo} />;
    case 6:
    case 7:
      return (
        ReplaceInfo && (
          <Row picture={<Icons icons={ReplaceInfo.Icons} />} name={ReplaceInfo.FormulaName || t('shared_formula')} />
        )
      );
    case 8:
      return (
        FurnaceInfo && (
          <Row picture={<Icons icons={FurnaceInfo.Icons} />} name={FurnaceInfo.FurnaceName || t('shared_furnace')}>
            <Badge state={FurnaceInfo.FurnaceState} />
          </Row>
        )
      );
    default:
      return (
        GoodsInfo && (
          <Goods
            goods={GoodsInfo}
            gameId={GameId}
            isListing={CodeType === 0 || (CodeType === 4 && !!GoodsInfo.GoodsNum)}
          />
        )
      );
  }
}
