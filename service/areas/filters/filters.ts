/*
 * Supplies the goods filter with its options, finds stickers and charms, and keeps each user's
 * saved filters. Sub-types, rarities, qualities and collections are gathered from the world's item
 * types on each request, while exteriors and colours are listed whole. Keys are the same in each
 * language, and names are put into the visit's language on the way out. Saved filters build on
 * this: getSavedFilters fills in their names from the same typeGroups and propertyGroups that
 * serve the options.
 */
import {
  addSavedFilter,
  deleteSavedFilter,
  findKeychains,
  findStickers,
  getGoodsColours,
  getGoodsProperties,
  getGoodsTypes,
  getHotSkins,
  getSavedFilters,
  getStickerGroups,
  type GoodsPropertyGroup,
  type GoodsPropertyValue,
  type GoodsTypeGroup,
  type SavedGoodsFilter,
  type StickerCatalogItem,
} from '@/core/api/filters';
import { serve, serveSignedIn, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { matchesWords } from '../home/market';
import { iconOf, say, yuan } from '@service/records/records';
import type { ItemType, SteamGame } from '@service/world';
import { heroGroups } from '@service/world/dota';
import {
  colours,
  dotaQualities,
  dotaRarities,
  exteriors,
  itemGroups,
  qualities,
  rarities,
  type Name,
  type Term,
} from '@service/world/terms';

/** The goods filter's options. Only those that match existing item types are listed. */

const typesOf = (steamGame: SteamGame, { world }: Visit) => world.types.filter(({ game }) => game === steamGame);

function typeGroups(steamGame: SteamGame, visit: Visit): GoodsTypeGroup[] {
  const types = typesOf(steamGame, visit);
  const groups: { key: string; name: Name }[] = steamGame === '730' ? Object.values(itemGroups) : heroGroups;
  // A group is listed even if no type belongs to it: it then has no children and borrows the icon
  // of the game's first type, so the game needs at least one.
  return groups.map(({ key, name }) => {
    const subs = new Map<string, ItemType>();
    // The first type met for a sub-type stands for it and lends it its name and icon.
    for (const type of types) if (type.group === key && !subs.has(type.sub)) subs.set(type.sub, type);
    return {
      Id: key,
      Name: say(name, visit),
      EnName: name[1],
      Type: key,
      // Charms and stickers aren't for rent.
      SupportRentFree: steamGame === '730' && types.some((type) => type.group === key && type.rentable),
      Icon: iconOf(types.find((type) => type.group === key) ?? types[0]!),
      Children: [...subs.values()].map((type) => ({
        Id: type.sub,
        Name: say(type.subName, visit),
        Type: type.sub,
        ...(steamGame === '570' && { Icon: iconOf(type) }),
      })),
    };
  });
}

serve(getGoodsTypes, ({ steamGameId }, visit) => typeGroups(gameOf(steamGameId), visit));

const keyNames: Record<GoodsPropertyGroup['Key'], Name> = {
  Rarity: ['品质', 'Rarity'],
  Quality: ['类别', 'Quality'],
  Exterior: ['外观', 'Exterior'],
  ItemSet: ['收藏品', 'Collection'],
};

const agentCollections: Name = ['探员收藏品', 'Agent Collections'];

function propertyGroups(steamGame: SteamGame, visit: Visit): GoodsPropertyGroup[] {
  const types = typesOf(steamGame, visit);
  // The position of a term in its list becomes its Sort, so the order of `terms` is the order
  // shown.
  const group = (
    Key: GoodsPropertyGroup['Key'],
    Sort: number,
    terms: { key: string; name: Name; colour?: string; heading?: Name }[],
  ): GoodsPropertyGroup => ({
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
  // Goes through the whole table and not through the used keys, so the terms keep the table's
  // order, whatever order the types are in.
  const found = (all: Record<string, Term>, of: (type: ItemType) => Term) => {
    const used = new Set(types.map((type) => of(type).key));
    return Object.values(all).filter(({ key }) => used.has(key));
  };
  if (steamGame === '570') {
    return [
      group(
        'Rarity',
        0,
        found(dotaRarities, (type) => type.rarity),
      ),
      group(
        'Quality',
        1,
        found(dotaQualities, (type) => type.quality),
      ),
    ];
  }
  // The first ending that fits wins. The last entry takes whatever the others leave, so it has to
  // stay last, and the lookup below can count on finding one.
  const headings: [end: string, heading: Name][] = [
    ['_Weapon', ['武器', 'Weapons']],
    ['_Character', ['探员', 'Agents']],
    ['', ['其他饰品', 'Other items']],
  ];
  // Many types share a collection but give one entry. It keeps the place of the first type and the
  // values of the last, including the heading for agents.
  const collections = new Map<string, { key: string; name: Name; heading?: Name }>();
  for (const { collection, kind } of types) {
    if (collection)
      collections.set(collection.key, { ...collection, ...(kind === 'agent' && { heading: agentCollections }) });
  }
  return [
    group(
      'Rarity',
      0,
      found(rarities, (type) => type.rarity).map((term) => ({
        ...term,
        heading: headings.find(([end]) => term.key.endsWith(end))![1],
      })),
    ),
    group(
      'Quality',
      1,
      found(qualities, (type) => type.quality),
    ),
    group('Exterior', 2, Object.values(exteriors)),
    group('ItemSet', 3, [...collections.values()]),
  ];
}

serve(getGoodsProperties, ({ steamGameId }, visit) => propertyGroups(gameOf(steamGameId), visit));

serve(getGoodsColours, (_, visit) => ({
  Colors: Object.entries<Name>(colours).map(([Key, name], SortNo) => ({
    Key,
    Name: say(name, visit),
    Enabled: true,
    SortNo,
  })),
}));

/**
 * Each kind here needs at least one item type in the world, because its name is read from the
 * first one.
 */
const hotWeapons = ['ak-47', 'm4a1-s', 'm4a4', 'awp', 'desert-eagle', 'usp', 'glock', 'karambit', 'butterfly'];

serve(getHotSkins, (_, visit) =>
  hotWeapons.map((kind) => {
    const types = visit.world.types.filter((type) => type.kind === kind);
    // Keyed by paint index, so several types with the same paint become one skin.
    const skins = new Map(types.map((type) => [type.paintIndex, type.skinName!]));
    return {
      Type: say(types[0]!.subName, visit),
      SubTypeSkins: [...skins].map(([index, name]) => ({ SkinId: String(index), SkinName: say(name, visit) })),
    };
  }),
);

/** Stickers, patches and charms to filter by. */
const pickable = (kind: 'sticker' | 'patch' | 'keychain', { world }: Visit) =>
  world.types.filter((type) => type.kind === kind);

/**
 * Only for types that have a pickGroup, which is read without a check.
 */
const catalogItem = (type: ItemType, visit: Visit): StickerCatalogItem => ({
  Id: type.id,
  Name: say(type.name, visit),
  Icon: iconOf(type),
  SteamPrice: yuan(type.price),
  GroupName: say(type.pickGroup!.name, visit),
  ...(type.charm && { WrappedSticker: 0, HighlightReel: '' }),
});

serve(getStickerGroups, ({ IsPatch }, visit) => {
  // Keyed by the English name, so each group appears once, whatever the visit's language.
  const groups = new Map(
    pickable(IsPatch === 'true' ? 'patch' : 'sticker', visit).map(({ pickGroup }) => [pickGroup!.name[1], pickGroup!]),
  );
  return [...groups.values()].map(({ short, name }) => ({ ShortName: say(short, visit), GroupName: say(name, visit) }));
});

serve(findStickers, (query, visit) => {
  // The query comes in two spellings, and the presence of `Key` tells which one to read.
  const [groups, words] = 'Key' in query ? [query.GroupNames, query.Key] : [query.groupNames, query.key];
  // No groups means all of them. They are compared by their name in the visit's language, as
  // getStickerGroups hands them out, so both calls have to use the same language.
  return pickable(query.IsPatch ? 'patch' : 'sticker', visit)
    .filter(
      (type) => (!groups.length || groups.includes(say(type.pickGroup!.name, visit))) && matchesWords(type, words),
    )
    .map((type) => catalogItem(type, visit));
});

serve(findKeychains, ({ name = '' }, visit) =>
  pickable('keychain', visit)
    .filter((type) => matchesWords(type, name))
    .map((type) => catalogItem(type, visit)),
);

/** Saved filters by their user. */
const savedFilters = ({ world }: Visit) =>
  world.part('saved filters', () => ({ lastId: 0, all: new Map<string, Map<string, SavedGoodsFilter>>() }));

serveSignedIn(addSavedFilter, (filter, visit) => {
  // One counter serves all users and never goes back, so a deleted filter's id isn't given out
  // again. The first id is 1.
  const saved = savedFilters(visit);
  const own = saved.all.get(visit.user.id) ?? new Map<string, SavedGoodsFilter>();
  // `set` returns the map itself, so a user's first filter and a later one are stored by the same
  // line.
  saved.all.set(visit.user.id, own.set(String(++saved.lastId), filter));
});

// Looks only in the user's own map, so the id of another user's filter removes nothing, and
// neither does an unknown one.
serveSignedIn(deleteSavedFilter, ({ ID }, visit) => void savedFilters(visit).all.get(visit.user.id)?.delete(ID));

/** Stored by key, and returned with names in the request's language. */
serveSignedIn(getSavedFilters, ({ filterSource }, visit) => {
  // Names are rebuilt from the options of game 730 alone, whatever the filter's source.
  const types = typeGroups('730', visit);
  const properties = propertyGroups('730', visit);
  const own = savedFilters(visit).all.get(visit.user.id) ?? [];
  // The current catalogue entry is spread last: name, icon and price are fresh, and other saved
  // fields stay as they were.
  const renamed = (items: StickerCatalogItem[]) =>
    items.map((item) => ({ ...item, ...catalogItem(visit.world.itemType(item.Id)!, visit) }));
  return [...own]
    .filter(([, { Type }]) => Type === filterSource)
    .map(([ID, { GoodsType, Property, ...rest }]) => ({
      ID,
      Name: rest.Name,
      Filter: {
        ...rest,
        Stickers: renamed(rest.Stickers),
        Keychains: renamed(rest.Keychains),
        GoodsType: GoodsType.map(({ TypeId, SubTypeId }) => {
          // A group that is no longer offered leaves its names empty instead of failing. Sub-types
          // that are gone drop out, and the others follow the group's order, not the saved one.
          const group = types.find(({ Id }) => Id === TypeId);
          const subs = group?.Children.filter(({ Id }) => SubTypeId.includes(Id)) ?? [];
          return {
            Type: { TypeId, TypeName: group?.Name ?? '' },
            TypeEnName: group?.Type ?? '',
            SubType: subs.map(({ Id, Name: SubTypeName, Type }) => ({
              SubTypeId: Id,
              SubTypeName,
              SubTypeEnName: Type,
            })),
          };
        }),
        Property: Property.map(({ Key, Values }) => ({
          PropertyKey: { Key },
          Values: Values.map((ValueKey) => ({
            ValueKey,
            ValueName:
              properties.find((group) => group.Key === Key)?.Infos.find(({ Value }) => Value === ValueKey)?.ValueName ??
              '',
          })),
        })),
      },
    }));
});
