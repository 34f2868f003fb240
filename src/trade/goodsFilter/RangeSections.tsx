import { View } from 'react-native';
import { SectionPage } from '@/components/filter/FilterPanel';
import { WEAR_PLACEHOLDER, type Pair } from '@/components/filter/RangeInput';
import { RangeSection, type RangeSectionProps } from '@/components/filter/RangeSection';
import { AppText } from '@/components/text/AppText';
import { tabularNums, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { checkDecimalInput, checkInputMaxPrice } from '@/core/helpers/typing';

interface BoundsProps {
  title: string;
  from: number | string;
  to: number | string;
  onChange: (bounds: Pair) => void;
}

interface WearFieldsProps extends Omit<RangeSectionProps, 'placeholders' | 'labels' | 'children'> {
  /** The labels at the ends of the scale, above the fields. */
  ends?: readonly (number | string)[];
}

/** The two fields of a range of wear. */
export function WearFields({ ends, ...range }: WearFieldsProps) {
  const t = useTexts();
  return (
    <RangeSection
      {...range}
      placeholders={[WEAR_PLACEHOLDER, WEAR_PLACEHOLDER]}
      labels={[t('lowest_wear'), t('highest_wear')]}
    >
      {ends && (
        <View style={{ flexDirection: 'row', justifyContent: 'space-between', marginBottom: space.xs }}>
          {ends.map((end, at) => (
            <AppText key={at} size="small" tone="light" style={tabularNums}>
              {end}
            </AppText>
          ))}
        </View>
      )}
    </RangeSection>
  );
}

const typedWear = (typed: string) => {
  const text = checkDecimalInput(typed, 2);
  return Number(text) >= 1.01 ? '1.00' : text;
};

export function WearSection({ title, from, to, onChange }: BoundsProps) {
  const shown = (wear: number | string) => (wear === 0 ? WEAR_PLACEHOLDER : String(wear));
  return (
    <SectionPage>
      <WearFields
        title={title}
        values={[shown(from), shown(to)]}
        onChange={onChange}
        filter={typedWear}
        settle={([lower, upper]) => [lower || WEAR_PLACEHOLDER, upper || WEAR_PLACEHOLDER]}
        empty={WEAR_PLACEHOLDER}
        ends={['0.00', '1.00']}
      />
    </SectionPage>
  );
}

export function PriceSection({ title, from, to, onChange }: BoundsProps) {
  const t = useTexts();
  return (
    <SectionPage>
      <RangeSection
        title={title}
        values={[String(from), String(to)]}
        onChange={onChange}
        filter={checkInputMaxPrice}
        placeholders={[t('kc_price_most_lowwer'), t('kc_price_most_upper')]}
        presets={[
          { title: t('kc_500_down'), bounds: ['', '500'] },
          { title: t('kc_500_5000'), bounds: ['501', '5000'] },
          { title: t('kc_5000_up'), bounds: ['5001', ''] },
        ]}
      />
    </SectionPage>
  );
}
