import { useRef, useState } from 'react';
import { View } from 'react-native';
import Clock from 'lucide-react-native/icons/clock';
import PencilLine from 'lucide-react-native/icons/pencil-line';
import Play from 'lucide-react-native/icons/play';
import Plus from 'lucide-react-native/icons/plus';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { Avatar } from '@/components/images/Avatar';
import { Button } from '@/components/buttons/Button';
import { WearAmount } from '@/components/goods/Wear';
import { Picture } from '@/components/images/Picture';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { isEmpty, isEmptyZero } from '@/core/helpers/checks';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, tabularNums, space, useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { handleImageUrl } from '@/core/helpers/pictures';
import { RMB } from '@/core/settings';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { useStored } from '@/core/store';
import { useLanguage, useTexts } from '@/core/i18n/texts';
import { formatSeconds } from '@/core/helpers/time';
import { useCountdown, type Target } from '@/core/helpers/useCountdown';
import { BasePriceMemoDialog, type BasePriceMemoHandle } from '@/trade/listings/BasePriceMemoDialog';
import { noteOf } from '@/trade/listings/listing';
import { VideoPlayer } from '@/platform/video';
import { Card, Fact } from './parts';
import type { Goods } from './useGoods';
import type { InspectionView } from './useInspection';

/** The time until the item can be delivered: Steam's cool-down for a sale, or the rest of the current lease for a booked rental. */
function Wait({ goods: { side, facts, steam, listing } }: { goods: Goods }) {
  const colours = useColours();
  const t = useTexts();
  const isRent = side === 'rent';
  // The start of the countdown for a cool-down that the opener has passed, until Steam's own details have loaded.
  const [openedAt] = useState(Date.now);
  const target: Target = isRent
    ? listing.Total !== 0 && Number(listing.DeliveryTime) > 0
      ? { atServerTime: Number(listing.DeliveryTime) * 1000 }
      : undefined
    : (facts.CDTimeSec ?? 0) > 0
      ? { inSeconds: Math.ceil(Number(facts.CDTimeSec)), since: steam.answeredAt || openedAt }
      : undefined;
  const left = useCountdown(target);
  if (!target || left <= 0) return null;
  return (
    <View
      style={{
        alignSelf: 'center',
        height: 28,
        marginBottom: space.m,
        paddingHorizontal: space.m,
        gap: 5,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.full,
        backgroundColor: colours.RemarkBgColor,
      }}
    >
      <Clock size={13} color={colours.RemarkColor} />
      <AppText size="small" tone="sub" style={tabularNums}>
        {t(isRent ? 'pre_rent_item' : 'cool_down_left')}
        <AppText size="small" tone="price" bold>
          {formatSeconds(left)}
        </AppText>
        {isRent && t('can_be_delivered')}
      </AppText>
    </View>
  );
}

/** The match scene in a keychain, as a video that loads on demand. */
function Film({ address, cover }: { address: string; cover: string | undefined }) {
  const t = useTexts();
  const { width } = useScreen();
  const [isOn, setOn] = useState(false);
  return (
    <View
      style={{
        height: 200,
        marginTop: space.m,
        marginBottom: space.s,
        borderRadius: corner.m,
        overflow: 'hidden',
        backgroundColor: '#000',
      }}
    >
      {isOn ? (
        <VideoPlayer
          isStarted
          address={handleImageUrl(address)!}
          width={width - 4 * space.m}
          height={200}
          label={t('watch_film')}
        />
      ) : (
        <Touchable
          label={t('watch_film')}
          hitSlop={0}
          onPress={() => setOn(true)}
          style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}
        >
          <Picture
            address={cover}
            width={width - 4 * space.m}
            height={200}
            fit="cover"
            style={{ position: 'absolute', opacity: 0.7 }}
          />
          <View
            style={{
              width: 52,
              height: 52,
              borderRadius: 26,
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: '#00000088',
            }}
          >
            <Play size={24} color={CommonWhite} fill={CommonWhite} />
          </View>
        </Touchable>
      )}
    </View>
  );
}

