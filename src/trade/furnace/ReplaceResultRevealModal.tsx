import { useImperativeHandle, useLayoutEffect, useState, type Ref } from 'react';
import { Animated, Easing, PanResponder, StyleSheet, View, type ViewStyle } from 'react-native';
import Hand from 'lucide-react-native/icons/hand';
import Star from 'lucide-react-native/icons/star';
import { Touchable } from '@/components/buttons/Touchable';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { ModalContainer } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import type { SimulationOutcome } from '@/core/api/formulas';
import { getRelationship, type RelatedGoods } from '@/core/api/itemTypes';
import { filled } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { CommonWhite } from '@/core/theme/colours';
import { corner, nativeDriver, space, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { CloseButton } from './CloseButton';
import { markCloudResultSeen, markFurnaceSeen } from './api';
import { gradeOfOutcome } from './grades';

/** The result of a trade-up. */
interface RevealedItem extends Partial<SimulationOutcome> {
  /** The item's record, in rows of cloud replaces. */
  RealGood?: Pick<RevealedItem, 'HashName' | 'SPName' | 'GoodsImg'> | null;
  /** The trade-up that the result is from: a cloud replace or a furnace. */
  YunReplaceId?: string;
  FurnaceID?: string;
  /** The id of a bounty, whose list reports to the server by itself. */
  ID?: string;
  /**
   * The grade: 6 covert and special items, 5 classified, 4 restricted, 3 mil-spec; anything else counts as industrial.
   */
  Rarity?: number;
  /** The case that the item is from, since some items are in several cases. */
  WeaponBoxName?: string;
  GoodsImage?: string;
  GoodsName?: string;
}

/**
 * Tells the server that the user has seen a result. The card is already closed. If this fails, the lists keep the
 * result hidden.
 */
async function reportSeen({ YunReplaceId, FurnaceID }: RevealedItem) {
  if (YunReplaceId) await callApi(markCloudResultSeen, { yunReplaceId: YunReplaceId }, { quiet: true });
  if (FurnaceID) await callApi(markFurnaceSeen, { furnaceId: FurnaceID }, { quiet: true });
}

interface RevealProps {
  ref: Ref<RevealHandle>;
  /** Called when the card has closed. `isSeen`: the user has revealed the result. */
  onClosed?: (isSeen: boolean, item: RevealedItem) => void;
}

export interface RevealHandle {
  /** Resolves to whether the card has opened. */
  showModal: (result: RevealedItem) => Promise<boolean>;
  showHashNameModal: (hashName: string, rarity: number | undefined) => void;
  hideModal: () => void;
}

/** How far the cover must be dragged up or down, in points. Sideways, it is half of the cover's width. */
const UP_OR_DOWN = 130;

// Without it, a browser would scroll the page.
const dragged = { touchAction: 'none', cursor: 'grab', userSelect: 'none' } as unknown as ViewStyle;

/** The star behind the item. It fades in, then pulses and rotates. */
function Glow({ colour }: { colour: string }) {
  const [{ opacity, scale, turn }] = useState(() => ({
    opacity: new Animated.Value(0),
    scale: new Animated.Value(1),
    turn: new Animated.Value(0),
  }));
  useLayoutEffect(() => {
    const to = (value: Animated.Value, toValue: number, duration: number, easing = Easing.linear) =>
      Animated.timing(value, { toValue, duration, easing, ...nativeDriver });
    const beat = Animated.loop(Animated.sequence([to(scale, 1.2, 300), to(scale, 0.8, 300), to(scale, 1, 150)]));
    const spin = Animated.loop(to(turn, 1, 6000));
    const appear = to(opacity, 1, 1000, Easing.ease);
    appear.start(({ finished }) => {
      if (!finished) return;
      beat.start();
      spin.start();
    });
    return () => [appear, beat, spin].forEach((each) => each.stop());
  }, [opacity, scale, turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.View style={[styles.glow, { opacity, transform: [{ scale }, { rotate }] }]}>
      <Star size={190} strokeWidth={0.4} color={colour} fill={colour} fillOpacity={0.3} />
    </Animated.View>
  );
}

/** The cover of the card, which the user drags away. */
function Cover({ width, height, onAway }: { width: number; height: number; onAway: () => void }) {
  const t = useTexts();
  const [place] = useState(() => new Animated.ValueXY());
  const [rest, setRest] = useState({ x: 0, y: 0 });
  const pan = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderMove: (_event, { dx, dy }) => place.setValue({ x: rest.x + dx, y: rest.y + dy }),
    onPanResponderRelease: (_event, { dx, dy }) => {
      const end = { x: rest.x + dx, y: rest.y + dy };
      if (Math.abs(end.x) > width / 2 || Math.abs(end.y) > UP_OR_DOWN) onAway();
      else setRest(end);
    },
  });
  return (
    <Animated.View
      {...pan.panHandlers}
      style={[
        styles.cover,
        dragged,
        { width, height, transform: place.getTranslateTransform() },
        gradient('linear-gradient(135deg, #3B4CB8, #1B2250 60%, #3B2A78)'),
      ]}
    >
      <Hand size={38} strokeWidth={1.4} color={CommonWhite} />
      <AppText size="large" bold colour={CommonWhite}>
        {t('reveal_drag')}
      </AppText>
    </Animated.View>
  );
}

