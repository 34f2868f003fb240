import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { noSelection, type GoodsFilterParams } from './selection';

/** Opens the goods filter as a list has left it. */
export const getGotoGoodsFillter = (selection: GoodsFilterParams = {}): void =>
  Router.navigate('/CommonGoodsGoodsFillter', {
    ...noSelection,
    comeInType: '0',
    title: t('filter'),
    ...selection,
  });
