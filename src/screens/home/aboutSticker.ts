import type { SKUInfo } from '@/core/api/market';
import type { HomeMarketParams } from './marketParams';

/** Parameters of "/SKUMarketContainer": the item type of a sticker or keychain, with its `StickerInfo` or `KeychainInfo`. */
export interface SKUMarketParams {
  sku: Pick<SKUInfo, 'TypeKey' | 'GoodsName' | 'GoodsImg' | 'ReferencePrice'>;
  info: SKUInfo['StickerInfo'] | SKUInfo['KeychainInfo'];
}

type Keychain = NonNullable<SKUInfo['KeychainInfo']>;

/**
 * The market's parameters for guns with this sticker or keychain. The entry has the same fields as one from the filter, so that it stays
 * selected there.
 */
export function aboutSticker({ sku, info }: SKUMarketParams): HomeMarketParams {
  const isKeychain = (_info: typeof info): _info is Keychain => sku.TypeKey === 'CSGO_Tool_Keychain';
  const picked = { Name: sku.GoodsName, Icon: sku.GoodsImg, SteamPrice: sku.ReferencePrice, Slot: 0 };
  if (info && isKeychain(info)) {
    const { KeychainId: Id, WrappedSticker, HighlightReel } = info;
    return {
      filterType: 'pendant_gun',
      pendantStickerType: 1,
      pendantStickerList: [{ ...picked, Id, GroupName: 'Pendant', WrappedSticker, HighlightReel }],
    };
  }
  if (info)
    return {
      filterType: 'yinhua_gun',
      stickerType: 1,
      stickerList: [{ ...picked, Id: info.Id, GroupName: info.GroupName || 'Sticker' }],
    };
  return {};
}
