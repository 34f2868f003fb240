import { StyleSheet, View } from 'react-native';
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import { Touchable } from '@/components/buttons/Touchable';
import { rarityOf } from '@/components/goods/Tile';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import type { GoodsProperty } from '@/core/api/market';
import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import { hexToRgba } from '@/core/helpers/tags';
import { RMB } from '@/core/settings';
import { Common359B13, CommonE6432D, CommonTransparent, useColours, useIsDark } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';

interface UsedMaterial {
  GoodImg: string;
  Property?: readonly GoodsProperty[] | null;
}

/** The materials and the result of a real trade-up. */
interface TradeUpRecord {
  RecordRealMats?: readonly UsedMaterial[] | null;
  RealGoodImg: string;
  RealGoodName: string;
  Property?: readonly GoodsProperty[] | null;
}

/** The background gradient of a result, from top to bottom, tinted with its rarity. */
function getColor(properties: readonly GoodsProperty[] | null | undefined): [top: string, bottom: string] {
  const rarity = rarityOf(properties);
  const bottom = hexToRgba(rarity, 0.1);
  return bottom ? [hexToRgba(rarity)!, bottom] : [CommonTransparent, CommonTransparent];
}

/** An income: red and upwards for a gain, green and downwards for a loss, as markets here show them. */
export function ProfitAmountView({ value }: { value: Amount }) {
  const isGain = compareMoney(value, 0) > 0;
  const colour = isGain ? CommonE6432D : Common359B13;
  const Arrow = isGain ? ArrowUp : ArrowDown;
  return (
    <View style={styles.profit}>
      <Arrow size={11} strokeWidth={3} color={colour} />
      <AppText size="small" bold={isGain} colour={colour} numberOfLines={1} style={tabularNums}>
        {`${RMB} ${isGain ? '+' : ''}${toMoney(value)}`}
      </AppText>
    </View>
  );
}

function MaterialItem({ mat }: { mat: UsedMaterial }) {
  const isDark = useIsDark();
  return (
    <View style={styles.material}>
      <Picture address={mat.GoodImg} width={34} height={23} />
      <View
        style={[
          styles.line,
          { opacity: isDark ? 0.4 : 1, backgroundColor: rarityOf(mat.Property) || CommonTransparent },
        ]}
      />
    </View>
  );
}

interface RecordProps {
  record: TradeUpRecord;
  /** The cost and the income as texts. */
  cost: string;
  income: string;
  gain: Amount;
  onPress: () => void;
}

/** The row of a real trade-up: its cost, its materials and its result. */
export function TradeUpRecordRow({ record, cost, income, gain, onPress }: RecordProps) {
  const colours = useColours();
  const { isNarrow } = useScreen();
  return (
    <Touchable
      label={`${record.RealGoodName}, ${cost}, ${income}`}
      hitSlop={0}
      pressedOpacity={0.8}
      onPress={onPress}
      style={[styles.record, { backgroundColor: colours.ItemBackGroundColor }]}
    >
      <View style={styles.prices}>
        <View style={[styles.amounts, { columnGap: isNarrow ? space.s : 20 }]}>
          <AppText size="tiny" tone="sub" numberOfLines={1} style={tabularNums}>
            {cost}
          </AppText>
          <AppText size="tiny" tone="sub" numberOfLines={1} style={tabularNums}>
            {income}
          </AppText>
        </View>
        <ProfitAmountView value={gain} />
      </View>
      <View style={styles.band}>
        <View style={styles.materials}>
          {record.RecordRealMats?.map((mat, at) => (
            <MaterialItem key={at} mat={mat} />
          ))}
        </View>
        <View style={[styles.result, gradient(`linear-gradient(180deg, ${getColor(record.Property).join(', ')})`)]}>
          <Picture address={record.RealGoodImg} width={60} height={40} />
          <AppText size={9} tone="sub" align="center" numberOfLines={1} style={styles.name}>
            {record.RealGoodName}
          </AppText>
        </View>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  profit: { gap: 2, flexDirection: 'row', alignItems: 'center' },
  material: { width: '20%', height: 26, alignItems: 'center' },
  line: { position: 'absolute', left: 4, right: 4, bottom: 0, height: 2 },
  record: { paddingHorizontal: 15, paddingVertical: 10, marginBottom: 1, gap: space.s },
  prices: { gap: space.s, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  amounts: { flexShrink: 1, flexDirection: 'row' },
  band: { gap: space.s, flexDirection: 'row' },
  materials: { flex: 1, minHeight: 52, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start' },
  result: { width: 83, height: 54, alignItems: 'center' },
  name: { width: 83, paddingHorizontal: 2 },
});
