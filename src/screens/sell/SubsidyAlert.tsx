import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';

/** Explains the subsidy mark of an item. */
export function SubsidyAlert({ visible, onClose }: { visible: boolean; onClose: () => void }) {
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
