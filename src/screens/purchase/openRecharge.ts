import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';

/** Opens the recharge of the fund for purchase requests. */
export const openRecharge = (): void => Router.push('/Recharge', { title: t('ask_rechage'), type: 1 });
