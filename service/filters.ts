import { getGoodsColours, getGoodsProperties, getGoodsTypes, getHotSkins, type GoodsPropertyGroup, type GoodsPropertyValue, type GoodsTypeGroup } from '@/core/api/filters';
import { answer, type Visit } from './dispatch';
import { gameOf } from './games';
import { iconOf, say } from './records';
import type { ItemType, SteamGame } from './world';
import { heroGroups } from './world/dota';
import { colours, dotaQualities, dotaRarities, exteriors, itemGroups, qualities, rarities, type Name, type Term } from './world/terms';

/** The lists that the goods filter offers. They name only what there is. */

const typesOf = (steamGame: SteamGame, { world }: Visit) => world.types.filter(({ game }) => game === steamGame);

answer(getGoodsTypes, ({ steamGameId }, visit): GoodsTypeGroup[] => {
  const steamGame = gameOf(steamGameId);
  const types = typesOf(steamGame, visit);
  const groups: { key: string; name: Name }[] = steamGame === '730' ? Object.values(itemGroups) : heroGroups;
  return groups.map(({ key, name }) => {
    const subs = new Map<string, ItemType>();
    for (const type of types) if (type.group === key && !subs.has(type.sub)) subs.set(type.sub, type);
    return {
      Id: key,
      Name: say(name, visit),
      Type: key,
      Children: [...subs.values()].map((type) => ({
        Id: type.sub,
        Name: say(type.subName, visit),
        Type: type.sub,
        ...(steamGame === '570' && { Icon: iconOf(type) }),
      })),
    };
  });
});

const keyNames: Record<GoodsPropertyGroup['Key'], Name> = {
  Rarity: ['品质', 'Rarity'],
  Quality: ['类别', 'Quality'],
  Exterior: ['外观', 'Exterior'],
  ItemSet: ['收藏品', 'Collection'],
};

const agentCollections: Name = ['探员收藏品', 'Agent Collections'];

answer(getGoodsProperties, ({ steamGameId }, visit): GoodsPropertyGroup[] => {
  const steamGame = gameOf(steamGameId);
  const types = typesOf(steamGame, visit);
  const group = (Key: GoodsPropertyGroup['Key'], Sort: number, terms: { key: string; name: Name; colour?: string; heading?: Name }[]): GoodsPropertyGroup => ({
    Key,
    KeyName: say(keyNames[Key], visit),
    Sort,
    IsShow: true,
    IsQuery: true,
    Infos: terms.map(({ key, name, colour = '', heading }, at): GoodsPropertyValue => ({
      Value: key,
      ValueName: say(name, visit),
      Color: colour,
      Sort: at,
      IsShow: true,
      IsQuery: true,
      GroupName: heading ? say(heading, visit) : '',
    })),
  });
  const found = (all: Record<string, Term>, of: (type: ItemType) => Term) => {
    const used = new Set(types.map((type) => of(type).key));
    return Object.values(all).filter(({ key }) => used.has(key));
  };
  if (steamGame === '570') {
    return [group('Rarity', 0, found(dotaRarities, (type) => type.rarity)), group('Quality', 1, found(dotaQualities, (type) => type.quality))];
  }
  const headings: [end: string, heading: Name][] = [['_Weapon', ['武器', 'Weapons']], ['_Character', ['探员', 'Agents']], ['', ['其他饰品', 'Other items']]];
  const collections = new Map<string, { key: string; name: Name; heading?: Name }>();
  for (const { collection, kind } of types) {
    if (collection) collections.set(collection.key, { ...collection, ...(kind === 'agent' && { heading: agentCollections }) });
  }
  return [
    group('Rarity', 0, found(rarities, (type) => type.rarity).map((term) => ({ ...term, heading: headings.find(([end]) => term.key.endsWith(end))![1] }))),
    group('Quality', 1, found(qualities, (type) => type.quality)),
    group('Exterior', 2, Object.values(exteriors)),
    group('ItemSet', 3, [...collections.values()]),
  ];
});

answer(getGoodsColours, (_, visit) => ({
  Colors: Object.entries<Name>(colours).map(([Key, name], SortNo) => ({ Key, Name: say(name, visit), Enabled: true, SortNo })),
}));

const hotWeapons = ['ak-47', 'm4a1-s', 'm4a4', 'awp', 'desert-eagle', 'usp', 'glock', 'karambit', 'butterfly'];

answer(getHotSkins, (_, visit) =>
  hotWeapons.map((kind) => {
    const types = visit.world.types.filter((type) => type.kind === kind);
    const skins = new Map(types.map((type) => [type.paintIndex, type.skinName!]));
    return { Type: say(types[0]!.subName, visit), SubTypeSkins: [...skins].map(([index, name]) => ({ SkinId: String(index), SkinName: say(name, visit) })) };
  }),
);
