import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';

export const openLuckyHelp = () =>
  Router.push('/HelpByTypeDetails', { title: t('setting_help_document'), contentNo: 130 });
