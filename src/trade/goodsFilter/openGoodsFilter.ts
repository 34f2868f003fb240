import { t } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { noSelection, type GoodsFilterParams } from './selection';

/** Opens the goods filter with a list's current selection. */
export const getGotoGoodsFillter = (selection: GoodsFilterParams = {}): void =>
  frontPage().navigate('/CommonGoodsGoodsFillter', {
    ...noSelection,
    comeInType: '0',
    title: t('filter'),
    ...selection,
  });