function InspectAgain({ goods, inspection }: { goods: Goods; inspection: InspectionView }) {
  const colours = useColours();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  if (!isSignedIn || !inspection.sides?.Front || !goods.facts.Support2DInspect) return null;
  const isHand = inspection.view === 'hand';
  const isWaiting = inspection.isWaiting(isHand ? 'hand' : 'again');
  return (
    <Touchable
      disabled={isWaiting}
      accessibilityState={{ busy: isWaiting }}
      onPress={() => inspection.take(isHand ? 'hand' : 'again', true)}
      style={{ height: 24, gap: 4, flexDirection: 'row', alignItems: 'center', opacity: isWaiting ? 0.6 : 1 }}
    >
      <RefreshCw size={13} color={colours.ThemeColor} />
      <AppText size="small" tone="theme">
        {isWaiting ? `${t('sy_inspecting')}...` : t('sy_retryinspect')}
      </AppText>
    </Touchable>
  );
}

/** The owner's note about the item, which can be edited. */
function Remark({ goods: { asset, facts } }: { goods: Goods }) {
  const colours = useColours();
  const t = useTexts();
  const dialog = useRef<BasePriceMemoHandle>(null);
  const edit = () => dialog.current?.showDetailModel(asset, facts.Memo);
  return (
    <>
      {facts.Memo ? (
        <Fact name={t('sy_remark')}>
          <Touchable
            label={`${t('sy_remark')}: ${facts.Memo}`}
            onPress={edit}
            style={{ flexShrink: 1, gap: 6, flexDirection: 'row', alignItems: 'center' }}
          >
            <AppText size={13} align="right" style={{ flexShrink: 1 }}>
              {facts.Memo}
            </AppText>
            <PencilLine size={14} color={colours.LightGrayTitleColor} />
          </Touchable>
        </Fact>
      ) : (
        <Touchable
          onPress={edit}
          style={{
            height: 40,
            marginTop: space.s,
            gap: 5,
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'center',
            borderWidth: 1,
            borderRadius: corner.m,
            borderColor: colours.borderColor,
          }}
        >
          <Plus size={14} color={colours.SubTitleColor} />
          <AppText size={13} tone="sub">
            {t('add_remark')}
          </AppText>
        </Touchable>
      )}
      <BasePriceMemoDialog ref={dialog} />
    </>
  );
}

/** The details that distinguish this item from others of its type. */
function useFacts({ facts, listing, isCS2, side }: Goods): [name: string, value: string][] {
  const t = useTexts();
  const isEnglish = useLanguage() === 'en';
  const inEnglish = (name: string, english: string) => (isEnglish ? name : `${name} (${english})`);
  const withLabel = (value: unknown, label: string | undefined) =>
    `${String(value)}${!label ? '' : isEnglish ? ` (${label})` : `（${label}）`}`;
  const isPainted = isCS2 && (facts.PaintIndex ?? 0) > 0;
  const charm = facts.TypeKey === 'CSGO_Tool_Keychain' ? facts.Keychains?.[0] : undefined;
  const rows: [string, string, unknown][] = [
    [
      inEnglish(t('sy_paintseed2'), 'paint seed'),
      withLabel(facts.PaintSeed, facts.PaintSeedLabel),
      isPainted && (facts.PaintSeed ?? -1) >= 0,
    ],
    [t('charm_series'), String(charm?.Id), charm],
    [t('charm_template'), String(charm?.Pattern), !isEmpty(charm?.Pattern)],
    [inEnglish(t('sy_paintindex'), 'paint index'), withLabel(facts.PaintIndex, facts.PaintLabel), isPainted],
    [
      t('sy_productdeposit'),
      `${RMB}${toMoney(listing.Deposits)}  ${t('sy_rentmaxday')}${listing.RentMaxDay ?? 0}${t('spb_day')}`,
      side === 'rent' && listing.Total !== 0 && !isEmpty(listing.Deposits),
    ],
  ];
  return rows.filter(([, , isThere]) => isThere).map(([name, value]) => [name, value]);
}

