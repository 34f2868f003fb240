import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import type { GemEntry, StickerEntry } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { accMul, accSub, getPriceText, toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useIsSignedIn } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Card } from './parts';
import type { Goods } from './useGoods';
import type { InspectionView } from './useInspection';

interface EntryProps {
  entry: StickerEntry | GemEntry;
  name: string;
  /** A detail, such as how much a sticker is scraped. */
  note?: string;
  /** Widens the picture, for gems. */
  isWide?: boolean;
}

/** A sticker, patch, keychain or gem. A tap opens its item type. */
function Entry({ entry, name, note, isWide }: EntryProps) {
  const page = usePage();
  const colours = useColours();
  const { HashName, GameId, Icon, Img, Price } = entry;
  const price = Price > 0 ? `${RMB}${toMoney(Price)}` : '';
  return (
    <Touchable
      label={[name, note, price].filter(Boolean).join(', ')}
      disabled={!HashName}
      hitSlop={0}
      onPress={() => page.push('/SKUNew', { goodsInfo: { ...entry, Id: undefined, SteamGameId: GameId }, type: 'buy' })}
      style={{ marginTop: space.s, gap: space.m, flexDirection: 'row', alignItems: 'center' }}
    >
      <View
        style={{
          width: 72,
          height: 54,
          borderRadius: corner.m,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        <Picture address={Icon || Img} width={isWide ? 62 : 44} height={44} />
      </View>
      <View style={{ flex: 1, gap: 3 }}>
        <AppText size={13} numberOfLines={2}>
          {name}
        </AppText>
        {!!note && (
          <AppText size="small" tone="light" style={tabularNums}>
            {note}
          </AppText>
        )}
      </View>
      {!!price && (
        <AppText size={13} tone="price" style={tabularNums}>
          {price}
        </AppText>
      )}
      {!!HashName && <ChevronRight size={14} color={colours.SubLightGrayTitleColor} />}
    </Touchable>
  );
}

function Refresh({ title, isBusy, onPress }: { title: string; isBusy: boolean; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  if (!isSignedIn) return null;
  return (
    <Touchable
      disabled={isBusy}
      accessibilityState={{ busy: isBusy }}
      onPress={onPress}
      style={{ height: 24, gap: 4, flexDirection: 'row', alignItems: 'center', opacity: isBusy ? 0.6 : 1 }}
    >
      <RefreshCw size={12} color={colours.ThemeColor} />
      <AppText size="small" tone="theme">
        {isBusy ? `${t('fetching')}...` : title}
      </AppText>
    </Touchable>
  );
}

/** The stickers or patches on a CS2 item. */
export function Stickers({
  goods: { facts },
  inspection: { refreshStickers },
}: {
  goods: Goods;
  inspection: InspectionView;
}) {
  const t = useTexts();
  const isAgent = facts.TypeKey === 'Type_CustomPlayer';
  return (
    <Card
      title={t(isAgent ? 'sy_includedpatches' : 'sy_includedstickers')}
      aside={
        <Refresh
          title={t(isAgent ? 'sy_refreshpatches' : 'sy_refreshstickers')}
          isBusy={refreshStickers.isBusy}
          onPress={() => void refreshStickers.run()}
        />
      }
    >
      {facts.Stickers?.map((entry, at) => (
        <Entry
          key={at}
          entry={entry}
          name={entry.Name}
          note={
            entry.Wear === -1
              ? undefined
              : `${t('sy_stickerwear')} ${getPriceText(true, accMul(accSub(1, entry.Wear), 100))}`
          }
        />
      ))}
    </Card>
  );
}

export function Keychains({ goods: { facts } }: { goods: Goods }) {
  const t = useTexts();
  return (
    <Card title={t('sy_includedpendant')}>
      {facts.Keychains?.map((entry, at) => (
        <Entry
          key={at}
          entry={entry}
          name={
            isEmpty(entry.Pattern) ? entry.Name : t('charm_with_template', { name: entry.Name, pattern: entry.Pattern })
          }
        />
      ))}
    </Card>
  );
}

/** The gems of an item in other games than CS2. `isItself`: the item is a gem itself, so the card needs no title. */
export function Gems({ goods: { facts, steam }, isItself }: { goods: Goods; isItself?: boolean }) {
  const t = useTexts();
  const refresh = useAction(steam.refresh);
  return (
    <Card
      {...(!isItself && {
        title: t('sy_includebaoshi'),
        aside: <Refresh title={t('sy_refreshbaoshi')} isBusy={refresh.isBusy} onPress={() => void refresh.run()} />,
      })}
    >
      {facts.Gems?.map((entry, at) => (
        <Entry key={at} entry={entry} name={entry.Attribute || entry.Name} note={entry.Type} isWide />
      ))}
    </Card>
  );
}
