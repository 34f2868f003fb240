import {
  getKeychainColours,
  getPaintIndexFilter,
  getPaintSeedFilter,
  getReferencePrice,
  getSameTypePrices,
  getWearRanges,
  type KeychainColour,
  type PaintSeedEntry,
  type SameTypePrice,
} from '@/core/api/itemTypes';
import { addCollection, removeCollections } from '@/core/api/favourites';
import { saveBrowseRecord } from '@/screens/sku/api';
import { serve, serveSignedIn, refuse, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { charmColour } from '@service/records/listingRecords';
import { namedType } from '../home/market';
import { say, yuan } from '@service/records/records';
import { demandFor } from '@service/trade/purchaseRequests';
import type { ItemType, Trade } from '@service/world';
import { seedsOfTier } from '@service/world/patterns';
import { phases, wearEnds, type ExteriorId, type Name } from '@service/world/terms';

/** The item type itself, for the item page. */

serve(getPaintIndexFilter, (key, visit) => {
  const type = 'goodsId' in key ? visit.world.itemType(key.goodsId) : namedType(key, visit.world);
  const [MinFloatValue, MaxFloatValue] = type?.wear ?? [0, 1];
  return {
    Filter: type?.special === 'phases' ? phases.map(({ label }) => ({ PaintIndexLabelName: say(label, visit) })) : [],
    MinFloatValue,
    MaxFloatValue,
  };
});

/** Common wear ranges within an exterior. */
const wearSteps: Record<ExteriorId, number[]> = {
  fn: [0, 0.01, 0.02, 0.03, 0.04, 0.07],
  mw: [0.07, 0.08, 0.09, 0.1, 0.11, 0.15],
  ft: [0.15, 0.18, 0.21, 0.24, 0.27, 0.38],
  ww: [0.38, 0.39, 0.4, 0.41, 0.42, 0.45],
  bs: [0.45, 0.5, 0.63, 0.76, 0.9, wearEnds.bs],
};

serve(getWearRanges, (key, { world }) => {
  const exterior = namedType(key, world)?.exterior?.id;
  const steps = exterior ? wearSteps[exterior] : [];
  return { Wear: steps.slice(1).map((EndValue, at) => ({ StartValue: steps[at]!, EndValue })) };
});

const fades = ['80%-90%', '90%-93%', '93%-95%', '95%-97%', '97%-99%', '99%-100%'];

serve(getPaintSeedFilter, ({ goodsId }, { world }) => {
  const entry = (TierName: string, PaintSeedLabelName: string, PaintSeed: number[] = []): PaintSeedEntry => ({
    TierName,
    PaintSeedLabelName,
    PaintSeed,
  });
  const special = world.itemType(goodsId)?.special;
  if (special === 'fade') return { Filter: fades.map((range) => entry('渐变率', range)) };
  return {
    Filter: special === 'temper' ? [1, 2, 3, 4].map((tier) => entry('淬火档位', `Tier${tier}`, seedsOfTier(tier))) : [],
  };
});

const paper: Name = ['普通', 'Paper'];
const marks: Record<string, Name> = {
  normal: ['普通', 'Normal'],
  unusual: ['★', '★'],
  tournament: ['纪念品', 'Souvenir'],
  unusual_strange: ['StatTrak™', 'StatTrak™'],
};

/** An exterior, the finish of a sticker, which only its name tells, or a quality. */
function variantName(type: ItemType, visit: Visit): string {
  if (type.kind === 'sticker') return /[（(](.+?)[）)]/.exec(say(type.name, visit))?.[1] ?? say(paper, visit);
  return say((type.exterior ?? type.quality).name, visit);
}

const trades: Record<number, Trade> = { 1: 'sale', 3: 'rent' };

/** The other exteriors of the same quality, and the same skin in the other quality. */
serve(getSameTypePrices, ({ priceType, ...key }, visit) => {
  const { world } = visit;
  const type = namedType(key, world);
  if (!type) return [];
  // From new to worn; finishes of stickers by what they are worth.
  const family = [...world.family(type)].sort(
    (one, other) => (one.wear?.[0] ?? one.price) - (other.wear?.[0] ?? other.price),
  );
  const trade = trades[priceType];
  const entry = (variant: ItemType, GroupName: string, LabelType: number): SameTypePrice => ({
    GoodsId: variant.id,
    HashName: variant.hashName,
    GroupName,
    Price: yuan(trade ? world.offers(variant, trade).bottom : demandFor(variant, world).best),
    LabelType,
  });
  const others = [...new Set(family.map(({ quality }) => quality))].filter((quality) => quality !== type.quality);
  const switches = others.map((quality) => {
    const variants = family.filter((variant) => variant.quality === quality);
    return entry(
      variants.find(({ exterior }) => exterior?.id === type.exterior?.id) ?? variants[0]!,
      say(marks[quality.key] ?? quality.name, visit),
      2,
    );
  });
  const row = family
    .filter(({ quality }) => quality === type.quality)
    .map((variant) => entry(variant, variantName(variant, visit), 1));
  return row.length + switches.length > 1 ? [...row, ...switches] : [];
});

/** Yuan to the dollar. */
const dollar = 7.12;

serve(getReferencePrice, ({ State, GameId, Id, HashName }, { world }) => {
  const type = (Id && world.itemType(Id)) || (HashName && world.itemTypeNamed(gameOf(GameId), HashName));
  const price = type ? yuan(type.price * (State === 0 ? 1.36 : 1.02)) : 0;
  return { RMBPrice: price, USDPrice: Math.round((price / dollar) * 100) / 100 };
});

const colourNames: Name[] = [
  ['浅色', 'Light'],
  ['中间色', 'Middle'],
  ['深色', 'Deep'],
];

/** A keychain's templates run through its colours; each has its share of them. */
serve(getKeychainColours, ({ HashName }, visit): KeychainColour[] => {
  const type = visit.world.itemTypeNamed('730', HashName);
  const count = type?.charm?.scale.length ?? 0;
  return Array.from({ length: count }, (_, at) => ({
    ...charmColour(type!, Math.round((at / Math.max(count - 1, 1)) * 100_000)),
    Color: say(colourNames[count === 2 ? at * 2 : at]!, visit),
    TemplateStart: Math.floor((at / count) * 99_999) + 1,
    TemplateEnd: Math.floor(((at + 1) / count) * 99_999),
  }));
});

serveSignedIn(addCollection, ({ collectionId }, { user, world }) => {
  if (!world.itemType(collectionId)) return refuse(3002, ['该饰品不存在', 'There is no such item']);
  user.favourites.types.add(collectionId);
  return true;
});

serveSignedIn(removeCollections, (ids, { user }) => {
  for (const id of ids) user.favourites.types.delete(id);
  return true;
});

serve(saveBrowseRecord, () => true);
