import { useState } from 'react';
import { View } from 'react-native';
import Box from 'lucide-react-native/icons/box';
import Gamepad2 from 'lucide-react-native/icons/gamepad-2';
import Hand from 'lucide-react-native/icons/hand';
import Layers2 from 'lucide-react-native/icons/layers-2';
import ScanSearch from 'lucide-react-native/icons/scan-search';
import { rarityOf } from '@/components/goods/Tile';
import { gradient } from '@/components/layout/GradientView';
import { ImageBrowser } from '@/components/images/ImageBrowser';
import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { firstFilled } from '@/core/helpers/checks';
import { CommonWhite } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { handleImageUrl } from '@/core/helpers/pictures';
import { useIsSignedIn } from '@/core/login/session';
import { useStored } from '@/core/store';
import { hexToRgba } from '@/core/helpers/tags';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { LargePicture } from './LargePicture';
import type { Goods } from './useGoods';
import type { InspectionView } from './useInspection';

const PLAIN = 255;
const INSPECTED = 380;
/** The height of the buttons below the pictures. */
const BELOW = 48;
const SIDE = (INSPECTED - BELOW) / 2 - 10;

/** A dark background in both themes, with a glow in the colour of the item's rarity. */
const stage = (rarity: string | undefined) => {
  const [near, far] = [hexToRgba(rarity ?? '#8A93B8', '0.34'), hexToRgba(rarity ?? '#8A93B8', '0')];
  return gradient(
    `radial-gradient(ellipse 78% 70% at 50% 46%, ${near}, ${far}), linear-gradient(180deg, #28292E, #1D1E22)`,
  );
};

interface PillProps {
  icon: typeof Box;
  title: string;
  isWaiting?: boolean;
  onPress: () => void;
}

function Pill({ icon: Icon, title, isWaiting, onPress }: PillProps) {
  return (
    <Touchable
      disabled={isWaiting}
      accessibilityState={{ busy: isWaiting }}
      hitSlop={{ top: 7, bottom: 7 }}
      onPress={onPress}
      style={{
        height: 28,
        paddingHorizontal: space.m,
        gap: 5,
        flexDirection: 'row',
        alignItems: 'center',
        opacity: isWaiting ? 0.6 : 1,
      }}
    >
      <Icon size={13} color={CommonWhite} />
      <AppText size="small" colour={CommonWhite}>
        {title}
      </AppText>
    </Touchable>
  );
}

/** The buttons for inspections: both sides, in hand, the 3D model, and in the game. */
function Pills({ goods, inspection, isInspected }: { goods: Goods; inspection: InspectionView; isInspected: boolean }) {
  const page = usePage();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const shareAddress = useStored('ShareUrlKey') ?? '';
  const { facts, params, asset } = goods;
  if (!isSignedIn || facts.HighlightReel) return null;
  const isHand = inspection.view === 'hand';
  const pills: (PillProps | false | undefined)[] = [
    !isInspected &&
      facts.Support2DInspect && {
        icon: ScanSearch,
        title: inspection.isWaiting('sides') ? `${t('sy_inspecting')}...` : `2D${t('sy_jianshi')}`,
        isWaiting: inspection.isWaiting('sides'),
        onPress: () => inspection.take('sides'),
      },
    isInspected &&
      facts.SupportAnimationInspect && {
        icon: isHand ? Layers2 : Hand,
        title: t(isHand ? 'both_sides' : inspection.isWaiting('hand') ? 'in_hand_waiting' : 'in_hand'),
        isWaiting: inspection.isWaiting(isHand ? 'sides' : 'hand'),
        onPress: inspection.turn,
      },
    facts.Support3DInspect && {
      icon: Box,
      title: `3D${t('sy_jianshi')}`,
      onPress: () => page.push('/View3D', { url: `${shareAddress}ModalCom?assetId=${asset}`, page: params }),
    },
    facts.SupportInGameInspect && {
      icon: Gamepad2,
      title: t('youxineijianshi'),
      onPress: () => page.push('/ViewCsPlay', { page: params }),
    },
  ];
  const shown = pills.filter((pill): pill is PillProps => !!pill);
  if (!shown.length) return null;
  return (
    <View
      style={{
        position: 'absolute',
        bottom: space.l,
        alignSelf: 'center',
        flexDirection: 'row',
        borderRadius: corner.full,
        backgroundColor: 'rgba(255, 255, 255, 0.14)',
      }}
    >
      {shown.map((pill, at) => (
        <View key={pill.title} style={{ flexDirection: 'row', alignItems: 'center' }}>
          {at > 0 && <View style={{ width: 1, height: 11, backgroundColor: 'rgba(255, 255, 255, 0.24)' }} />}
          <Pill {...pill} />
        </View>
      ))}
    </View>
  );
}

