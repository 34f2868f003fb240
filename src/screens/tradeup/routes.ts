import { overlay, page } from '@/core/navigation/routes';
import type { SimulationResultsParams } from '@/trade/formulas/params';
import type { TradeUpSearchParams } from '@/trade/formulas/TradeUpListSearch';
import type {
  FormulaBuyParams,
  SaveFormulaParams,
  TradeUpAddParams,
  TradeUpSKUParams,
  TradeUpWearInputParams,
} from './params';

export const tradeupRoutes = {
  '/SaveFormulaInput': overlay<SaveFormulaParams>(() => import('./SaveFormulaInput')),
  '/TradeUpSimulateContainer': page(() => import('./TradeUpSimulateContainer'), {
    title: 'trade_up_simulation_title',
    gestureEnabled: false,
  }),
  '/TradeUpSearch': page<TradeUpSearchParams>(() => import('./TradeUpSearch'), { headerShown: false }),
  '/TradeUpAdd': page<TradeUpAddParams | undefined>(() => import('./custom/TradeUpAdd'), { title: 'trade_up_choose' }),
  '/TradeUpWearInput': overlay<TradeUpWearInputParams>(() => import('./custom/TradeUpWearInput')),
  '/TradeUpSKU': page<TradeUpSKUParams>(() => import('./picker/TradeUpSKU'), {
    headerShown: false,
    statusBarStyle: 'light',
  }),
  '/SimulationResultsDetails': page<SimulationResultsParams>(() => import('./result/SimulationResultsDetails'), {
    title: 'recipe_details',
  }),
  '/FormulaBuy': page<FormulaBuyParams>(() => import('./FormulaBuy'), { title: 'trade_up_buy_sure', login: true }),
};
