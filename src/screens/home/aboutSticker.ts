import type { SKUInfo } from '@/core/api/market';
import type { HomeMarketParams } from './marketParams';

/** The parameters of "/SKUMarketContainer": a sticker's or keychain's item type, and what it says of the sticker or keychain. */
export interface SKUMarketParams {
  sku: Pick<SKUInfo, 'TypeKey' | 'GoodsName' | 'GoodsImg' | 'ReferencePrice'>;
  info: SKUInfo['StickerInfo'] | SKUInfo['KeychainInfo'];
}

/** The market of guns that carry it. What is picked is as complete as a choice in the filter, so that a later change there keeps it. */
export function aboutSticker({ sku, info }: SKUMarketParams): HomeMarketParams {
  const picked = { Name: sku.GoodsName, Icon: sku.GoodsImg, SteamPrice: sku.ReferencePrice, Slot: 0 };
  if (info && 'KeychainId' in info) {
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
