import type { SKUInfo } from '@/core/api/market';
import type { PropertyFilterConditions } from './conditions';

/** The lists that open the property filter; each has sections of its own. */
export type PropertyFilterBusiness =
  'SKUSellList' | 'SKURentList' | 'SKUPreSellList' | 'SKUTransferList' | 'SKUQGList' | 'BatchBuy' | 'TradeUpSKU';

/** The filter's sections, known by the key of their title. */
export type PropertyFilterSection =
  | 'sy_kuanshiyaoqiu'
  | 'sy_mosunqujian'
  | 'sy_jianbianqujian'
  | 'sy_jiagequjian'
  | 'sy_paintseed2'
  | 'yinhua_gun'
  | 'sy_yitiebuzhang'
  | 'pendant_gun'
  | 'sy_mingchengbiaoqian'
  | 'trade_type'
  | 'cd_time'
  | 'trade_protection'
  | 'transfer_price'
  | 'compensation'
  | 'rent_price'
  | 'deposit_price';

/** A range of wear as the server offers it. */
export interface WearRange {
  StartValue: number | string;
  EndValue: number | string;
}

/** The parameters of "/PropertyFilterModal". */
export interface PropertyFilterParams {
  business: PropertyFilterBusiness;
  /** The item type whose listings are filtered: its game, its type and its exterior decide what can be chosen. */
  item: Pick<SKUInfo, 'SteamGameId' | 'TypeKey' | 'Property'>;
  /** The section to open; without one, the first. */
  position?: PropertyFilterSection;
  conditions: PropertyFilterConditions;
  /** Hears the new conditions, with the list in front again; a reset hands over `noConditions`. */
  onSureRestClick: (conditions: PropertyFilterConditions) => void;
  /** What the item comes in, as the server names it. Missing and empty lists hide their controls. */
  wearGroup?: readonly WearRange[];
  styleGroup?: readonly string[];
  supportFade?: boolean;
  tierGroup?: readonly string[];
  /** The exact patterns of the first tier. */
  tierPaintSeedGroup?: readonly (number | string)[];
  /** A keychain's colours, each with the templates that have it. */
  colorsGroup?: readonly { Color: string; TemplateStart: number; TemplateEnd: number }[];
}
