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

export interface WearRange {
  StartValue: number | string;
  EndValue: number | string;
}

/** The parameters of "/PropertyFilterModal". */
export interface PropertyFilterParams {
  business: PropertyFilterBusiness;
  /** The item type whose listings are filtered. Its game, type and exterior decide which sections are shown. */
  item: Pick<SKUInfo, 'SteamGameId' | 'TypeKey' | 'Property'> & Partial<Pick<SKUInfo, 'TypeName'>>;
  /** The section to open; without one, the first. */
  position?: PropertyFilterSection;
  conditions: PropertyFilterConditions;
  /** Called with the new conditions when the filter has closed. After a reset, these are `noConditions`. */
  onSureRestClick: (conditions: PropertyFilterConditions) => void;
  /** The item's variants, with the server's names. If a list is missing or empty, its control is hidden. */
  wearGroup?: readonly WearRange[];
  styleGroup?: readonly string[];
  supportFade?: boolean;
  tierGroup?: readonly string[];
  /** The exact patterns of the first tier. */
  tierPaintSeedGroup?: readonly (number | string)[];
  /** The colours of a keychain, each with its range of template numbers. */
  colorsGroup?: readonly { Color: string; TemplateStart: number; TemplateEnd: number }[];
}
