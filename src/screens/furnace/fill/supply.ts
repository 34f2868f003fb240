import { CS2 } from '@/core/account/selectedGame';
import { TradeType } from '@/core/api/orders';
import { accDiv, accMul, sum, toMoney } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';
import { MaterialUse, type ReplaceSupplyOrderInfo } from '@/trade/furnace/payments';
import type { MaterialLimit } from '@/trade/furnace/rules';
import type { MaterialRow } from './api';

/** Parameters of "/FurnaceAddMaterialView". */
export interface FurnaceAddMaterialParams {
  /** The id of the furnace or cloud replace. */
  FurnaceId: string;
  /** The value of all materials, to calculate the selection's share of the income. */
  AllMaterialPrice?: number | string;
  /** Whether the user owns the furnace. */
  IsSelf?: boolean;
  /** The Steam account that receives the materials. */
  ReceiveSteamId?: string;
  limitAddStockData?: MaterialLimit[];
  /** Whether the owner's stock is offered as substitutes, for the slot `furnaceMatId`. */
  allowReplace?: boolean;
  furnaceMatId?: string;
  comeType?: 'yunReplace';
  /** Whether the platform makes the trade-up. */
  isYunReplace?: boolean;
  /** The initial tab: 1 the inventory, otherwise the market. */
  type?: number;
}

export enum Source {
  inventory = 0,
  market = 1,
  masterStock = 2,
}

export const idOf = ({ StockId, GoodsNum }: MaterialRow, source: Source): string =>
  String((source === Source.market ? GoodsNum : StockId) || GoodsNum || '');

interface Rules {
  source: Source;
  limits?: readonly MaterialLimit[];
}

/** The selection after a tap on a row, in the order of selection. If the row can't be selected, the text that says why. */
export function select(
  selected: readonly MaterialRow[],
  row: MaterialRow,
  { source, limits = [] }: Rules,
): MaterialRow[] | TextKey {
  const id = idOf(row, source);
  const others = selected.filter((one) => idOf(one, source) !== id);
  if (others.length < selected.length) return others;
  if (source === Source.masterStock && selected.length) return 'material_one_substitute';
  if (source === Source.inventory) {
    const most = limits.find(({ HashName }) => HashName === row.HashName)?.Num ?? Infinity;
    if (selected.filter(({ HashName }) => HashName === row.HashName).length >= most) return 'material_limit_reached';
  }
  return [...selected, row];
}

/** The selection's share of the value of all materials, such as "12.50%". */
export const earnRate = (selected: readonly MaterialRow[], all: number | string | undefined): string =>
  `${toMoney(Number(all) > 0 ? accMul(accDiv(sum(...selected.map(({ RefPrice }) => RefPrice)), all), 100) : 0)}%`;

/** The payment for listings that are bought as materials, with their total price. */
export function purchaseOf(
  selected: readonly MaterialRow[],
  params: FurnaceAddMaterialParams,
  source: Source.market | Source.masterStock,
  isAndroid: boolean,
): { money: string; info: ReplaceSupplyOrderInfo } {
  const isCloud = params.comeType === 'yunReplace';
  const isSubstitute = source === Source.masterStock;
  const isOwn = !isCloud && !!params.IsSelf && !params.isYunReplace;
  return {
    money: toMoney(sum(...selected.map(({ SellPrice }) => SellPrice))),
    info: {
      Goods: selected.map(({ GoodsNum = '', SellPrice = '' }) => ({ GoodsNum, Price: SellPrice, PnCode: '' })),
      OrderType: isOwn ? TradeType.furnaceSale : TradeType.furnaceGift,
      PayScene: 4,
      ReturnUrl: '',
      IsBatchBuy: selected.length > 1,
      FurnaceId: isSubstitute ? (params.furnaceMatId ?? '') : params.FurnaceId,
      CreateFrom: isAndroid ? 2 : 3,
      GameID: CS2,
      ReplaceBusinessType: isSubstitute
        ? isCloud
          ? MaterialUse.cloudSubstitute
          : MaterialUse.furnaceSubstitute
        : isCloud
          ? MaterialUse.cloudReplace
          : MaterialUse.furnace,
    },
  };
}
