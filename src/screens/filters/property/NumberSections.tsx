/*
 * Renders the filter sections for numeric conditions: prices, fade, patterns, delivery and
 * cooldown. The sections keep no copy of the conditions; they draw from `chosen` and report edits
 * through `change` as a partial set. Where two controls express the same condition, using one
 * clears the other in the same `change` call, so the two don't contradict each other.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { Chips } from '@/components/filter/Chips';
import { SectionTitle } from '@/components/filter/FilterPanel';
import { NumberInput, type Side } from '@/components/filter/RangeInput';
import { RangeSection } from '@/components/filter/RangeSection';
import { space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { checkDecimalInput, checkInputMaxPrice } from '@/core/helpers/typing';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { tierName } from '@/trade/propertyFilter/names';
import type { PropertyFilterParams } from '@/trade/propertyFilter/params';
import { cooldownPresets, deliveryPresets, options, pricePresets } from './options';
import { cooldownDay, isPattern, leaveFade, wholeBetween } from './typed';

interface SectionProps {
  chosen: PropertyFilterConditions;
  change: (part: Partial<PropertyFilterConditions>) => void;
}

type PriceField = 'startPrice' | 'endPrice' | 'rentStart' | 'rentEnd' | 'depositStart' | 'depositEnd';

interface PriceSectionProps extends SectionProps {
  title: TextKey;
  /**
   * Lower bound first. Both names become keys in `change`, so a swapped pair would store the
   * bounds the wrong way round.
   */
  fields: readonly [PriceField, PriceField];
  hasPresets?: boolean;
  placeholders: [string, string];
}

/**
 * Edits whichever pair of conditions `fields` names, and sends both bounds on each edit. With
 * ['rentStart', 'rentEnd'] and a range of 20 to 500, it calls change({ rentStart: '20', rentEnd:
 * '500' }).
 */
export function PriceSection({
  chosen,
  change,
  title,
  fields: [lower, upper],
  hasPresets = true,
  placeholders,
}: PriceSectionProps) {
  const t = useTexts();
  return (
    <RangeSection
      title={t(title)}
      values={[chosen[lower], chosen[upper]]}
      onChange={([from, to]) => change({ [lower]: from, [upper]: to })}
      filter={checkInputMaxPrice}
      placeholders={placeholders}
      presets={
        hasPresets ? pricePresets.map((preset) => ({ title: t(preset.title), bounds: preset.bounds })) : undefined
      }
      presetsTitle={t('sy_kuaisuxuanze')}
    />
  );
}

/** The range of fade. The toast about a passed limit waits until the field loses focus, since a typed "9" may become "95". */
export function FadeSection({ chosen: { startFade, endFade }, change }: SectionProps) {
  const t = useTexts();
  // Carries the passed limit from `settle` to `explain`. A ref is enough because nothing on screen
  // depends on it.
  const passed = useRef<80 | 100>(undefined);
  const explain = () => {
    const limit = passed.current;
    // Cleared before the toast is shown, so that the call on unmount doesn't repeat what a blur
    // has already explained.
    passed.current = undefined;
    if (limit) ToastUtil.showText(`${t(limit === 100 ? 'sy_zuidashuru' : 'sy_zuixiaoshuru')}${limit}%`);
  };
  // Fields don't fire `onBlur` when they unmount.
  const explainLast = useEffectEvent(explain);
  // The empty dependency list makes the cleanup run on unmount. The effect event lets it call the
  // `explain` of the latest render, with the current texts, without being a dependency.
  useEffect(() => () => explainLast(), []);
  return (
    <RangeSection
      title={t('sy_jianbianqujian')}
      values={[startFade, endFade]}
      onChange={([from, to]) => change({ startFade: from, endFade: to })}
      filter={(typed) => checkDecimalInput(typed, 1)}
      settle={(typed, side) => {
        // ['75', ''] left on side 0 becomes ['80', ''] with limit 80. ['95', '90'] becomes ['90',
        // '90'] without a limit, since only the order was wrong, and then no toast follows.
        const { values, limit } = leaveFade(typed, side);
        // Also stores undefined, so a value that is fine drops the limit left by an earlier one.
        passed.current = limit;
        return values;
      }}
      onBlur={explain}
      placeholders={['≥80%', '≤100%']}
    />
  );
}

/** The patterns of a keychain: a range, or a colour with its range. */
export function TemplateSection({
  chosen,
  change,
  colorsGroup = [],
}: SectionProps & Pick<PropertyFilterParams, 'colorsGroup'>) {
  // A colour isn't stored as such. Its preset writes the start and end of its range into
  // `startPaint` and `endPaint`, as strings, and `labelOf` finds the colour again by comparing
  // those strings. Changing the format here would lose the colour's name there.
  const t = useTexts();
  return (
    <RangeSection
      title={t('sy_paintseed2')}
      values={[chosen.startPaint, chosen.endPaint]}
      onChange={([startPaint, endPaint]) => change({ startPaint, endPaint })}
      filter={(typed) => wholeBetween(1, 99999, typed)}
      placeholders={['1', '99999']}
      isWhole
      presets={colorsGroup.map(({ Color, TemplateStart, TemplateEnd }) => ({
        title: Color,
        bounds: [String(TemplateStart), String(TemplateEnd)],
      }))}
      presetsTitle={t('hot_templates')}
    />
  );
}

