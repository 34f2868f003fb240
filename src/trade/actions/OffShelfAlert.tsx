import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';

interface OffShelfAlertProps {
  visible: boolean;
  onClose: () => void;
  onSure: () => void;
}

/** Asks before own listings are taken off sale. */
export function OffShelfAlert({ visible, onClose, onSure }: OffShelfAlertProps) {
  const t = useTexts();
  return (
    <CommonAlert
      visible={visible}
      title={t('os_off_shelf_tips')}
      cancel={t('cancel')}
      closeClick={onClose}
      sureClick={() => {
        onClose();
        onSure();
      }}
    />
  );
}
