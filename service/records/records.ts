import type { GoodsProperty, SKUInfo } from '@/core/api/market';
import { refuse, type Visit } from '../core/dispatch';
import { pictureOf } from '../pictures/address';
import { demandFor } from '../trade/requests';
import type { ItemType, Offers } from '../world';
import type { Name } from '../world/terms';

/** Turns the world's data into API records: money in yuan, names in the request's language. */

export const isEnglish = (visit: Pick<Visit, 'language'>) => visit.language === '1';
export const say = (name: Name, visit: Pick<Visit, 'language'>) => name[isEnglish(visit) ? 1 : 0];
export const yuan = (fen: number) => Math.round(fen) / 100;
/** As texts name it: "¥12.50". */
export const inYuan = (fen: number): string => `¥${yuan(fen).toFixed(2)}`;
/** The highest amount that a request can name, in fen. */
const MOST = 10_000_000_00;

/** Requests name amounts in yuan, as numbers or as text. Refuses what is none. */
export function fen(yuan: unknown): number {
  const amount = Math.round(Number(yuan ?? 0) * 100);
  return amount >= 0 && amount <= MOST ? amount : refuse(300104, ['金额有误', 'This isn’t a valid amount']);
}

const middle = (type: ItemType) => type.wear && (type.wear[0] + type.wear[1]) / 2;

export const iconOf = (type: ItemType) =>
  pictureOf({ kind: type.kind, name: type.look, colour: type.rarity.colour, wear: middle(type) });

export function propertiesOf(type: ItemType, visit: Visit): GoodsProperty[] {
  const tag = (Category: GoodsProperty['Category'], name: Name, Color = ''): GoodsProperty => ({
    Category,
    Value: say(name, visit),
    Color,
  });
  return [
    tag('Rarity', type.rarity.name, type.rarity.colour),
    ...(type.exterior ? [tag('Exterior', type.exterior.name, type.exterior.colour)] : []),
    tag('Quality', type.quality.name, type.quality.colour),
    tag('Type', type.typeKey === 'CSGO_Type_Other' ? type.subName : type.typeName),
    ...(type.collection ? [tag('ItemSet', type.collection.name)] : []),
  ];
}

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
    JumpLink: '',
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

/** A link to a page of the app. */
export const pageLink = (pageName: string, params: object = {}) =>
  `tavrolin://customPage?${encodeURIComponent(JSON.stringify({ pageName, ...params }))}`;
