import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { accMul, money, moneyText } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useColours, useIsDark } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { gradeOfOutcome } from '@/trade/furnace/grades';
import { HiddenResult } from '@/trade/furnace/HiddenResult';
import { IncomeStrip } from '@/trade/furnace/IncomeStrip';
import type { BountyRow } from './records';

const [WIDTH, HEIGHT] = [139, 87];

interface BountyCardProps {
  item: BountyRow & { Img?: string };
  /** The material fee, how likely the best outcome is, and who is on the other side: each list has its own names for them. */
  fee: number | string;
  chance: number;
  partner?: string;
  /** A result is there that nobody may see yet. */
  isCovered: boolean;
  /** Without it, a tap on the card does nothing. */
  onPress?: () => void;
  /** Uncovers a result. */
  onCover?: () => void;
  /** Above the picture. */
  head?: ReactNode;
  /** Beside the picture. */
  children: ReactNode;
  /** Below both: a button, or the time that is left. */
  foot?: ReactNode;
  style?: ViewStyle;
}

/** A bounty in any list: its picture with what it may lose and win. */
export function BountyCard({
  item,
  fee,
  chance,
  partner,
  isCovered,
  onPress,
  onCover,
  head,
  children,
  foot,
  style,
}: BountyCardProps) {
  const colours = useColours();
  const isDark = useIsDark();
  const t = useTexts();
  const label = [
    t('bounty_money', { price: moneyText(item.RewardMoney) }),
    `${t('bounty_fee')}${money(fee)}`,
    t(item.IsRetrieve ? 'bounty_retrieve' : 'bounty_unretrieve'),
    partner,
  ];
  const tint = gradeOfOutcome(item.Rarity).tint[isDark ? 'dark' : 'light'];
  const ground = isDark ? '30, 32, 35' : '255, 255, 255';
  const veil = `linear-gradient(90deg, rgba(${ground}, 1), rgba(${ground}, 0))`;
  const content = (
    <>
      {head}
      <View style={styles.main}>
        {isCovered ? (
          <HiddenResult rarity={item.Rarity} width={WIDTH} height={HEIGHT} onPress={onCover} />
        ) : (
          <CommonSKUImg
            width={WIDTH}
            height={HEIGHT}
            from="funace"
            goodsPic={item.GoodsImage || item.Img}
            propertyList={item.Property}
            probabilityTextShow
            probability={accMul(item.CapitalPreservationRate, 100)}
            child={<IncomeStrip loss={item.MinIncome} gain={item.MaxIncome} chance={chance} width={WIDTH} />}
          />
        )}
        <View style={styles.facts}>{children}</View>
      </View>
    </>
  );
  return (
    <View
      style={[
        styles.card,
        { backgroundColor: colours.ItemBackGroundColor },
        gradient(`${veil}, linear-gradient(180deg, ${tint}, transparent)`),
        style,
      ]}
    >
      {onPress ? (
        <Touchable
          label={label.filter(Boolean).join(', ')}
          onPress={onPress}
          hitSlop={0}
          pressedOpacity={0.8}
          style={styles.body}
        >
          {content}
        </Touchable>
      ) : (
        <View style={styles.body}>{content}</View>
      )}
      {foot}
    </View>
  );
}

/** Two facts in one line, or below each other where they don't fit. */
export function Pair({ texts }: { texts: readonly [string, string] }) {
  const colours = useColours();
  return (
    <View style={{ overflow: 'hidden' }}>
      <View style={styles.pair}>
        {texts.filter(Boolean).map((text) => (
          <View key={text} style={styles.half}>
            <View style={[styles.rule, { backgroundColor: colours.separatorColor }]} />
            <AppText size={11} tone="light" numberOfLines={1} style={{ flexShrink: 1 }}>
              {text}
            </AppText>
          </View>
        ))}
      </View>
    </View>
  );
}

/** A label over its value. */
export function Fact({ label, value }: { label: string; value: string }) {
  return (
    <View style={styles.fact}>
      <AppText size="tiny" tone="light" numberOfLines={1}>
        {label}
      </AppText>
      <AppText size={11} numberOfLines={1} style={styles.value}>
        {value}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: space.m, marginBottom: space.s, borderRadius: corner.m, overflow: 'hidden' },
  body: { padding: 10, gap: space.s },
  main: { flexDirection: 'row', gap: space.m },
  facts: { flex: 1, gap: 6, justifyContent: 'center' },
  // Cuts off the rule at the beginning of each line.
  pair: { marginLeft: -7, flexDirection: 'row', flexWrap: 'wrap', columnGap: 6 },
  half: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  rule: { width: 1, height: 10 },
  fact: { flexGrow: 1, gap: 1 },
  // Digits and Chinese characters stand on one line.
  value: { lineHeight: 16 },
});
