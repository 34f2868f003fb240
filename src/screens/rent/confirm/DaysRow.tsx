import { useState } from 'react';
import { View } from 'react-native';
import { Stepper } from '@/components/forms/Stepper';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import type { ListingRecord } from '@/trade/listings/listing';
import { fewestDays, mostDays, settledDays } from './rules';

interface DaysRowProps {
  listing: ListingRecord;
  days: number;
  onChange: (days: number) => void;
  /** The number of days can't be changed. */
  isFixed: boolean;
}

export function DaysRow({ listing, days, onChange, isFixed }: DaysRowProps) {
  const t = useTexts();
  // The field may hold fewer days than allowed while the user types; 0 while it is empty.
  const [typed, setTyped] = useState<number>();
  useBlurWithKeyboard();
  return (
    <View
      style={{ minHeight: 56, paddingHorizontal: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center' }}
    >
      <AppText size={15} style={{ flex: 1 }}>
        {isFixed ? t('lease_days') : t('sy_canrentmaxdays', { count: mostDays(listing) })}
      </AppText>
      <Stepper
        label={t('lease_days')}
        editable={!isFixed}
        value={typed !== undefined && settledDays(typed, listing) === days ? typed || undefined : days}
        onChange={(count = 0) => {
          setTyped(count);
          // On phones, a tap on "pay" leaves the field focused, so the total has to follow each digit.
          onChange(settledDays(count, listing));
        }}
        onBlur={() => setTyped(undefined)}
        least={fewestDays(listing)}
        most={mostDays(listing)}
      />
    </View>
  );
}
