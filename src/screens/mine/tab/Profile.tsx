import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { isEmpty } from '@/core/helpers/checks';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useColours } from '@/core/theme/colours';
import { nativeDriver, space } from '@/core/theme/design';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { useLanguage, useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import type { SteamTradeState } from '../api';
import { verdictOn } from './tradeState';

/** An icon that rotates during a check. */
function RefreshIcon({ isTurning }: { isTurning: boolean }) {
  const colours = useColours();
  const [turn] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    if (!isTurning) return undefined;
    const loop = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 1000, easing: Easing.linear, ...nativeDriver }),
    );
    loop.start();
    return () => {
      loop.stop();
      turn.setValue(0);
    };
  }, [turn, isTurning]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <RefreshCw size={14} color={colours.LightGrayTitleColor} />
    </Animated.View>
  );
}

interface TradeStateProps {
  state: SteamTradeState;
  isChecking: boolean;
  onCheck: (turns?: boolean) => void;
}

/** Whether the Steam accounts can trade, and when that was checked. */
function TradeState({ state, isChecking, onCheck }: TradeStateProps) {
  const t = useTexts();
  const isChinese = useLanguage() === 'zh';
  const { title, icon: Icon, colour, isFine } = verdictOn(state);
  const { UpdateTime: days } = state;
  const age = isFine && !isEmpty(days) ? t(days === 0 ? 'trade_state_new' : 'zel_tradestate_updatetime', { days }) : '';
  const whole = isChinese && age ? `${t(title)} 丨${age}` : t(title);
  return (
    <View>
      <View style={styles.line}>
        <Touchable onPress={() => onCheck()} style={[styles.line, styles.shrink]}>
          <Icon size={14} color={colour} />
          <AppText size="small" tone="sub" numberOfLines={1} style={styles.shrink}>
            {whole}
          </AppText>
        </Touchable>
        <Touchable label={t('check_again')} hitSlop={{ top: 14, bottom: 14, right: 20 }} onPress={() => onCheck(true)}>
          <RefreshIcon isTurning={isChecking} />
        </Touchable>
      </View>
      {!isChinese && !!age && (
        <Touchable onPress={() => onCheck()} hitSlop={0}>
          <AppText size="small" tone="light" numberOfLines={1}>
            {age}
          </AppText>
        </Touchable>
      )}
    </View>
  );
}

/** The user's profile, with the trade state of their Steam accounts. Guests see a link to the login. */
export function Profile({ trade }: { trade: Omit<TradeStateProps, 'state'> & { state?: SteamTradeState } }) {
  const page = usePage();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const stored = useUser();
  const user = isSignedIn ? stored : undefined;
  const copyName = (name: string) => copyAndTell(name, t('mine_copy_nickname'));
  return (
    <View style={styles.person}>
      <Touchable
        label={isSignedIn ? t('my_profile') : t('login')}
        onPress={() => (isSignedIn ? page.navigate('/Setting') : Router.login())}
      >
        <Avatar address={user?.UserHead} size={64} />
      </Touchable>
      <View style={[styles.names, user && styles.top]}>
        <Touchable
          onPress={() => (isSignedIn ? user && void copyName(user.UserName) : Router.login())}
          style={styles.name}
        >
          <AppText size="head" bold numberOfLines={1}>
            {user?.UserName ?? t('mine_click_login')}
          </AppText>
        </Touchable>
        {user && trade.state && <TradeState {...trade} state={trade.state} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  person: { height: 76, flexDirection: 'row', alignItems: 'center', gap: space.l },
  names: { flex: 1, gap: space.xs },
  // Keeps the name in place when the lines below it load.
  top: { alignSelf: 'flex-start', paddingTop: 6 },
  name: { alignSelf: 'flex-start', maxWidth: '100%' },
  line: { minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrink: { flexShrink: 1 },
});
