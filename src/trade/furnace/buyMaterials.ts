import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import type { ReplaceSupplyOrderInfo } from './payments';

/** Opens the cash desk for listings that become materials. */
export const buyMaterials = ({ money, info }: { money: string; info: ReplaceSupplyOrderInfo }): void =>
  void getGotoCashDesk({
    type: CashDeskType.buyMaterials,
    money,
    goodsNums: info.Goods.map(({ GoodsNum }) => GoodsNum),
    body: info,
  });
