import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { noSelection, type GoodsFilterParams } from './selection';

/** Opens the goods filter with a list's current selection. */
export const getGotoGoodsFillter = (selection: GoodsFilterParams = {}): void =>
  Router.navigate('/CommonGoodsGoodsFillter', {
    ...noSelection,
    comeInType: '0',
    title: t('filter'),
    ...selection,
  });
