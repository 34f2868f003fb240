import type { SKUInfo } from '@/core/api/market';
import type { Visit } from '../core/dispatch';
import { iconOf, pageLink, propertiesOf, say, yuan } from '../records/records';
import type { ItemType, Offers } from '../world';
import { demandFor } from './purchaseRequests';

/** An item type with counts and prices of its listings. `offers` replaces these where only some listings count. */
export function itemTypeRecord(
  type: ItemType,
  visit: Visit,
  offers: { sale?: Offers; presale?: Offers; rent?: Offers } = {},
): SKUInfo {
  const { world, user } = visit;
  const sale = offers.sale ?? world.offers(type, 'sale');
  const presale = offers.presale ?? world.offers(type, 'presale');
  const rent = offers.rent ?? world.offers(type, 'rent');
  const icon = iconOf(type);
  const name = say(type.name, visit);
  return {
    Id: type.id,
    GoodsId: type.id,
    SteamGameId: type.game,
    GameId: type.game,
    HashName: type.hashName,
    GoodsName: name,
    GoodsImg: icon,
    TypeKey: type.typeKey,
    TypeName: say(type.typeName, visit),
    Property: propertiesOf(type, visit),
    IsColloection: user?.favourites.types.has(type.id) ?? false,
    SupportRent: type.rentable,
    HasPackageGoods: world.offers(type, 'package').count > 0,
    SellingTotal: sale.count,
    RentGoodsTotal: rent.count,
    QGTotal: demandFor(type, world).count,
    BottomPrice: yuan(sale.bottom),
    TopPrice: yuan(sale.top),
    PreSaleBottomPrice: yuan(presale.bottom),
    PreSaleCount: presale.count,
    RentGoodsBottomPrice: yuan(rent.bottom),
    RentGoodsBottomDeposits: yuan(rent.deposit),
    ReferencePrice: yuan(type.price),
    SteamPrice: yuan(type.price * 1.36),
    PromptContent: type.holds
      ? say(
          ['武器箱价格近期波动较大，请留意参考价', 'Case prices are moving fast these days: mind the reference price'],
          visit,
        )
      : '',
    JumpLink: type.holds ? pageLink('/GoodsBoxController') : '',
    StickerInfo:
      type.typeKey === 'CSGO_Tool_Sticker'
        ? {
            Id: type.id,
            Name: name,
            GroupName: say(type.pickGroup!.name, visit),
            Icon: icon,
            SteamPrice: yuan(type.price),
          }
        : null,
    KeychainInfo: type.charm ? { KeychainId: type.id, WrappedSticker: 0, HighlightReel: '' } : null,
  };
}
