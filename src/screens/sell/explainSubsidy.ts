import { t } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';

/** Explains the subsidy mark of an item. */
export const explainSubsidy = (page: OpenPage) =>
  void page.tell({
    title: t('show_subsidy_title'),
    message: t('show_subsidy_content'),
    sunMessage: t('show_subsidy_content_tip'),
  });