/** A single pattern, or a tier of patterns. */
export function PatternSection({
  chosen: { paintSeed, selectedTier },
  change,
  tierGroup = [],
  tierPaintSeedGroup = [],
}: SectionProps & Pick<PropertyFilterParams, 'tierGroup' | 'tierPaintSeedGroup'>) {
  // Typing or tapping a pattern clears the tier, and tapping a tier clears the pattern. Typed text
  // that `isPattern` rejects, such as "1001" or "012", never reaches `change`, so the condition
  // keeps its last valid value; empty text passes, which lets the field be cleared. The listed
  // patterns write to the same `paintSeed` as the field, so typing a listed one also lights its
  // chip.
  const t = useTexts();
  return (
    <>
      <SectionTitle title={t('sy_paintseed2')} />
      <View style={{ flexDirection: 'row', marginBottom: space.s }}>
        <NumberInput
          value={paintSeed}
          onChange={(typed) => isPattern(typed) && change({ paintSeed: typed, selectedTier: '' })}
          placeholder={`${t('ask_please_input')}${t('sy_paintseed')} 0-1000`}
          isWhole
        />
      </View>
      {tierGroup.length > 0 && (
        <>
          <SectionTitle title={t('sy_cuihuodangwei')} />
          <Chips
            isOnly
            options={tierGroup.map((tier) => ({ id: tier, title: tierName(tier) }))}
            isOn={(tier) => tier === selectedTier}
            onPress={(tier) => change({ selectedTier: tier, paintSeed: '' })}
          />
        </>
      )}
      {tierGroup.length > 0 && tierPaintSeedGroup.length > 0 && (
        <>
          <SectionTitle title={t('t1_templates')} />
          <Chips
            isOnly
            columns={3}
            options={tierPaintSeedGroup.map((seed) => ({ id: String(seed), title: String(seed) }))}
            isOn={(seed) => seed === paintSeed}
            onPress={(seed) => change({ paintSeed: seed, selectedTier: '' })}
          />
        </>
      )}
    </>
  );
}

/** Rents that start now, or after the current lease, with a maximum number of days until then. */
export function TradeTypeSection({
  chosen: { tradeTypeIndex, maxDeliveryDay, inputDeliveryDay },
  change,
}: SectionProps) {
  // The days only matter for option 2, so choosing another option resets `maxDeliveryDay` to -1,
  // which matches no preset. A preset and typed days replace each other: tapping 7 empties the
  // field, and typing 10 sets `maxDeliveryDay` back to -1, which turns the chips off.
  const t = useTexts();
  return (
    <>
      <SectionTitle title={t('trade_type')} />
      <Chips
        isOnly
        options={options.tradeTypeIndex.map((title, id) => ({ id: id as 0 | 1 | 2, title: t(title) }))}
        isOn={(id) => id === tradeTypeIndex}
        onPress={(id) => change({ tradeTypeIndex: id, inputDeliveryDay: '', ...(id !== 2 && { maxDeliveryDay: -1 }) })}
      />
      {tradeTypeIndex === 2 && (
        <>
          <SectionTitle title={t('sy_kuaisuxuanze')} />
          <Chips
            isOnly
            options={deliveryPresets.map((count) => ({ id: count, title: t('within_days', { count }) }))}
            isOn={(days) => days === maxDeliveryDay}
            onPress={(days) => change({ maxDeliveryDay: days, inputDeliveryDay: '' })}
          >
            <NumberInput
              value={inputDeliveryDay}
              onChange={(typed) => change({ inputDeliveryDay: wholeBetween(0, 9999999, typed), maxDeliveryDay: -1 })}
              placeholder={t('sy_zidingyi')}
              isWhole
              height={30}
            />
          </Chips>
        </>
      )}
    </>
  );
}

/**
 * A preset is stored as an upper bound without a lower one: tapping 3 sets `startCDTime` to '' and
 * `endCDTime` to '3', so typing that same range lights the chip too. The custom field has its own
 * condition, `inputCDTime`; filling it empties both bounds, and editing the range or tapping a
 * preset empties it.
 */
export function CooldownSection({ chosen: { startCDTime, endCDTime, inputCDTime }, change }: SectionProps) {
  // The range's filter needs the opposite bound to keep the two in order: for side 1, the upper
  // field, that is `startCDTime`. Typing 5 as the lower bound while the upper is 3 gives 3, and
  // typing 1 as the upper while the lower is 2 gives 2.
  const t = useTexts();
  return (
    <>
      <RangeSection
        title={t('cooldown_days')}
        values={[startCDTime, endCDTime]}
        onChange={([from, to]) => change({ startCDTime: from, endCDTime: to, inputCDTime: '' })}
        filter={(typed, side: Side) => cooldownDay(typed, side, side ? startCDTime : endCDTime)}
        placeholders={[t('fewest_days'), t('most_days')]}
        isWhole
      />
      <SectionTitle title={t('sy_kuaisuxuanze')} />
      <Chips
        isOnly
        options={cooldownPresets.map((count) => ({ id: String(count), title: t('within_days', { count }) }))}
        isOn={(days) => startCDTime === '' && days === endCDTime}
        onPress={(days) => change({ startCDTime: '', endCDTime: days, inputCDTime: '' })}
      >
        <NumberInput
          value={inputCDTime}
          onChange={(typed) => change({ inputCDTime: wholeBetween(1, 7, typed), startCDTime: '', endCDTime: '' })}
          placeholder={t('sy_zidingyi')}
          isWhole
          height={30}
        />
      </Chips>
    </>
  );
}
