import { useLayoutEffect, useState } from 'react';
import { ActivityIndicator, Animated, Easing, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { ProgressBar } from '@/components/layout/ProgressBar';
import { AppText } from '@/components/text/AppText';
import { moneyText } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { CommonF67027, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, nativeDriver, space, tabularNums } from '@/core/theme/design';
import type { FurnaceDetailInfo } from '@/trade/furnace/records';

interface BreathingImageButtonProps {
  title: string;
  onPress: () => void;
  isBusy?: boolean;
  isDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
  scaleFrom?: number;
  scaleTo?: number;
  /** The duration of growing, and of shrinking, in milliseconds. */
  duration?: number;
}

/** A button that pulses. */
export function BreathingImageButton({
  title,
  onPress,
  isBusy = false,
  isDisabled = false,
  style,
  scaleFrom = 1,
  scaleTo = 1.06,
  duration = 800,
}: BreathingImageButtonProps) {
  const [scale] = useState(() => new Animated.Value(scaleFrom));
  useLayoutEffect(() => {
    const to = (toValue: number) =>
      Animated.timing(scale, { toValue, duration, easing: Easing.inOut(Easing.quad), ...nativeDriver });
    scale.setValue(scaleFrom);
    const breath = Animated.loop(Animated.sequence([to(scaleTo), to(scaleFrom)]));
    breath.start();
    return () => breath.stop();
  }, [scale, scaleFrom, scaleTo, duration]);
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Touchable
        label={title}
        onPress={onPress}
        disabled={isDisabled || isBusy}
        accessibilityState={{ busy: isBusy, disabled: isDisabled }}
        pressedOpacity={0.9}
        style={[
          styles.breathing,
          gradient('linear-gradient(180deg, #FFD98A, #F6A12C)'),
          isDisabled && { opacity: 0.6 },
          style,
        ]}
      >
        <AppText size="large" bold colour="#7E3D00" style={isBusy && { opacity: 0 }}>
          {title}
        </AppText>
        {isBusy && <ActivityIndicator color="#7E3D00" style={StyleSheet.absoluteFill} />}
      </Touchable>
    </Animated.View>
  );
}

/** The materials that the user has added, and their share of the total value. */
export function MaterialProgressCard({
  furnaceDetailInfo: furnace,
  containerStyle,
}: {
  furnaceDetailInfo: FurnaceDetailInfo;
  containerStyle?: StyleProp<ViewStyle>;
}) {
  const t = useTexts();
  const colours = useColours();
  const rate = furnace.UserAddRate || 0;
  const money = (amount: number | string) => (
    <AppText style={tabularNums}>
      <AppText size="small">{RMB}</AppText>
      {moneyText(amount)}
    </AppText>
  );
  const column = (title: string, amount: number | string) => (
    <View style={styles.column}>
      <AppText size="small" tone="light" numberOfLines={2}>
        {title}
      </AppText>
      {money(amount)}
    </View>
  );
  return (
    <View style={[styles.card, { backgroundColor: colours.BackGroundColor }, containerStyle]}>
      <AppText size="small" tone="light">
        {t('furnace_i_added')}
      </AppText>
      <AppText size="small" tone="light" style={styles.share}>
        {money(furnace.UserAddPrice || 0)}
        {` ${t('furnace_share_of_value')} `}
        <AppText size="small" colour={CommonF67027} style={tabularNums}>
          {`${rate}%`}
        </AppText>
      </AppText>
      <ProgressBar
        progress={rate / 100}
        height={2}
        barColor="rgba(255, 98, 25, 0.3)"
        fillColor="#FF6219"
        containerStyle={styles.bar}
      />
      <View style={styles.columns}>
        {column(t('furnace_total_value'), furnace.AllMaterialPrice)}
        {column(t('furnace_total_asked'), furnace.PublicTotalPrice || 0)}
      </View>
    </View>
  );
}

/** A short text on a coloured background. */
export function Label({
  text,
  colour = CommonWhite,
  background,
  border,
  style,
}: {
  text: string;
  colour?: string;
  background?: string;
  border?: string;
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <View
      style={[
        styles.label,
        { backgroundColor: background, borderColor: border ?? background, borderWidth: border ? 0.5 : 0 },
        style,
      ]}
    >
      <AppText size="tiny" colour={colour} numberOfLines={1} style={tabularNums}>
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  breathing: { height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  card: { padding: space.m, borderRadius: corner.m },
  share: { marginTop: 4 },
  bar: { marginTop: 7, marginBottom: 14 },
  columns: { flexDirection: 'row', gap: space.m },
  column: { flex: 1, gap: 2, justifyContent: 'space-between' },
  label: { height: 17, paddingHorizontal: 5, borderRadius: 3, alignItems: 'center', justifyContent: 'center' },
});
