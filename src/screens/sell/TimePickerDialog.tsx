import { useState } from 'react';
import { Wheel } from '@/components/forms/Wheel';
import { WheelSheet } from '@/components/forms/WheelSheet';
import { useTexts } from '@/core/i18n/texts';

const upTo = (count: number) => Array.from({ length: count }, (_, value) => String(value).padStart(2, '0'));
const hours = upTo(24);
const minutes = upTo(60);

interface TimePickerDialogProps {
  /** The selected time, such as "07:05". */
  time: string;
  onSure: (time: string) => void;
  onClose: () => void;
}

/** A sheet to choose a time of day. */
export function TimePickerDialog({ time, onSure, onClose }: TimePickerDialogProps) {
  const t = useTexts();
  const [chosen, choose] = useState(() => time.split(':').map(Number) as [hour: number, minute: number]);
  const [hour, minute] = chosen;
  return (
    <WheelSheet
      title={t('setting_offline_time')}
      onSure={() => onSure(`${hours[hour]}:${minutes[minute]}`)}
      onClose={onClose}
    >
      <Wheel
        label={t('ss_hour')}
        values={hours}
        index={hour}
        onChange={(next) => choose(([, other]) => [next, other])}
      />
      <Wheel
        label={t('ss_minute')}
        values={minutes}
        index={minute}
        onChange={(next) => choose(([other]) => [other, next])}
      />
    </WheelSheet>
  );
}
