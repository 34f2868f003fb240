import { useState } from 'react';
import { Wheel } from '@/components/forms/Wheel';
import { WheelSheet } from '@/components/forms/WheelSheet';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { hours } from './quietHours';

interface NotificationPickerProps {
  start: number;
  end: number;
  onConfirm: (start: number, end: number) => void;
  onBack: () => void;
}

/** Chooses the hours without notifications. The end may be smaller than the start. */
export function NotificationPicker({ start, end, onConfirm, onBack }: NotificationPickerProps) {
  const t = useTexts();
  const [from, setFrom] = useState(start);
  const [to, setTo] = useState(end);
  return (
    <WheelSheet title={t('select_no_disturb_time')} onSure={() => onConfirm(from, to)} onClose={onBack}>
      <Wheel label={t('quiet_from')} values={hours} index={from} onChange={setFrom} />
      <AppText>{t('quiet_until')}</AppText>
      <Wheel label={t('quiet_to')} values={hours} index={to} onChange={setTo} />
    </WheelSheet>
  );
}
