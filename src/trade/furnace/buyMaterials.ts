import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import type { ReplaceSupplyOrderInfo } from './payments';
import type { OpenPage } from '@/core/navigation/page';

/** Opens the cash desk for listings that are bought as materials. */
export const buyMaterials = (page: OpenPage, { money, info }: { money: string; info: ReplaceSupplyOrderInfo }): void =>
  void getGotoCashDesk(page, {
    type: CashDeskType.buyMaterials,
    money,
    goodsNums: info.Goods.map(({ GoodsNum }) => GoodsNum),
    body: info,
  });
