import type { ReactNode } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { Chips } from './Chips';
import { SectionTitle } from './FilterPanel';
import { RangeInput, type Pair, type RangeInputProps } from './RangeInput';

interface RangePreset {
  title: string;
  bounds: Pair;
}

export interface RangeSectionProps extends RangeInputProps {
  title: string;
  /** The value of both fields after "clear". */
  empty?: string;
  presets?: readonly RangePreset[];
  presetsTitle?: string;
  /** Shows between the title and the fields. */
  children?: ReactNode;
}

const isSame = (one: string, other: string) =>
  one === other || (one !== '' && other !== '' && Number(one) === Number(other));

/** A range with a title, two fields and presets. A preset is selected when both bounds are its own. */
export function RangeSection({ title, empty = '', presets = [], presetsTitle, children, ...range }: RangeSectionProps) {
  const { values, onChange } = range;
  const t = useTexts();
  return (
    <>
      <SectionTitle title={title} onClear={() => onChange([empty, empty])} />
      {children}
      <RangeInput {...range} />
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
