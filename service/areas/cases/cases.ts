import { getRelationship, type RelatedGoods } from '@/core/api/itemTypes';
import { getCollectibles, getSpecialItems, type CollectibleEntry } from '@/screens/cases/api';
import { serve, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { iconOf, propertiesOf, say, yuan } from '@service/records/records';
import type { ItemType } from '@service/world';
import type { Name } from '@service/world/terms';
import { boxesOf, type Box } from '@service/trade/cases/boxes';

/** An item with the prices of all its exteriors and qualities. */
function relatedItem(type: ItemType, visit: Visit): RelatedGoods {
  const prices = visit.world
    .family(type)
    .map((variant) => visit.world.offers(variant, 'sale'))
    .filter(({ count }) => count > 0);
  return {
    Name: say(type.name, visit).replace(/ \([^)]*\)$/, ''),
    GoodsName: say(type.name, visit),
    HashName: type.hashName,
    SteamGameId: type.game,
    Icon: iconOf(type),
    MinPrice: prices.length ? yuan(Math.min(...prices.map(({ bottom }) => bottom))) : 0,
    MaxPrice: prices.length ? yuan(Math.max(...prices.map(({ top }) => top))) : 0,
    Rarity: say(type.rarity.name, visit),
    RarityGroup: type.rarity.key,
    Property: propertiesOf(type, visit),
    Tradable: true,
    OnlineTime: '',
    DropInfo: '',
  };
}

const drops: Record<Box['kind'], Name> = {
  case: ['常规掉落', 'Drops in matches'],
  capsule: ['商店购买', 'Sold in the game’s shop'],
  package: ['锦标赛掉落', 'Dropped during championships'],
  'case collection': ['开箱获得', 'From its case'],
  'map collection': ['地图掉落', 'Drops on its map'],
};

function relatedBox({ type, name, hashName, icon, kind, since }: Box, visit: Visit): RelatedGoods {
  return {
    Name: say(name, visit),
    GoodsName: say(name, visit),
    HashName: hashName,
    SteamGameId: '730',
    Icon: icon,
    MinPrice: 0,
    MaxPrice: 0,
    Rarity: '',
    RarityGroup: '',
    Property: [],
    Tradable: false,
    ...(type && relatedItem(type, visit)),
    OnlineTime: since ?? '',
    DropInfo: since ? say(drops[kind], visit) : '',
  };
}

serve(getRelationship, ({ steamGameId, hashName }, visit) => {
  const isCs2 = gameOf(steamGameId) === '730';
  const boxes = isCs2 ? boxesOf(visit.world) : [];
  const box = boxes.find((each) => each.hashName === hashName);
  if (box) {
    return {
      Relation: 1,
      CurrentGoods: relatedBox(box, visit),
      RelationshipGoods: box.items.map((item) => relatedItem(item, visit)),
      HasUnusual: box.special.length > 0,
    };
  }
  const type = visit.world.itemTypeNamed(gameOf(steamGameId), hashName);
  const isOfFamily = ({ family }: ItemType) => family === type?.family;
  return {
    Relation: 2,
    CurrentGoods: type ? relatedItem(type, visit) : null,
    RelationshipGoods: boxes
      .filter(({ type: traded, items, special }) => traded && (items.some(isOfFamily) || special.some(isOfFamily)))
      .map((each) => relatedBox(each, visit)),
    HasUnusual: false,
  };
});

serve(getSpecialItems, ({ hashName }, visit) => ({
  UnusualGoods:
    boxesOf(visit.world)
      .find((box) => box.hashName === hashName)
      ?.special.map((item) => relatedItem(item, visit)) ?? [],
}));

const groups: { name: Name; kinds?: Box['kind'][]; children?: { name: Name; kinds: Box['kind'][] }[] }[] = [
  { name: ['武器箱', 'Cases'], kinds: ['case'] },
  {
    name: ['收藏品', 'Collections'],
    children: [
      { name: ['武器箱收藏品', 'From cases'], kinds: ['case collection'] },
      { name: ['地图收藏品', 'From maps'], kinds: ['map collection'] },
      { name: ['纪念包', 'Souvenir packages'], kinds: ['package'] },
    ],
  },
  { name: ['印花', 'Stickers'], children: [{ name: ['印花胶囊', 'Capsules'], kinds: ['capsule'] }] },
];

serve(getCollectibles, ({ steamGameId }, visit) => {
  if (gameOf(steamGameId) !== '730') return [];
  const entries = (kinds: Box['kind'][]): CollectibleEntry[] =>
    boxesOf(visit.world)
      .filter(({ kind }) => kinds.includes(kind))
      .map(({ name, icon, hashName }) => ({
        Name: say(name, visit),
        EnglishName: name[1],
        Icon: icon,
        HashName: hashName,
      }));
  return groups.map(({ name, kinds, children }) => ({
    GroupName: say(name, visit),
    Items: kinds ? entries(kinds) : [],
    Childrens: (children ?? []).map((child) => ({ GroupName: say(child.name, visit), Items: entries(child.kinds) })),
  }));
});
