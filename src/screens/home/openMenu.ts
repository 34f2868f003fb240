import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { noSelection, type GoodsFilterSelection } from '@/trade/goodsFilter/selection';
import { openURL } from '@/trade/links/links';
import { getGotoGoodsFillter } from '@/trade/goodsFilter/openGoodsFilter';
import { filterEntry, paramsOf, type MarketType } from './marketParams';
import { goalOf } from './menuActions';
import type { HomeMenuEntry } from '@/core/api/homeMenu';

/** Opens the market with a filter selection. */
const openMarket = (type: MarketType, selection: Partial<GoodsFilterSelection>): void =>
  frontPage().navigate('/HomeMarket', { type, ...paramsOf({ ...noSelection, ...selection }) });

/** Opens the goods filter, and then the market with its result, since home itself isn't filtered. */
export const openFilter = (type: MarketType, selection?: Partial<GoodsFilterSelection>): void =>
  getGotoGoodsFillter({
    ...selection,
    comeInType: filterEntry[type],
    onSureRestClick: (chosen) => openMarket(type, chosen),
  });

function open(type: MarketType, menu: HomeMenuEntry): void {
  const goal = goalOf(menu);
  if (goal?.opens === 'market') openMarket(type, goal.selection);
  else if (goal?.opens === 'filter') openFilter(type, goal.selection);
  else if (goal?.opens === 'page') frontPage().push('/CommonWebView', { url: goal.address, title: menu.Name });
  else if (goal?.opens === 'link') void openURL(goal.address);
  else if (goal?.opens === 'update') ToastUtil.showText(t('update_first'));
}

/** Opens a menu, after a login if necessary. */
export const openMenu = (type: MarketType, menu: HomeMenuEntry): void => Router.whenSignedIn(() => open(type, menu));
