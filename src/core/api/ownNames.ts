/** Calls that the platform's servers have under names which aren't known here. These are the app's own: match them to the servers'. */
export const ownNames = {
  aiFormula: 'AIRecommendation/AIFormulaDetail',
  cloudReplace: 'YunReplace/YunReplaceDetail',
  furnace: 'Furnace/FurnaceDetail',
  furnaceChanges: 'Furnace/FurnaceChangeRecordList',
  purchasePrices: 'Purchase/GetPurchasePriceInfo',
  realTradeUp: 'ReplaceDiagnosis/RealReplaceDetail',
  tradeLink: 'Customer/UpdateTradeLink',
} as const;
