import { useState } from 'react';
import { View } from 'react-native';
import { TextField } from '@/components/forms/TextField';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { checkLimitedInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { leastOutcome } from './form';

interface EntryProps {
  value: string;
  onSure: (value: string) => void;
  onClose: () => void;
}

const LONGEST = 10;
/** The maximum opening fee, in per cent. */
const HIGHEST = 10;
const field = { marginTop: space.l, marginHorizontal: space.xl, gap: space.s };

export function TitleDialog({ value, onSure, onClose }: EntryProps) {
  const t = useTexts();
  const [text, setText] = useState(value);
  const sure = () => onSure(text.trim());
  return (
    <CommonAlert
      visible
      title={t('title_dec_furnce')}
      custom={
        <View style={field}>
          <TextField
            value={text}
            onChangeText={setText}
            maxLength={LONGEST}
            placeholder={t('text_input_more_10_tip')}
            returnKeyType="done"
            onSubmitEditing={sure}
            autoFocus
          />
        </View>
      }
      maskClosable={false}
      cancel={t('cancel')}
      closeClick={onClose}
      sureClick={sure}
    />
  );
}

/** Edits the opening fee. `materials`: the value of all materials, if the deposit is known. */
export function RateDialog({ value, onSure, onClose, materials }: EntryProps & { materials?: number | string }) {
  const t = useTexts();
  const [rate, setRate] = useState(value);
  // Accepts "3." as 3.
  const sure = () => onSure(rate.replace(/\.$/, ''));
  return (
    <CommonAlert
      visible
      title={t('get_income_rate')}
      custom={
        <View style={field}>
          <TextField
            value={rate}
            onChangeText={(typed) => setRate(checkLimitedInput(typed, 1, HIGHEST))}
            keyboardType="decimal-pad"
            label={t('get_income_rate')}
            placeholder={t('furnace_rate_range')}
            onSubmitEditing={sure}
            autoFocus
          >
            <AppText tone="sub" style={{ paddingRight: space.m }}>
              %
            </AppText>
          </TextField>
          {materials !== undefined && (
            <AppText size="small" align="center" tone="danger">
              {t('create_furnace_less_money_tip', { money: leastOutcome(materials, rate) })}
            </AppText>
          )}
        </View>
      }
      maskClosable={false}
      cancel={t('cancel')}
      closeClick={onClose}
      sureClick={sure}
    />
  );
}
