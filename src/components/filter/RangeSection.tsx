import type { ReactNode } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { Chips } from './Chips';
import { SectionTitle } from './FilterPanel';
import { RangeInput, type Pair, type Side } from './RangeInput';

interface RangePreset {
  title: string;
  bounds: Pair;
}

export interface RangeSectionProps {
  title: string;
  values: Pair;
  onChange: (values: Pair) => void;
  /** Returns what a field keeps of the typed text. */
  filter: (typed: string, side: Side) => string;
  placeholders: Pair;
  /** For screen readers, where the placeholders aren't clear enough. */
  labels?: Pair;
  isWhole?: boolean;
  onFocus?: (side: Side) => void;
  onBlur?: (side: Side) => void;
  /** The value of both fields after "clear". */
  empty?: string;
  presets?: readonly RangePreset[];
  presetsTitle?: string;
  /** Between the title and the fields. */
  children?: ReactNode;
}

const isSame = (one: string, other: string) =>
  one === other || (one !== '' && other !== '' && Number(one) === Number(other));

/** A range with a title, two fields and presets. A preset is selected when both bounds are its own. */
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
