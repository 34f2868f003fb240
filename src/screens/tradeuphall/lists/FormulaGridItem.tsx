import { StyleSheet, View } from 'react-native';
import Flame from 'lucide-react-native/icons/flame';
import PackageX from 'lucide-react-native/icons/package-x';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { tileHeight } from '@/components/goods/Tile';
import { Avatar } from '@/components/images/Avatar';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { accMul, moneyAsGiven } from '@/core/helpers/money';
import { useColours, useIsDark } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { GradeBadge } from '@/trade/formulas/GradeBadge';
import { percentage } from '@/trade/formulas/records';
import type { PublishedFormula } from '../api';

interface FormulaGridItemProps {
  item: PublishedFormula;
  /** When the formula was published or collected. */
  time: string;
  /** The formula has been deleted. A tap removes it from the list. */
  isGone?: boolean;
  onPress: () => void;
}

/** The band behind the orange figure. It has the theme's tone, so that the figure stays legible. */
const band = (tone: string) => gradient(`linear-gradient(90deg, rgba(${tone}, 0), rgba(${tone}, 0.4) 48%)`);
const [lightBand, darkBand] = [band('255, 255, 255'), band('0, 0, 0')];

/** Shown over the picture: the formula's popularity and its author. */
function Author({ item }: { item: PublishedFormula }) {
  const isDark = useIsDark();
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={styles.author}>
      <View
        style={[styles.hot, isDark ? darkBand : lightBand]}
        accessible
        accessibilityLabel={t('trade_up_hot_count', { count: item.Hot ?? 0 })}
      >
        <Flame size={10} color={colours.PriceColor} fill={colours.PriceColor} />
        <AppText size="tiny" tone="price" style={tabularNums}>
          {item.Hot ?? 0}
        </AppText>
      </View>
      <View style={styles.strip}>
        <Avatar address={item.UserProfile} size={16} />
        <AppText size="tiny" colour="rgba(255, 255, 255, 0.8)" numberOfLines={1} style={styles.grows}>
          {item.UserNickName}
        </AppText>
        <GradeBadge level={item.Level} size={16} />
      </View>
    </View>
  );
}

function Gone({ width }: { width: number }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={[styles.gone, { height: tileHeight(width), backgroundColor: colours.TagBackGroundColor }]}>
      <View style={styles.goneText}>
        <PackageX size={24} strokeWidth={1.5} color={colours.LightGrayTitleColor} />
        <AppText size="small" tone="light" align="center" numberOfLines={1}>
          {t('trade_up_expired')}
        </AppText>
      </View>
      <View style={[styles.remove, { backgroundColor: colours.PlateGrayColor }]}>
        <AppText size="small" tone="danger">
          {t('sy_delete')}
        </AppText>
      </View>
    </View>
  );
}

/** A published or collected formula, in a grid of two columns. */
export function FormulaGridItem({ item, time, isGone = false, onPress }: FormulaGridItemProps) {
  const colours = useColours();
  const t = useTexts();
  const width = useCardWidth();
  return (
    <Touchable
      onPress={onPress}
      hitSlop={0}
      pressedOpacity={0.8}
      style={[styles.card, { width, backgroundColor: colours.ItemBackGroundColor }]}
    >
      {isGone ? (
        <Gone width={width} />
      ) : (
        <CommonSKUImg
          width={width}
          propertyList={item.Property}
          goodsPic={item.Icon}
          probability={accMul(item.SynthesisRate, 100)}
          child={<Author item={item} />}
        />
      )}
      <View style={[styles.facts, isGone && { opacity: 0.4 }]}>
        <AppText size="tiny" tone="price" numberOfLines={1} style={tabularNums}>
          {t('trade_up_highest_return')}
          <AppText size={13} bold tone="price">
            {` ${moneyAsGiven(item.SimulateMaxPrice)}`}
          </AppText>
        </AppText>
        <AppText size="tiny" tone="sub" numberOfLines={1} style={tabularNums}>
          {t('trade_up_material_cost')}
          <AppText size="small" tone="sub">
            {` ${moneyAsGiven(item.EstimatedCost)}`}
          </AppText>
        </AppText>
        <View style={styles.last}>
          <AppText size="tiny" tone="sub" fits style={tabularNums}>
            {`${t('trade_up_break_even_rate')} `}
            <AppText size="tiny" tone="theme">
              {percentage(item.CapitalPreservationRate)}
            </AppText>
          </AppText>
          <AppText size="tiny" tone="light" numberOfLines={1} style={[tabularNums, styles.time]}>
            {time}
          </AppText>
        </View>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { margin: gridGap / 2, borderRadius: corner.m, overflow: 'hidden' },
  author: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  hot: {
    alignSelf: 'flex-end',
    height: 14,
    paddingLeft: space.m,
    paddingRight: space.xs,
    gap: 2,
    flexDirection: 'row',
    alignItems: 'center',
  },
  strip: {
    height: 20,
    paddingHorizontal: space.xs,
    gap: space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  grows: { flex: 1 },
  gone: { justifyContent: 'space-between' },
  goneText: { flex: 1, gap: space.xs, alignItems: 'center', justifyContent: 'center' },
  remove: { height: 25, alignItems: 'center', justifyContent: 'center' },
  facts: { padding: space.s, gap: 3 },
  last: { gap: space.xs, flexDirection: 'row', justifyContent: 'space-between' },
  time: { flexShrink: 0 },
});
