import type { SKUInfo } from '@/core/api/market';
import type { PropertyFilterConditions } from './conditions';

/** The lists that open the property filter; each has sections of its own. */
export type PropertyFilterBusiness =
  'SKUSellList' | 'SKURentList' | 'SKUPreSellList' | 'SKUTransferList' | 'SKUQGList' | 'BatchBuy' | 'TradeUpSKU';

/** The filter's sections, named by the key of their title. */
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

/** A range of wear. */
export interface WearRange {
  StartValue: number | string;
  EndValue: number | string;
}

/** The parameters of "/PropertyFilterModal". */
export interface PropertyFilterParams {
  business: PropertyFilterBusiness;
  /** The item type whose listings are filtered. Its game, type and exterior decide which sections there are. */
  item: Pick<SKUInfo, 'SteamGameId' | 'TypeKey' | 'Property'> & Partial<Pick<SKUInfo, 'TypeName'>>;
  /** The section to open; without one, the first. */
  position?: PropertyFilterSection;
  conditions: PropertyFilterConditions;
  /** Called with the new conditions after the filter has closed; after a reset with `noConditions`. */
  onSureRestClick: (conditions: PropertyFilterConditions) => void;
  /** The variants of the item, as the server names them. Missing and empty lists hide their controls. */
  wearGroup?: readonly WearRange[];
  styleGroup?: readonly string[];
  supportFade?: boolean;
  tierGroup?: readonly string[];
  /** The exact patterns of the first tier. */
  tierPaintSeedGroup?: readonly (number | string)[];
  /** A keychain's colours, each with the templates that have it. */
  colorsGroup?: readonly { Color: string; TemplateStart: number; TemplateEnd: number }[];
}
