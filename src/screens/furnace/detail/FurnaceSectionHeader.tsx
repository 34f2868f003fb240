import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import TrendingDown from 'lucide-react-native/icons/trending-down';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { isPositive } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { Common359B13, CommonE6432D, CommonF67027, useColours, useIsDark } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { shortPercentage } from '@/trade/formulas/records';
import type { FurnaceDetailInfo } from '@/trade/furnace/records';
import { gainOf, topUpOf } from '@/trade/furnace/rules';
import type { SectionName } from './sections';
import { Label } from './widgets';

interface FurnaceSectionHeaderProps {
  name: SectionName;
  isOpen: boolean;
  furnace: FurnaceDetailInfo;
  furnaceRegisterVoucher: boolean;
  onTapShowTitle: () => void;
  onTapShowRealyInComeTip: () => void;
  onTapFurnaceNewUserShow: () => void;
  onTapChooseStlyes: () => void;
}

const titles: Record<SectionName, TextKey> = {
  real: 'furnace_real_result',
  materials: 'furnace_material_add',
  outcomes: 'replace_simulation_results',
  records: 'furnace_material_add_record',
};

/** The value of the result compared with that of the materials. */
function Gain({ furnace }: { furnace: FurnaceDetailInfo }) {
  const t = useTexts();
  if (!furnace.HLResult?.length) return null;
  const gain = gainOf(furnace.HLResult[0]?.ReferencePrice, furnace.AllMaterialPrice);
  return (
    <>
      {gain === undefined ? null : isPositive(gain) ? (
        <>
          <Label text={`+${RMB}${gain}`} background={CommonE6432D} />
          <TrendingUp size={16} color={CommonE6432D} />
        </>
      ) : (
        <TrendingDown accessibilityLabel={t('furnace_loss')} size={16} color={Common359B13} />
      )}
      {furnace.IsSelf && topUpOf(furnace) !== undefined && (
        <Label text={t('furnace_top_up_due')} colour={CommonE6432D} border={CommonE6432D} />
      )}
    </>
  );
}

/** The header of a section on a furnace's page. A tap collapses or expands the section. */
export function FurnaceSectionHeader({ name, isOpen, furnace, ...props }: FurnaceSectionHeaderProps) {
  const page = usePage();
  const colours = useColours();
  const isDark = useIsDark();
  const t = useTexts();
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  const link = (text: string, onPress: () => void): ReactNode => (
    <Touchable label={text} onPress={onPress} hitSlop={0} style={styles.link}>
      <AppText size="small" tone="theme" numberOfLines={1}>
        {text}
      </AppText>
    </Touchable>
  );
  return (
    <View style={[styles.bar, { backgroundColor: isDark ? '#151618' : '#F0F2F7' }]}>
      <Touchable
        label={t(titles[name])}
        accessibilityState={{ expanded: isOpen }}
        hitSlop={0}
        onPress={props.onTapShowTitle}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.title}>
        <View style={[styles.line, styles.passive]}>
          <AppText bold numberOfLines={1}>
            {t(titles[name])}
          </AppText>
          {name === 'materials' && (
            <AppText size="small" tone="sub" style={tabularNums}>
              {`${furnace.AddCount ?? 0}/${furnace.HLMaterials?.length ?? 0}`}
            </AppText>
          )}
        </View>
        {name === 'materials' && props.furnaceRegisterVoucher && furnace.NewUserCount > 0 && (
          <Touchable
            label={t('furnace_new_users', { count: furnace.NewUserCount })}
            onPress={props.onTapFurnaceNewUserShow}
            hitSlop={10}
          >
            <Label
              text={t('furnace_new_users', { count: furnace.NewUserCount })}
              colour={CommonF67027}
              border={CommonF67027}
            />
          </Touchable>
        )}
        {name === 'outcomes' && (
          <>
            <View style={styles.passive}>
              <Label
                text={`${t('trade_up_really_break_even_rate')}: ${shortPercentage(furnace.CapitalPreservationRate)}`}
                colour={colours.ThemeColor}
                border={colours.ThemeColor}
              />
            </View>
            <Touchable label={t('furnace_income_help')} onPress={props.onTapShowRealyInComeTip} hitSlop={12}>
              <CircleHelp size={15} color={colours.LightGrayTitleColor} />
            </Touchable>
          </>
        )}
        {name === 'real' && (
          <View style={[styles.line, styles.passive]}>
            <Gain furnace={furnace} />
          </View>
        )}
      </View>
      {name === 'materials' && (
        <>
          {link(t('see_furnace_info'), () =>
            page.push('/RecipeDetails', { FormulaID: furnace.FormulaId, isShowBottom: false }),
          )}
          {furnace.IsSelf && !!furnace.FurnaceAssetids?.length && (
            <>
              <View style={[styles.split, { backgroundColor: colours.separatorColor }]} />
              {link(t('title_onecllick_shelves'), props.onTapChooseStlyes)}
            </>
          )}
        </>
      )}
      <View style={styles.passive}>
        <Arrow size={18} color={colours.LightGrayTitleColor} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: 40, paddingHorizontal: 15, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  title: {
    flex: 1,
    gap: 6,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    paddingVertical: 4,
    // In browsers, this value only works in `StyleSheet.create`, not inline.
    pointerEvents: 'box-none',
  },
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  // Lets taps through to the bar. On Android, this only works for views, not for texts.
  passive: { pointerEvents: 'none' },
  link: { height: 40, justifyContent: 'center' },
  split: { width: 1, height: 12 },
});
