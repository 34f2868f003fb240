import { CS2 } from '@/core/account/selectedGame';
import { TradeType } from '@/core/api/orders';
import { toMoney } from '@/core/helpers/money';
import { MaterialUse, type ReplaceSupplyOrderInfo } from '@/trade/furnace/payments';
import type { LuckyMaterial } from './api';

/** The payment for a listing that goes into a lucky furnace. Without a furnace id, it opens a new one. */
export function purchaseOf(
  { GoodsNum = '', SellPrice }: Pick<LuckyMaterial, 'GoodsNum' | 'SellPrice'>,
  { rarity, luckyFurnaceId }: { rarity: number; luckyFurnaceId: string },
  isAndroid: boolean,
): { money: string; info: ReplaceSupplyOrderInfo } {
  return {
    money: SellPrice === undefined ? '' : toMoney(SellPrice),
    info: {
      Goods: [{ GoodsNum, Price: SellPrice ?? '', PnCode: '' }],
      OrderType: TradeType.furnaceGift,
      PayScene: 4,
      ReturnUrl: '',
      IsBatchBuy: false,
      FurnaceId: luckyFurnaceId,
      CreateFrom: isAndroid ? 2 : 3,
      GameID: CS2,
      ReplaceBusinessType: MaterialUse.luckyFurnace,
      rarity,
    },
  };
}
