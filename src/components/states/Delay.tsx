import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useTexts } from '@/core/i18n/texts';
import type { Delay } from '@/core/net/delays';
import { tryAgain } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space } from '@/core/theme/design';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText, type AppTextProps } from '@/components/text/AppText';

/** In one line: what is wrong, and "try again", which loads whatever has failed. */
export function TryAgain({
  said,
  onPress,
  colour,
  align,
  style,
}: {
  /** By default, that it could not load. */
  said?: string;
  /** What else it does. */
  onPress?: () => void;
  colour?: string;
  align?: AppTextProps['align'];
  style?: ViewStyle;
}) {
  const t = useTexts();
  return (
    <Touchable onPress={() => tryAgain(onPress)} style={[{ minHeight: 32, justifyContent: 'center' }, style]}>
      <AppText size={13} tone="theme" colour={colour} align={align}>
        {said || t('load_failed')} · {t('try_again')}
      </AppText>
    </Touchable>
  );
}

/** What `useDelay` says. */
export function DelayNotice({
  delay,
  colour,
  align = 'center',
}: {
  delay: Delay;
  colour?: string;
  align?: AppTextProps['align'];
}) {
  const t = useTexts();
  if (delay.isRepeatable) return <TryAgain said={t('waits_long')} colour={colour} align={align} />;
  return (
    <AppText size={13} tone="sub" align={align} colour={colour}>
      {t('waits_long')}
    </AppText>
  );
}

/** The same over what shows in place of content, or over rows that are about to be replaced. */
export function DelayOverlay({ delay, style }: { delay: Delay | undefined; style?: ViewStyle }) {
  const colours = useColours();
  if (!delay) return null;
  return (
    <View pointerEvents="box-none" style={[styles.place, style]}>
      <View style={[styles.notice, { backgroundColor: colours.FloatingColor }, floating]}>
        <DelayNotice delay={delay} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // What it lies over may be longer than the screen.
  place: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: '100%',
    maxHeight: 360,
    alignItems: 'center',
    justifyContent: 'center',
  },
  notice: {
    minHeight: 40,
    paddingVertical: space.xs,
    paddingHorizontal: space.l,
    justifyContent: 'center',
    borderRadius: corner.l,
  },
});
