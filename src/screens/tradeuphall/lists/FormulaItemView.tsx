import { StyleSheet, View } from 'react-native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { CustomOperateBtn } from '@/components/buttons/CustomOperateBtn';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import type { OwnFormula } from '@/core/api/formulas';
import { accMul, money } from '@/core/helpers/money';
import { hexToRgba } from '@/core/helpers/tags';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { shortPercentage } from '@/trade/formulas/records';
import { stageOf } from './status';

export const CARD_HEIGHT = 124;

interface FormulaItemViewProps {
  item: OwnFormula;
  onItemClick: (item: OwnFormula) => void;
  editClick: (item: OwnFormula) => void;
  createFurnace: (item: OwnFormula) => void;
  createBountyFurnace: (item: OwnFormula) => void;
  /** Shows the row's buttons, which can also be opened with a swipe. */
  onMore: (item: OwnFormula) => void;
}

/** A gradient from transparent to a tenth of the rarity's colour, over the row's background. */
function tint(item: OwnFormula, ground: string) {
  const colour = item.Property?.findLast(({ Category }) => Category === 'Rarity')?.Color;
  const far = hexToRgba(colour, 0.1);
  return { backgroundColor: ground, ...(far && gradient(`linear-gradient(60deg, ${hexToRgba(colour)} 30%, ${far})`)) };
}

/** One of the user's own formulas. */
export function FormulaItemView(props: FormulaItemViewProps) {
  const { item } = props;
  const colours = useColours();
  const t = useTexts();
  const { isNarrow } = useScreen();
  const stage = stageOf(item);
  const picture = isNarrow ? 100 : 120;
  const small = { titleStyle: { fontSize: 12, fontWeight: '400', color: colours.ThemeColor }, height: 24 } as const;
  const button = { paddingHorizontal: isNarrow ? 6 : space.s, backgroundColor: colours.SubBackGroundColor };
  const fact = (label: string, value: string) => (
    <View style={styles.fact}>
      <AppText size="tiny" tone="light" numberOfLines={1}>
        {label}
      </AppText>
      <AppText size={13} bold numberOfLines={1} style={tabularNums}>
        {value}
      </AppText>
    </View>
  );
  return (
    <Touchable
      label={[item.FormulaDescription, stage && t(stage.tag)].filter(Boolean).join(', ')}
      onPress={() => props.onItemClick(item)}
      hitSlop={0}
      pressedOpacity={0.9}
      style={[styles.card, tint(item, colours.ItemBackGroundColor)]}
    >
      <CommonSKUImg
        width={picture}
        height={picture * 0.75}
        propertyList={item.Property}
        goodsPic={item.Icon}
        spName={item.SPName}
        probability={accMul(item.SynthesisRate, 100)}
      />
      <View style={styles.column}>
        <View style={styles.line}>
          <AppText bold numberOfLines={1} style={styles.grows}>
            {item.FormulaDescription}
          </AppText>
          {stage && (
            <View style={[styles.tag, { borderColor: stage.border }]}>
              <AppText size="tiny" colour={stage.colour} numberOfLines={1}>
                {t(stage.tag)}
              </AppText>
            </View>
          )}
        </View>
        <View style={styles.line}>
          {fact(t('trade_up_estimated_cost'), money(item.EstimatedCost))}
          <View style={[styles.split, { backgroundColor: colours.separatorColor }]} />
          {fact(t('trade_up_break_even_rate'), shortPercentage(item.CapitalPreservationRate))}
        </View>
        <View style={styles.line}>
          <View style={styles.buttons}>
            {item.NoWear ? (
              <AppText size={11} colour="#F67027" numberOfLines={2}>
                {t('no_waer_create_tip')}
              </AppText>
            ) : (
              <>
                <CustomOperateBtn
                  {...small}
                  title={t('create_furnace')}
                  style={button}
                  tapAction={() => props.createFurnace(item)}
                />
                <CustomOperateBtn
                  {...small}
                  title={t('create_bounty_replacement')}
                  style={button}
                  tapAction={() => props.createBountyFurnace(item)}
                />
              </>
            )}
          </View>
          <Touchable label={t('trade_edit')} onPress={() => props.editClick(item)} style={styles.icon}>
            <SquarePen size={16} color={colours.SubTitleColor} />
          </Touchable>
          <Touchable label={t('trade_up_more_actions')} onPress={() => props.onMore(item)} style={styles.icon}>
            <Ellipsis size={16} color={colours.SubTitleColor} />
          </Touchable>
        </View>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    height: CARD_HEIGHT,
    paddingHorizontal: 15,
    gap: 10,
    flexDirection: 'row',
    alignItems: 'center',
  },
  column: { flex: 1, height: 94, justifyContent: 'space-between' },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  grows: { flex: 1 },
  tag: { minWidth: 44, height: 16, paddingHorizontal: 4, borderWidth: 0.5, borderRadius: 2, alignItems: 'center' },
  fact: { flex: 1, gap: 1 },
  split: { width: 1, height: 20, marginRight: space.xs },
  buttons: { flex: 1, gap: 6, flexDirection: 'row', alignItems: 'center' },
  icon: { width: 24, height: 28, alignItems: 'center', justifyContent: 'center' },
});
