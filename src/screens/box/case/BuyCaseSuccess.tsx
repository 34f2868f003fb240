import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Boxes from 'lucide-react-native/icons/boxes';
import Link2 from 'lucide-react-native/icons/link-2';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { space } from '@/core/theme/design';
import { accent } from '../colours';
import { useTurning } from '../widgets/useTurning';

const CONNECTING = 5000;

/** Shown after a purchase: first "connecting to Steam", then that the cases wait to be opened. */
export default function BuyCaseSuccess() {
  const page = usePage();
  const t = useTexts();
  const [isWaiting, setWaiting] = useState(false);
  const turning = useTurning(1000);
  useEffect(() => {
    const timer = setTimeout(() => setWaiting(true), CONNECTING);
    return () => clearTimeout(timer);
  }, []);
  const Icon = isWaiting ? Boxes : Link2;
  return (
    <View style={[{ flex: 1, alignItems: 'center', paddingTop: 164 }, ground]}>
      <View style={styles.disc}>
        <Animated.View style={[styles.ring, turning]} />
        <Icon size={64} strokeWidth={1.2} color={accent} />
      </View>
      <AppText size="head" bold align="center" accessibilityRole="header" style={{ marginTop: space.xl }}>
        {t(isWaiting ? 'box_waiting' : 'box_connecting')}
      </AppText>
      <AppText tone="sub" align="center" style={{ margin: space.m, marginHorizontal: 40 }}>
        {t(isWaiting ? 'box_busy_tip' : 'box_leave_tip')}
      </AppText>
      {isWaiting && (
        <View style={{ flexDirection: 'row', gap: space.m, padding: space.l }}>
          <Button
            title={t('box_see_order')}
            isMain={false}
            onPress={() => page.navigate('/BoxOrder', { from: '/BuyCaseSuccess' })}
            style={{ flex: 1 }}
          />
          <Button title={t('box_go_on')} onPress={() => Router.goBack()} style={{ flex: 1 }} />
        </View>
      )}
    </View>
  );
}

const ground = gradient('radial-gradient(ellipse 90% 50% at 50% 30%, #0F3B66, #060F1B 80%)');

const styles = StyleSheet.create({
  disc: {
    width: 208,
    height: 208,
    borderRadius: 104,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 174, 255, 0.08)',
  },
  ring: {
    ...StyleSheet.absoluteFill,
    borderRadius: 104,
    borderWidth: 3,
    borderColor: 'rgba(0, 174, 255, 0.16)',
    borderTopColor: accent,
  },
});
