import { Fragment } from 'react';
import { Chips } from '@/components/filter/Chips';
import { SectionPage, SectionTitle } from '@/components/filter/FilterPanel';
import { useTexts } from '@/core/i18n/texts';
import type { GoodsPropertyGroup, GoodsPropertyValue } from '@/core/api/filters';

interface PropertySectionProps {
  group: GoodsPropertyGroup;
  chosen: readonly string[];
  onPress: (value: string) => void;
  isOnly?: boolean;
}

/** The values of a property, grouped by heading. An empty value stands for "no limit". */
export function PropertySection({ group, chosen, onPress, isOnly }: PropertySectionProps) {
  const t = useTexts();
  const headingOf = ({ GroupName }: GoodsPropertyValue) => GroupName || '';
  const headings = new Set(['', ...group.Infos.map(headingOf)]);
  // Long names, such as English names of collections, need the whole width.
  const columns = group.Infos.some(({ ValueName }) => ValueName.length > 18) ? 1 : 2;
  return (
    <SectionPage>
      {[...headings].map((heading) => (
        <Fragment key={heading}>
          <SectionTitle title={heading || group.KeyName} />
          <Chips
            options={[
              ...(heading ? [] : [{ id: '', title: t('no_limit') }]),
              ...group.Infos.filter((value) => headingOf(value) === heading).map(({ Value, ValueName, Color }) => ({
                id: Value,
                title: ValueName,
                colour: Color,
              })),
            ]}
            isOn={(value) => (value ? chosen.includes(value) : !chosen.length)}
            onPress={onPress}
            isOnly={isOnly}
            columns={columns}
          />
        </Fragment>
      ))}
    </SectionPage>
  );
}
