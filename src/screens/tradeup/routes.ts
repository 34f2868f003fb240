import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const tradeupRoutes = {
  '/SaveFormulaInput': overlay<AnyParams>(later),
  '/TradeUpSimulateContainer': page<AnyParams>(later),
  '/TradeUpSearch': page<AnyParams>(later, { headerShown: false }),
  '/TradeUpAdd': page<AnyParams>(later, { title: 'trade_up_choose' }),
  '/TradeUpWearInput': overlay<AnyParams>(later),
  '/TradeUpSKU': page<AnyParams>(later, { title: 'TAVRolin', headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/TradeUpUserPage': page<AnyParams>(later, { title: 'trade_up_main_page', headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/RecipeDetails': page<AnyParams>(later, { title: 'recipe_details' }),
  '/SimulationResultsDetails': page<AnyParams>(later, { title: 'recipe_details' }),
  '/FormulaBuy': page<AnyParams>(later, { title: 'trade_up_buy_sure' }),
};
