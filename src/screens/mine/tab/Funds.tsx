import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { GradientView } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { getUserFundInfo } from '@/core/api/user';
import { useApiQuery } from '@/core/net/queries';
import { CommonWhite } from '@/core/theme/colours';
import { corner, mainGradient, space } from '@/core/theme/design';
import { useIsSignedIn, useOwner } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { usePage } from '@/core/navigation/page';

function Half({ title, amount, onPress }: { title: string; amount: number | undefined; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} hitSlop={0} style={styles.half}>
      <Price amount={amount} sign={`${RMB} `} size="head" colour={CommonWhite} />
      <AppText size="small" colour={CommonWhite} numberOfLines={1}>
        {title}
      </AppText>
    </Touchable>
  );
}

/** The balances of the wallet and of the fund for purchase requests. */
export function Funds() {
  const page = usePage();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const { data } = useApiQuery(getUserFundInfo, undefined, { when: isSignedIn, quiet: true });
  // The last response, shown at the next start until the new one arrives.
  const last = useStored('FUNdINFO');
  useEffect(() => {
    if (data) stored.set('FUNdINFO', data);
  }, [data]);
  // Only guests see 0. After an expired login the amounts are hidden, since a 0 would look as if the money were gone.
  const isGuest = !useOwner();
  const funds = isSignedIn ? (data ?? last) : isGuest ? { Money: 0, PurchaseMoney: 0 } : undefined;
  return (
    <GradientView colors={mainGradient} style={styles.card}>
      <Half title={t('mine_qianbao')} amount={funds?.Money} onPress={() => page.navigate('/MyWallet')} />
      <View style={styles.divider} />
      <Half title={t('mine_qgzh')} amount={funds?.PurchaseMoney} onPress={() => page.navigate('/AskBuyAccount')} />
    </GradientView>
  );
}

const styles = StyleSheet.create({
  card: { height: 76, borderRadius: corner.l, flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1, height: '100%', paddingHorizontal: space.l, gap: 2, justifyContent: 'center' },
  divider: { width: 1, height: 28, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
});
