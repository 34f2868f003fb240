import { useState } from 'react';
import { View } from 'react-native';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import type { ListingRecord } from '@/trade/listings/listing';
import { fewestDays, mostDays, settledDays, typedDays } from './rules';

interface DaysRowProps {
  listing: ListingRecord;
  days: number;
  onChange: (days: number) => void;
  /** The days can't be changed. */
  isFixed: boolean;
}

/** For how long the item is rented. */
export function DaysRow({ listing, days, onChange, isFixed }: DaysRowProps) {
  const t = useTexts();
  // Set while the field is being edited.
  const [typed, setTyped] = useState<string>();
  useBlurWithKeyboard();
  const step = (by: number) => {
    setTyped(undefined);
    onChange(settledDays(String((typed === undefined ? days : settledDays(typed, listing)) + by), listing));
  };
  return (
    <View
      style={{ minHeight: 56, paddingHorizontal: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center' }}
    >
      <AppText size={15} style={{ flex: 1 }}>
        {isFixed ? t('lease_days') : t('sy_canrentmaxdays', { count: mostDays(listing) })}
      </AppText>
      <View style={{ gap: space.xs, flexDirection: 'row', alignItems: 'center' }}>
        <Step
          icon={Minus}
          label={t('one_day_less')}
          isDisabled={isFixed || days <= fewestDays(listing)}
          onPress={() => step(-1)}
        />
        <TextField
          kind="plain"
          hidesClear
          align="center"
          keyboardType="number-pad"
          label={t('lease_days')}
          editable={!isFixed}
          value={typed ?? String(days)}
          onFocus={() => setTyped(String(days))}
          onChangeText={(text) => {
            const digits = typedDays(text, listing);
            setTyped(digits);
            // Too few days count only once the field is left: "8" is on the way to "80".
            if (Number(digits) >= fewestDays(listing)) onChange(Number(digits));
          }}
          onBlur={() => {
            if (typed !== undefined) onChange(settledDays(typed, listing));
            setTyped(undefined);
          }}
          style={{ width: 48, height: 36 }}
          inputStyle={[tabularNums, { fontWeight: '600' }]}
        />
        <Step
          icon={Plus}
          label={t('one_day_more')}
          isDisabled={isFixed || days >= mostDays(listing)}
          onPress={() => step(1)}
        />
      </View>
    </View>
  );
}

function Step({
  icon: Icon,
  label,
  isDisabled,
  onPress,
}: {
  icon: typeof Plus;
  label: string;
  isDisabled: boolean;
  onPress: () => void;
}) {
  const colours = useColours();
  return (
    <Touchable
      kind="plain"
      label={label}
      disabled={isDisabled}
      hitSlop={6}
      onPress={onPress}
      style={{
        width: 32,
        height: 32,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: corner.s,
        backgroundColor: colours.TagBackGroundColor,
        opacity: isDisabled ? 0.5 : 1,
      }}
    >
      <Icon size={16} color={colours.MainTitleColor} />
    </Touchable>
  );
}
