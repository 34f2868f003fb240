import type { GoodsProperty } from '@/core/api/market';
import { refuse, type Visit } from '../core/dispatch';
import { pictureOf } from '../pictures/address';
import type { ItemType } from '../world';
import type { Name } from '../world/terms';

/** Turns the world's data into API records: money in yuan, names in the request's language. */

export const isEnglish = (visit: Pick<Visit, 'language'>) => visit.language === '1';
export const say = (name: Name, visit: Pick<Visit, 'language'>) => name[isEnglish(visit) ? 1 : 0];
/** A number that the platform sends as a text: the app reads both. */
export const asText = (value: number): number => String(value) as unknown as number;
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

export const iconOf = (type: ItemType) => pictureOf({ kind: type.kind, name: type.look, wear: middle(type) });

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

/** A link to a page of the app. */
export const pageLink = (pageName: string, params: object = {}) =>
  `tavrolin://customPage?${encodeURIComponent(JSON.stringify({ pageName, ...params }))}`;