export function Facts({ goods, inspection }: { goods: Goods; inspection: InspectionView }) {
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const accounts = useStored('STEAMINFOLIST')?.length ?? 0;
  const hasRemarks = useUser()?.AutoFillBasePrice;
  const { facts, steam, listing, side, isOurs, isWaiting, name } = goods;
  const rows = useFacts(goods);
  const note = noteOf(listing, side);
  const copy = () => copyAndTell(name, t('name_copied'));
  return (
    <Card>
      <Wait goods={goods} />
      {!!name && (
        <View style={{ flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: space.m }}>
          <AppText
            size="title"
            bold
            numberOfLines={3}
            onLongPress={() => void copy()}
            accessibilityRole="header"
            style={{ flexShrink: 1, lineHeight: 24 }}
          >
            {name}
          </AppText>
          <InspectAgain goods={goods} inspection={inspection} />
        </View>
      )}
      {isWaiting && (
        <Skeleton style={{ marginTop: name ? space.m : 0, gap: space.l }}>
          {!name && <Bone width="64%" height={20} />}
          <Bone width="44%" />
          <Bone height={5} />
          <Bone />
          <Bone />
        </Skeleton>
      )}
      {steam.latestFailure && (
        <View style={{ marginTop: space.s, gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
          <AppText size="small" tone="light" style={{ flex: 1 }}>
            {steam.latestFailure.message || t('load_failed')}
          </AppText>
          <Button title={t('try_again')} isMain={false} height={28} onPress={() => void steam.refresh()} />
        </View>
      )}
      {!isEmpty(facts.FrauDwarnings) && (
        <View style={{ marginTop: space.s, gap: 5, flexDirection: 'row', alignItems: 'center' }}>
          <TriangleAlert size={14} color="#FAB346" />
          <AppText size="small" colour="#FAB346" style={{ flexShrink: 1 }}>
            {[facts.FrauDwarnings].flat().join('\n')}
          </AppText>
        </View>
      )}
      {!!facts.HighlightReel && !!facts.Video && (
        <Film address={facts.Video} cover={listing.Icon || listing.GoodsImg} />
      )}
      {!isEmptyZero(facts.PaintWear) && (
        <WearAmount
          wearAmount={facts.PaintWear}
          fade={facts.PaintSeedLabel}
          textSize={14}
          textColor={colours.SubTitleColor}
          maxWidth={width - 4 * space.m}
          indicatorHeight={5}
          arrowSize={{ width: 12, height: 6 }}
          extraStyle={{ marginTop: space.m, marginBottom: space.s }}
        />
      )}
      {rows.map(([title, value], at) => (
        <Fact key={title} name={title} isFirst={!at}>
          {value}
        </Fact>
      ))}
      {isOurs && accounts > 1 && !!facts.SteamNickName && (
        <Fact name={t('sy_belongaccount')} isFirst={!rows.length}>
          <View style={{ flexShrink: 1, gap: 6, flexDirection: 'row', alignItems: 'center' }}>
            <Avatar address={facts.SteamIMG} size={24} />
            <AppText size={13} numberOfLines={1} style={{ flexShrink: 1 }}>
              {facts.SteamNickName}
            </AppText>
          </View>
        </Fact>
      )}
      {/* Hidden while the existing note is unknown, since saving a new one would overwrite it. */}
      {isOurs && hasRemarks && (steam.data || facts.Memo !== undefined) && <Remark goods={goods} />}
      {!!note && (
        <View
          style={{ marginTop: space.s, padding: 10, borderRadius: corner.m, backgroundColor: colours.RemarkBgColor }}
        >
          <AppText size="small" colour={colours.RemarkColor} style={{ lineHeight: 18 }}>
            {t('sy_sellerdesc')}
            {t('colon')}
            {note}
          </AppText>
        </View>
      )}
    </Card>
  );
}
