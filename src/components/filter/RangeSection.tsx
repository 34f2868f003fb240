import type { ReactNode } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { Chips } from './Chips';
import { SectionTitle } from './FilterPanel';
import { RangeInput, type Pair, type Side } from './RangeInput';

export interface RangePreset {
  title: string;
  bounds: Pair;
}

interface RangeSectionProps {
  title: string;
  values: Pair;
  onChange: (values: Pair) => void;
  /** What a field keeps of a typed text. */
  filter: (typed: string, side: Side) => string;
  placeholders: Pair;
  /** What a screen reader says, where the placeholders don't say it. */
  labels?: Pair;
  isWhole?: boolean;
  onFocus?: (side: Side) => void;
  onBlur?: (side: Side) => void;
  /** What "clear" leaves in the fields. */
  empty?: string;
  presets?: readonly RangePreset[];
  presetsTitle?: string;
  /** Stands between the title and the fields. */
  children?: ReactNode;
}

const isSame = (one: string, other: string) =>
  one === other || (one !== '' && other !== '' && Number(one) === Number(other));

/** A range with its title, two fields, and ranges to choose from: one of them lights up when both bounds are its own. */
export function RangeSection({
  title,
  values,
  onChange,
  filter,
  placeholders,
  labels,
  isWhole,
  onFocus,
  onBlur,
  empty = '',
  presets = [],
  presetsTitle,
  children,
}: RangeSectionProps) {
  const t = useTexts();
  return (
    <>
      <SectionTitle title={title} onClear={() => onChange([empty, empty])} />
      {children}
      <RangeInput
        values={values}
        onChange={(side, typed) => onChange(side ? [values[0], filter(typed, 1)] : [filter(typed, 0), values[1]])}
        placeholders={placeholders}
        labels={labels}
        isWhole={isWhole}
        onFocus={onFocus}
        onBlur={onBlur}
      />
      {presets.length > 0 && (
        <>
          <SectionTitle title={presetsTitle ?? t('kc_fast_select')} />
          <Chips
            isOnly
            options={presets.map((preset, id) => ({ id, title: preset.title }))}
            isOn={(id) => presets[id]!.bounds.every((bound, side) => isSame(bound, values[side]!))}
            onPress={(id) => onChange(presets[id]!.bounds)}
          />
        </>
      )}
    </>
  );
}