function ProtectedBadge() {
  const t = useTexts();
  return (
    <AppText
      size="tiny"
      colour={CommonWhite}
      style={{
        position: 'absolute',
        left: space.m,
        top: space.s,
        paddingHorizontal: 6,
        lineHeight: 18,
        borderRadius: corner.s,
        overflow: 'hidden',
        backgroundColor: 'rgba(47, 143, 168, 0.9)',
      }}
    >
      {t('mark_protected')}
    </AppText>
  );
}

/** The picture of the item's type, or the inspection pictures of this item. */
export function Stage({ goods, inspection }: { goods: Goods; inspection: InspectionView }) {
  const t = useTexts();
  const { width } = useScreen();
  const [opened, setOpened] = useState<'sides' | 'hand'>();
  const { facts, listing, params } = goods;
  const { sides, hand, view } = inspection;
  const icon = listing.Icon || listing.GoodsImg;
  const isPlain = !sides?.Front;
  const isInspected = !!(sides?.Front || hand);
  // `IsTwoDView` tells before the pictures have loaded how much height they need.
  const plainHeight = listing.IsTwoDView && !goods.steam.data ? INSPECTED : PLAIN;
  const badge = params.goodsInfo.Tradable === false && params.goodsInfo.Sealed && <ProtectedBadge />;
  const open = () => void (sides?.View && setOpened('sides'));
  const applied = facts.TypeKey === 'CSGO_Tool_Keychain' ? [] : [...(facts.Keychains ?? []), ...(facts.Stickers ?? [])];
  const close = () => setOpened(undefined);
  return (
    <View style={stage(rarityOf(firstFilled(facts.Property, listing.Property)))}>
      {isPlain && (
        <View style={{ height: plainHeight, paddingBottom: BELOW, alignItems: 'center', justifyContent: 'center' }}>
          {!!icon && (
            <Picture
              address={icon}
              width={315}
              height={210}
              fit={facts.HighlightReel ? 'cover' : 'contain'}
              label={listing.GoodsName}
            />
          )}
          {!isInspected && <Pills goods={goods} inspection={inspection} isInspected={false} />}
          {badge}
        </View>
      )}
      {isInspected && (
        <View style={{ height: INSPECTED, paddingBottom: BELOW, alignItems: 'center', justifyContent: 'center' }}>
          {view === 'hand' && hand ? (
            <Touchable label={t('in_hand')} hitSlop={0} pressedOpacity={0.9} onPress={() => setOpened('hand')}>
              <Picture address={hand} width={Math.ceil(width)} height={Math.ceil(width * 0.56)} />
            </Touchable>
          ) : (
            (
              [
                ['front_side', sides?.Front],
                ['back_side', sides?.Back],
              ] as const
            ).map(
              ([name, address]) =>
                !!address && (
                  <Touchable
                    key={name}
                    label={t(name)}
                    disabled={!sides?.View}
                    hitSlop={0}
                    pressedOpacity={0.9}
                    onPress={open}
                  >
                    <Picture address={address} width={width - 2 * space.l} height={SIDE} />
                    <AppText
                      size={9}
                      bold
                      colour={CommonWhite}
                      style={{ position: 'absolute', top: 5, right: 5, opacity: 0.3 }}
                    >
                      TAVRolin
                    </AppText>
                  </Touchable>
                ),
            )
          )}
          <Pills goods={goods} inspection={inspection} isInspected />
          {badge}
        </View>
      )}
      {isInspected && applied.length > 0 && (
        <View
          style={{
            height: 56,
            paddingHorizontal: space.m,
            gap: space.s,
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'flex-end',
            backgroundColor: 'rgba(0, 0, 0, 0.22)',
          }}
        >
          {applied.map(({ Icon, Img, Name }, at) => (
            <Picture key={at} address={Icon || Img} width={40} height={40} label={Name} />
          ))}
        </View>
      )}
      {opened === 'sides' && <LargePicture goods={goods} onClose={close} />}
      <ImageBrowser
        visible={opened === 'hand'}
        imageUrls={hand ? [{ url: handleImageUrl(hand)! }] : []}
        onClose={close}
      />
    </View>
  );
}
