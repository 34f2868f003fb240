import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const tradeupRoutes = {
  '/SaveFormulaInput': overlay<AnyParams>(comingSoon),
  '/TradeUpSimulateContainer': page<AnyParams>(comingSoon),
  '/TradeUpSearch': page<AnyParams>(comingSoon, { headerShown: false }),
  '/TradeUpAdd': page<AnyParams>(comingSoon, { title: 'trade_up_choose' }),
  '/TradeUpWearInput': overlay<AnyParams>(comingSoon),
  '/TradeUpSKU': page<AnyParams>(comingSoon, {
    title: 'TAVRolin',
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
  }),
  '/TradeUpUserPage': page<AnyParams>(comingSoon, {
    title: 'trade_up_main_page',
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
  }),
  '/RecipeDetails': page<AnyParams>(comingSoon, { title: 'recipe_details' }),
  '/SimulationResultsDetails': page<AnyParams>(comingSoon, { title: 'recipe_details' }),
  '/FormulaBuy': page<AnyParams>(comingSoon, { title: 'trade_up_buy_sure' }),
};
