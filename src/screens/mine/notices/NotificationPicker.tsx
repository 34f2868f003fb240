import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Wheel } from '@/components/forms/Wheel';
import { Sheet } from '@/components/overlays/Layer';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { hours } from './quietHours';

interface NotificationPickerProps {
  start: number;
  end: number;
  onConfirm: (start: number, end: number) => void;
  onBack: () => void;
}

/** Chooses the hours in which the phone keeps quiet. The end may come before the start. */
export function NotificationPicker({ start, end, onConfirm, onBack }: NotificationPickerProps) {
  const t = useTexts();
  const [from, setFrom] = useState(start);
  const [to, setTo] = useState(end);
  const title = t('select_no_disturb_time');
  return (
    <Sheet label={title} onClose={onBack}>
      <SheetHeader title={title} onClose={onBack} />
      <View style={styles.wheels}>
        <Wheel label={t('quiet_from')} values={hours} index={from} onChange={setFrom} />
        <AppText>{t('quiet_until')}</AppText>
        <Wheel label={t('quiet_to')} values={hours} index={to} onChange={setTo} />
      </View>
      <Button title={t('sure')} onPress={() => onConfirm(from, to)} style={styles.sure} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.l },
  sure: { margin: 15, marginBottom: space.s },
});