/** Shows the result of a trade-up below a cover that the user drags away. It opens once the item has loaded. */
export function ReplaceResultRevealModal({ ref, onClosed }: RevealProps) {
  const t = useTexts();
  const screen = useScreen();
  const [shown, setShown] = useState<{ item: RevealedItem; box?: RelatedGoods }>();
  const [isRevealed, setRevealed] = useState(false);
  const { run: open } = useAction(async (hashName: string, given?: RevealedItem, Rarity?: number) => {
    // Name and grade are already known, so the card also opens if this request fails. Otherwise the result would stay
    // hidden.
    const record = callApi(getRelationship, { steamGameId: CS2, hashName }, { quiet: true }).catch(() => null);
    // An item that comes out of no case may have no record at all.
    const { CurrentGoods, RelationshipGoods } = (await ToastUtil.showLoading(record)) ?? {};
    setRevealed(false);
    const boxes = RelationshipGoods ?? [];
    setShown({
      item: given ?? ({ Name: hashName, ...filled(CurrentGoods), Rarity } as RevealedItem),
      box: boxes.find(({ Name }) => Name === given?.WeaponBoxName) ?? boxes[0],
    });
  });
  useImperativeHandle(ref, () => ({
    showModal: (result) => open(result.RealGood?.HashName || result.HashName || '', result),
    showHashNameModal: (hashName, rarity) => void open(hashName, undefined, rarity),
    hideModal: () => setShown(undefined),
  }));

  if (!shown) return null;
  const { item, box } = shown;
  const width = Math.min(screen.width - 30, 420);
  const height = (width * 260) / 345;
  const { light, dark } = gradeOfOutcome(item.Rarity);
  const name = item.RealGood?.SPName || item.SPName || item.Name || item.GoodsName || '';
  const close = () => {
    setShown(undefined);
    if (isRevealed) void reportSeen(item).catch(() => undefined);
    onClosed?.(isRevealed, item);
  };
  return (
    <ModalContainer
      maskClosable={false}
      onClose={close}
      label={t('reveal_result')}
      overlayBackgroundColor="rgba(0, 0, 0, 0.82)"
      style={{ alignItems: 'center', justifyContent: 'center' }}
      contentStyle={{ overflow: 'visible' }}
    >
      <View
        style={[styles.card, { width, height }, gradient(`radial-gradient(circle at 50% 40%, ${light}, ${dark} 75%)`)]}
      >
        {isRevealed && <Glow colour={light} />}
        <View style={styles.item} aria-hidden={!isRevealed}>
          <Picture
            address={item.RealGood?.GoodsImg || item.GoodsImg || item.GoodsImage || item.Img || item.Icon}
            width={211}
            height={height - 100}
            fit="contain"
          />
        </View>
        <View style={styles.words} aria-hidden={!isRevealed}>
          <AppText colour={CommonWhite} align="center" numberOfLines={2}>
            {name}
          </AppText>
          {box && (
            <View style={styles.box}>
              <Picture address={box.Icon} width={30} height={24} fit="contain" />
              <AppText size="small" colour={CommonWhite} numberOfLines={1}>
                {box.Name}
              </AppText>
            </View>
          )}
        </View>
        {!isRevealed && <Cover width={width} height={height} onAway={() => setRevealed(true)} />}
      </View>
      <View style={styles.foot}>
        {!isRevealed && (
          // A button for users who can't drag.
          <Touchable onPress={() => setRevealed(true)} style={styles.direct}>
            <AppText size="small" colour={CommonWhite}>
              {t('reveal_directly')}
            </AppText>
          </Touchable>
        )}
        <CloseButton onPress={close} />
      </View>
    </ModalContainer>
  );
}

const styles = StyleSheet.create({
  // Puts the cover above the content below it while it is dragged.
  card: { borderRadius: corner.l, alignItems: 'center', zIndex: 1 },
  glow: { position: 'absolute', top: 10, width: 200, height: 200, alignItems: 'center', justifyContent: 'center' },
  item: { marginTop: 24, alignItems: 'center' },
  words: { position: 'absolute', left: space.l, right: space.l, bottom: space.s, gap: space.xs, alignItems: 'center' },
  box: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  cover: {
    position: 'absolute',
    top: 0,
    left: 0,
    gap: space.m,
    borderRadius: corner.l,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // A fixed height, so that the close button doesn't move when the other button disappears.
  foot: { height: 112, gap: space.m, alignItems: 'center', justifyContent: 'flex-end' },
  direct: { height: 40, paddingHorizontal: space.l, justifyContent: 'center' },
});
