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
  /** The material fee, the probability of the best outcome, and the other user. Passed separately, since each list has its own names for them. */
  fee: number | string;
  chance: number;
  partner?: string;
  /** Whether there is a result that the user hasn't revealed yet. */
  isCovered: boolean;
  /** Opens the bounty. Without it, the card can't be tapped. */
  onPress?: () => void;
  /** Reveals the result. */
  onCover?: () => void;
  /** Rendered above the picture. */
  head?: ReactNode;
  /** Rendered beside the picture. */
  children: ReactNode;
  /** Rendered below the picture and `children`: a button, or the remaining time. */
  foot?: ReactNode;
  style?: ViewStyle;
}

/** The card of a bounty, for all lists: its picture, and the most that can be lost and won. */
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

/** Two texts in one line, which wraps if they don't fit. */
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
  // Hides the divider at the start of each line.
  pair: { marginLeft: -7, flexDirection: 'row', flexWrap: 'wrap', columnGap: 6 },
  half: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  rule: { width: 1, height: 10 },
  fact: { flexGrow: 1, gap: 1 },
  // Aligns the lines of digits and of Chinese characters, whose heights differ.
  value: { lineHeight: 16 },
});
