import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';

/** The article that explains trade-ups. */
export const openHelp = () => Router.push('/HelpByTypeDetails', { title: t('setting_help_document'), contentNo: 107 });
