import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { AppText } from '@/components/text/AppText';
import { CommonWhite } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { isEmptyZero } from '@/core/helpers/checks';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { useIsBeingPaid } from '@/trade/payment/openPayments';
import { buttonsOf, hasBar, priceLines, type BarInput } from '../bar';
import type { TradeActions } from '../useTradeActions';
import type { Goods } from '../useGoods';

/** The item's details, its price and the trade buttons, over the game in landscape format. */
export function LandscapeBar({ goods, actions }: { goods: Goods; actions: TradeActions }) {
  const t = useTexts();
  const { width, height } = useScreen();
  const { facts, listing, side, params, isCS2, isLoaded, isTraded, isGone, failure, answeredAt } = goods;
  const input: BarInput = { listing, side, params, is3D: true, isInGame: true, now: getCurrentSecond(answeredAt) };
  const isBeingPaid = useIsBeingPaid({ goodsNums: [goods.num] });
  const isOffered = isLoaded && isTraded && !isGone && !failure && !isBeingPaid && hasBar(input);
  const isPainted = isCS2 && (facts.PaintIndex ?? 0) > 0;
  const lines = [
    isPainted && (facts.PaintSeed ?? -1) >= 0 && `${t('sy_paintseed')}${t('colon')}${facts.PaintSeed}`,
    isPainted && `${t('sy_paintindex')}${t('colon')}${facts.PaintIndex}`,
    !isEmptyZero(facts.PaintWear) && `${t('sy_wear')}${t('colon')}${facts.PaintWear}`,
    ...(isOffered ? priceLines(input) : []).map(
      ({ label, amount, isDaily }) =>
        `${label ? t(label) + t('colon') : ''}${RMB}${amount}${isDaily ? t('sale_day') : ''}`,
    ),
  ].filter(Boolean);
  // Without a `from` parameter, there is no gift button here.
  const buttons = isOffered ? buttonsOf(input).filter(({ action }) => action !== 'give' || params.from) : [];
  return (
    <View style={[styles.bar, width < height && styles.upright]}>
      <View style={styles.facts}>
        {lines.map((line) => (
          <AppText key={String(line)} size="small" colour={CommonWhite} numberOfLines={1} style={tabularNums}>
            {line}
          </AppText>
        ))}
      </View>
      <View style={styles.buttons}>
        {buttons.map(({ action, title, isMain }) => (
          <Button
            key={action}
            title={t(title)}
            height={36}
            isMain={!!isMain}
            {...actions.stateOf(action)}
            onPress={() => actions.run(action)}
            style={styles.button}
            titleStyle={styles.title}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexShrink: 1, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  /** A browser window in portrait format has no room for both side by side. */
  upright: { flexDirection: 'column', alignItems: 'flex-end' },
  buttons: { gap: space.s, flexDirection: 'row' },
  facts: {
    flexShrink: 1,
    columnGap: space.m,
    rowGap: 2,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
  },
  button: { minWidth: 60, paddingHorizontal: space.s },
  title: { color: CommonWhite },
});
