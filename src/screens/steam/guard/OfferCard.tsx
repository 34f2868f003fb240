import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Tile } from '@/components/goods/Tile';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { GradientView } from '@/components/layout/GradientView';
import { SidewaysScroll } from '@/components/layout/Framed';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { getYearImg } from '@/core/helpers/pictures';
import { hexToRgba } from '@/core/helpers/tags';
import { formatDate } from '@/core/helpers/time';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import type { OfferItem, SteamPlayerInfo } from '../api';
import type { Side, TradeOfferRow } from './offers';

interface OfferContextValue {
  /** The Steam levels by Steam id. Levels that haven't loaded are missing. */
  levels: Readonly<Record<string, number>>;
  /** The badges for years on Steam: the first for one year, the second for two, and so on. */
  badges: readonly string[];
  selection: SelectionStore;
  /** In select mode, the cards hide their buttons. */
  isSelecting: boolean;
  toggle: (id: string) => void;
  handle: (accept: boolean, id: string) => void;
}

/** State that all cards share. As a context, it re-renders the cards but not the list. */
export const OfferContext = createContext<OfferContextValue | undefined>(undefined);

const pictureOf = ({ avatarmedium, avatarfull, avatar }: SteamPlayerInfo) => avatarmedium || avatarfull || avatar;

/** A trade offer: who gives what to whom. */
export function OfferCard({ row: { offer, partner, sides, direction } }: { row: TradeOfferRow }) {
  const { selection, isSelecting, toggle, handle } = use(OfferContext)!;
  const colours = useColours();
  const t = useTexts();
  const id = offer.tradeofferid;
  const isSelected = !!useSelectedItems(selection, id);
  const Mark = isSelected ? CircleCheck : Circle;
  const { personaname: name } = partner;
  const [above, below] = sides;
  return (
    <Touchable
      role="checkbox"
      aria-checked={isSelected}
      hitSlop={0}
      onPress={() => toggle(id)}
      style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}
    >
      <View style={styles.line}>
        <AppText size="small" tone="light" numberOfLines={1} style={styles.grow}>
          {`${t('os_exchange_offer')} - ${formatDate(offer.time_created * 1000, 'yyyy/MM/dd hh:mm:ss')}`}
        </AppText>
        <AppText size="small" tone="light">
          {t('bt_totail', { count: above.items.length + below.items.length })}
        </AppText>
      </View>
      <View style={styles.line}>
        <Mark size={20} color={isSelected ? colours.ThemeColor : colours.SubLightGrayTitleColor} />
        <AppText bold numberOfLines={2} style={styles.grow}>
          {t(offer.is_our_offer ? 'start_trade' : 'want_you_trade', { name })}
        </AppText>
      </View>
      <Party side={above} />
      <View style={styles.line}>
        <View style={[styles.rule, { backgroundColor: colours.separatorColor }]} />
        <AppText size="small" tone="sub">
          {t(direction)}
        </AppText>
        <View style={[styles.rule, { backgroundColor: colours.separatorColor }]} />
      </View>
      <Party side={below} />
      {!isSelecting && (
        <View style={styles.line}>
          <Button
            commits
            title={t(offer.is_our_offer ? 'cancle_offer' : 'os_cancel_offer')}
            isMain={false}
            height={36}
            onPress={() => handle(false, id)}
            style={styles.grow}
          />
          <Button
            commits
            title={t(offer.is_our_offer ? 'sure_offer' : 'os_receive_offer')}
            height={36}
            onPress={() => handle(true, id)}
            style={styles.grow}
          />
        </View>
      )}
    </Touchable>
  );
}

/** If there are more items than this, they scroll sideways, with a fade at the edges. */
const MOST_IN_SIGHT = 3;

/** One side of the offer: the account's name, level and age, and the items that it gives. */
function Party({ side: { player, items } }: { side: Side }) {
  const { levels, badges } = use(OfferContext)!;
  const colours = useColours();
  const t = useTexts();
  const { steamid, personaname, timecreated } = player;
  const level = levels[steamid];
  const badge = timecreated ? getYearImg(timecreated, badges) : undefined;
  const behind = colours.ItemBackGroundColor;
  const clear = hexToRgba(behind, '0')!;
  return (
    <>
      <View style={styles.line}>
        <Avatar address={pictureOf(player)} size={36} />
        <View style={styles.grow}>
          <View style={styles.name}>
            <AppText numberOfLines={1} style={styles.shrink}>
              {personaname}
            </AppText>
            {level !== undefined && (
              <AppText
                size="tiny"
                align="center"
                aria-label={t('steam_level', { level })}
                style={[styles.level, { borderColor: colours.ThemeColor }]}
              >
                {level}
              </AppText>
            )}
            {badge && <Picture address={badge} width={20} height={20} />}
          </View>
          {!!timecreated && (
            <AppText size="small" tone="light" numberOfLines={1}>
              {`${t('joined_Steam_on')}${t('colon')}${formatDate(timecreated * 1000, 'yyyy/MM/dd')}`}
            </AppText>
          )}
        </View>
      </View>
      {items.length > 0 && (
        <View>
          <SidewaysScroll contentContainerStyle={styles.items}>
            {items.map((item, place) => (
              <Item key={place} item={item} />
            ))}
          </SidewaysScroll>
          {items.length > MOST_IN_SIGHT && (
            <>
              <GradientView colors={[behind, clear]} style={[styles.edge, { left: 0 }]} />
              <GradientView colors={[clear, behind]} style={[styles.edge, { right: 0 }]} />
            </>
          )}
        </View>
      )}
    </>
  );
}

function Item({ item: { appid, icon_url } }: { item: OfferItem }) {
  // Dota 2's pictures have a background of their own.
  const [width, height] = String(appid) === CS2 ? [58, 44] : [80, 60];
  return (
    <Tile width={80} height={60}>
      {!!icon_url && <Picture address={icon_url} width={width} height={height} />}
    </Tile>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.m, gap: space.m, borderRadius: corner.l },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  grow: { flex: 1 },
  shrink: { flexShrink: 1 },
  rule: { flex: 1, height: 0.5 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  level: { minWidth: 20, height: 20, lineHeight: 18, borderWidth: 1, borderRadius: 10, paddingHorizontal: 3 },
  items: { gap: space.xs },
  edge: { position: 'absolute', top: 0, bottom: 0, width: 12, pointerEvents: 'none' },
});
