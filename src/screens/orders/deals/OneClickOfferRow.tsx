import { useLayoutEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, nativeDriver, space, tabularNums, useScreen } from '@/core/theme/design';
import { OfferStep, type OneClickOfferItem } from '../api';

const labels: Partial<Record<number, TextKey>> = {
  [OfferStep.toSend]: 'os_send_offer',
  [OfferStep.toAccept]: 'os_receive_offer',
  [OfferStep.toConfirm]: 'os_token_confirmation',
};

interface OneClickOfferRowProps {
  offer: OneClickOfferItem;
  /** The user confirms trades in this app; otherwise the row only says that Steam waits. */
  confirmsHere: boolean;
  isBusy: boolean;
  isDisabled: boolean;
  onPress: () => void;
  /** Loads the other party's profile again. */
  onRefresh: () => void;
  isRefreshing: boolean;
}

/** An order whose Steam offer waits for the user, with the trade partner. */
export function OneClickOfferRow({
  offer,
  confirmsHere,
  isBusy,
  isDisabled,
  onPress,
  onRefresh,
  isRefreshing,
}: OneClickOfferRowProps) {
  const colours = useColours();
  const t = useTexts();
  const { State, Count, JoinTime, Level, LevelIcon } = offer;
  const { isNarrow } = useScreen();
  const label = State === OfferStep.toConfirm && !confirmsHere ? undefined : labels[State];
  const button = label && (
    <Button
      commits
      title={t(label)}
      height={isNarrow ? 38 : 34}
      isBusy={isBusy}
      isDisabled={isDisabled}
      onPress={onPress}
    />
  );
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={styles.row}>
        <View>
          <GoodsPicOnGradientLayer
            width={68}
            height={48}
            simplify
            goodsPic={offer.GoodsIcon}
            gameId={String(offer.GameId)}
          />
          {Count > 1 && (
            <View style={styles.count}>
              <AppText size="tiny" colour="#FFFFFF" style={tabularNums}>
                x{Count}
              </AppText>
            </View>
          )}
        </View>
        <View style={styles.name}>
          <AppText numberOfLines={2} style={styles.text}>
            {offer.GoodsName}
          </AppText>
          {State === OfferStep.toConfirm && !confirmsHere && (
            <AppText size="small" tone="price">
              {t('steam_token_wait_deal')}
            </AppText>
          )}
        </View>
        {!isNarrow && button}
        {State === OfferStep.done && (
          <AppText size={13} tone="light">
            {t('offer_done')}
          </AppText>
        )}
      </View>
      <View style={[styles.partner, { backgroundColor: colours.TagBackGroundColor }]}>
        <Avatar address={offer.Avatar} size={20} />
        <AppText size={isNarrow ? 'tiny' : 'small'} tone="sub" fits style={[tabularNums, styles.joined]}>
          {`${t('joined_Steam_on')}${t('colon')}${(JoinTime ?? '').split(' ')[0]}`}
        </AppText>
        <View
          accessible
          accessibilityLabel={t('steam_level', { level: Level })}
          style={[styles.level, { borderColor: colours.SubLightGrayTitleColor }]}
        >
          <AppText size="tiny" tone="sub" style={tabularNums}>
            {Level}
          </AppText>
        </View>
        {!!LevelIcon && <Picture address={LevelIcon} width={20} height={20} />}
        <Touchable
          label={t('ob_make_sure_tip_3')}
          hitSlop={0}
          disabled={isRefreshing}
          accessibilityState={{ busy: isRefreshing }}
          onPress={onRefresh}
          style={styles.refresh}
        >
          <Turning isOn={isRefreshing}>
            <RefreshCw size={15} color={colours.LightGrayTitleColor} />
          </Turning>
        </Touchable>
      </View>
      {isNarrow && button}
    </View>
  );
}

function Turning({ isOn, children }: { isOn: boolean; children: ReactNode }) {
  const [turn] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    if (!isOn) return undefined;
    turn.setValue(0);
    const loop = Animated.loop(Animated.timing(turn, { toValue: 1, duration: 1000, ...nativeDriver }));
    loop.start();
    return () => {
      loop.stop();
      turn.setValue(0);
    };
  }, [isOn, turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  card: { marginHorizontal: space.m, marginTop: space.s, padding: space.m, gap: space.m, borderRadius: corner.l },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  count: {
    position: 'absolute',
    right: 2,
    bottom: 2,
    paddingHorizontal: 3,
    borderRadius: 3,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  name: { flex: 1, gap: 2 },
  text: { lineHeight: 19 },
  partner: {
    height: 40,
    paddingLeft: space.s,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.s,
  },
  joined: { flexShrink: 1 },
  level: {
    minWidth: 22,
    height: 22,
    paddingHorizontal: 2,
    borderWidth: 1.5,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
  },
  refresh: { width: 40, height: 40, marginLeft: 'auto', alignItems: 'center', justifyContent: 'center' },
});
