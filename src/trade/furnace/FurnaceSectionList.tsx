import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Touchable } from '@/components/buttons/Touchable';
import { FormScroll } from '@/components/forms/FormPage';
import { SmallGoodsName } from '@/components/goods/GoodsCard';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { GoodsProperty } from '@/core/api/market';
import { firstFilled } from '@/core/helpers/checks';
import { accMul, knownPrice, money } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { CommonF67027, useColours, useIsDark } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { entryHeight, useEntryWidth } from '@/trade/formulas/CollectionBlock';
import { wearText } from '@/trade/formulas/records';
import type { FurnaceMaterial } from './records';
import { wearRange } from './rules';

type Figure = number | string | null;

/** A material or an outcome, with the field names of furnaces and of bounties. */
interface SectionEntry {
  ID?: string;
  HashName?: string;
  Icon?: string;
  GoodsImg?: string;
  Img?: string;
  SPName?: string;
  WeaponBoxName?: string;
  BoxName?: string;
  Property?: GoodsProperty[] | null;
  OutputProbability?: number;
  OutRate?: number;
  WearValue?: Figure;
  FurnaceMatWear?: FurnaceMaterial['FurnaceMatWear'];
  MatWear?: FurnaceMaterial['MatWear'];
  MinPrice?: Figure;
  ReferencePrice?: Figure;
  RefPrice?: Figure;
}

/** A formula, with the field names of furnaces and of bounties. */
export interface FormulaSections {
  HLMaterials?: readonly SectionEntry[] | null;
  Materials?: readonly SectionEntry[] | null;
  HLResult?: readonly SectionEntry[] | null;
  Results?: readonly SectionEntry[] | null;
  /** Materials of any wear are accepted, so the most valuable outcome is known. */
  IsNoWear?: boolean;
  AllMaterialPrice?: Figure;
  SimulaResultMaxPrice?: Figure;
}

interface FurnaceSectionListProps {
  formula: FormulaSections;
  /** 1 for a furnace, whose values may be computed after it was created; 2 for a bounty. */
  type: 1 | 2;
  /** The content of the page below the sections. */
  children: ReactNode;
}

/** The accepted wear; `undefined` if any wear is accepted. */
const wearRangeOf = ({ FurnaceMatWear, MatWear }: SectionEntry) =>
  wearRange({ FurnaceMatWear }, true) ?? wearRange({ FurnaceMatWear: MatWear });

function Cell({ entry, isMaterial }: { entry: SectionEntry; isMaterial: boolean }) {
  const width = useEntryWidth();
  const t = useTexts();
  const range = isMaterial ? wearRangeOf(entry) : undefined;
  const chance = entry.OutputProbability || entry.OutRate || 0;
  return (
    <View style={{ width }}>
      <CommonSKUImg
        width={width}
        height={entryHeight(width)}
        goodsPic={entry.Icon || entry.GoodsImg || entry.Img}
        propertyList={entry.Property}
        probability={chance > 0 ? accMul(chance, 100) : undefined}
        wearAmount={wearText(entry.WearValue)}
        showWearSection={!!range}
        wearSectionValue={range && t('furnace_wear_range', range)}
      />
      <SmallGoodsName>{entry.SPName}</SmallGoodsName>
      <AppText size="tiny" tone="sub" numberOfLines={1}>
        {entry.WeaponBoxName || entry.BoxName}
      </AppText>
      <Price amount={knownPrice(entry.MinPrice, entry.ReferencePrice, entry.RefPrice)} size={12} />
    </View>
  );
}

interface HeaderProps {
  title: string;
  label: string;
  value: string;
  isOpen: boolean;
  onPress: () => void;
}

function SectionHeader({ title, label, value, isOpen, onPress }: HeaderProps) {
  const colours = useColours();
  const isDark = useIsDark();
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  return (
    <Touchable
      label={`${title}, ${label} ${value}`}
      accessibilityState={{ expanded: isOpen }}
      hitSlop={0}
      onPress={onPress}
      style={[styles.header, { backgroundColor: isDark ? '#151618' : '#F0F2F7' }]}
    >
      <AppText tone="sub" bold numberOfLines={1} style={styles.title}>
        {title}
      </AppText>
      <AppText size={13} tone="sub" numberOfLines={1} style={styles.value}>
        {label}
        <AppText size={13} colour={CommonF67027} style={tabularNums}>
          {` ${value}`}
        </AppText>
      </AppText>
      <Arrow size={16} color={colours.LightGrayTitleColor} />
    </Touchable>
  );
}

/** The materials and possible outcomes of a formula in collapsed sections, above the rest of a page. */
export function FurnaceSectionList({ formula, type, children }: FurnaceSectionListProps) {
  const t = useTexts();
  const [open, setOpen] = useState({ materials: false, outcomes: false });
  const { IsNoWear, AllMaterialPrice, SimulaResultMaxPrice } = formula;
  const materials = firstFilled(formula.HLMaterials, formula.Materials) ?? [];
  const outcomes = firstFilled(formula.HLResult, formula.Results) ?? [];
  const count = materials.length || 10;
  const valueOf = (price: Figure | undefined) => (type === 2 || IsNoWear ? money(price) : t('calculated_later'));
  const grid = (entries: readonly SectionEntry[], isMaterial: boolean) => (
    <View style={styles.grid}>
      {entries.map((entry, at) => (
        <Cell key={entry.ID || `${entry.HashName} ${at}`} entry={entry} isMaterial={isMaterial} />
      ))}
    </View>
  );
  return (
    <FormScroll stickyHeaderIndices={[0, 2]}>
      <SectionHeader
        title={`${t('materials')} ${count}/${count}`}
        label={t('materials_cost_value')}
        value={valueOf(AllMaterialPrice)}
        isOpen={open.materials}
        onPress={() => setOpen({ ...open, materials: !open.materials })}
      />
      <View>{open.materials && grid(materials, true)}</View>
      <SectionHeader
        title={t('replace_simulation_results')}
        label={t('simulation_most_value')}
        value={valueOf(SimulaResultMaxPrice)}
        isOpen={open.outcomes}
        onPress={() => setOpen({ ...open, outcomes: !open.outcomes })}
      />
      <View>{open.outcomes && grid(outcomes, false)}</View>
      {children}
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  header: { height: 40, paddingHorizontal: 15, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  title: { minWidth: 96 },
  value: { flex: 1 },
  grid: { padding: 15, columnGap: 13, rowGap: space.m, flexDirection: 'row', flexWrap: 'wrap' },
});
