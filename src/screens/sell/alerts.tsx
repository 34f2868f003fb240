import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';

interface AlertProps {
  visible: boolean;
  onClose: () => void;
}

/** Explains the subsidy mark of an item. */
export function SubsidyAlert({ visible, onClose }: AlertProps) {
  const t = useTexts();
  return (
    <CommonAlert
      visible={visible}
      title={t('show_subsidy_title')}
      message={t('show_subsidy_content')}
      sunMessage={t('show_subsidy_content_tip')}
      sure={t('got_it')}
      closeClick={onClose}
    />
  );
}

/** Asks before the selected items are taken off sale. */
export function OffShelfAlert({ visible, onClose, onSure }: AlertProps & { onSure: () => void }) {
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
