import { heroGroups } from './dota';
import {
  agents,
  containers,
  graffiti,
  keychains,
  musicKits,
  patches,
  stickerFinishes,
  stickerSets,
  type Charm,
} from './others';
import { hash, randomFrom } from './random';
import { collections, rareFinds, type Skin, type Special } from './skins';
import {
  dotaQualities,
  dotaRarities,
  exteriors,
  itemGroups,
  qualities,
  rarities,
  wearEnds,
  type ColourId,
  type ExteriorId,
  type GroupId,
  type Name,
  type QualityId,
  type RarityId,
  type Term,
} from './terms';
import { weapons } from './weapons';

export type SteamGame = '730' | '570';

/** One item type: what the market lists as one row. Money is in fen, here and everywhere in the world. */
export interface ItemType {
  id: string;
  game: SteamGame;
  hashName: string;
  name: Name;
  /** The folder of its pictures. */
  kind: string;
  look: string;
  /** The type's key in the API, such as "CSGO_Type_Rifle". */
  typeKey: string;
  typeName: Name;
  /** Keys of the type filter: group (for Dota 2 the hero's attribute) and sub-type (the hero). */
  group: string;
  sub: string;
  subName: Name;
  rarity: Term;
  quality: Term;
  exterior?: Term & { id: ExteriorId };
  /** The wear that an item of this type can have. */
  wear?: readonly [from: number, to: number];
  collection?: { key: string; name: Name };
  colours: readonly ColourId[];
  special?: Special;
  /** The skin's number; 0 for what isn't painted. */
  paintIndex: number;
  skinName?: Name;
  /** Shared by the exteriors and qualities of one skin, and by the finishes of one sticker. */
  family: string;
  /** Market value. */
  price: number;
  /** Demand, 0 to 1. */
  heat: number;
  rentable: boolean;
  /** Stickers, patches and charms: the group in the picker. */
  pickGroup?: { short: Name; name: Name };
  charm?: Charm;
  /** Cases: the collection inside. */
  holds?: string;
}

type Draft = Omit<ItemType, 'id' | 'heat' | 'rentable' | 'price' | 'colours' | 'paintIndex' | 'game'> &
  Partial<Pick<ItemType, 'heat' | 'colours' | 'paintIndex'>> & { yuan: number };

/** The type filter's group, and what items of it are called. */
const typeOf = (group: GroupId, sub: string, subName: Name) => ({
  typeKey: itemGroups[group].key,
  typeName: itemGroups[group].name as Name,
  group: itemGroups[group].key,
  sub,
  subName,
});

const worthOf: Record<ExteriorId, number> = { fn: 2.1, mw: 1.3, ft: 1, ww: 0.92, bs: 0.84 };

/** Demand by weapon, rarity and exterior. */
const askedWeapons: Record<string, number> = {
  'ak-47': 1,
  awp: 0.98,
  'm4a1-s': 0.95,
  m4a4: 0.9,
  'desert-eagle': 0.92,
  usp: 0.88,
  glock: 0.84,
  butterfly: 0.96,
  karambit: 0.92,
  'm9-bayonet': 0.88,
  skeleton: 0.84,
  'gloves-sport': 0.9,
  'gloves-specialist': 0.84,
};
const askedRarities: Partial<Record<RarityId, number>> = {
  classified: 0.94,
  restricted: 0.85,
  milspec: 0.7,
  industrial: 0.5,
  consumer: 0.4,
};
const askedExteriors: Record<ExteriorId, number> = { fn: 0.88, mw: 0.96, ft: 1, ww: 0.62, bs: 0.66 };

function* skinTypes(
  skin: Skin,
  number: number,
  more: { collection?: ItemType['collection']; source: 'case' | 'map' | 'rare' },
): Iterable<Draft> {
  const weapon = weapons.get(skin.weapon)!;
  const rare = more.source === 'rare';
  const kinds: QualityId[] = rare
    ? weapon.group === 'knife'
      ? ['star', 'starStattrak']
      : ['star']
    : more.source === 'case'
      ? ['normal', 'stattrak']
      : ['normal', 'souvenir'];
  let from = 0;
  for (const id of Object.keys(exteriors) as ExteriorId[]) {
    const start = from;
    from = wearEnds[id];
    const wear = [Math.max(start, skin.wear[0]), Math.min(from, skin.wear[1])] as const;
    if (wear[1] - wear[0] < 0.001) continue;
    const exterior = exteriors[id];
    for (const quality of kinds) {
      // Souvenirs drop in few exteriors, and not of the plainest skins.
      if (quality === 'souvenir' && (skin.price < 2 || id === 'fn' || id === 'bs')) continue;
      const counted = quality === 'stattrak' || quality === 'starStattrak';
      const extra = counted ? (rare ? 1.08 : skin.price > 50 ? 1.7 : 2.4) : quality === 'souvenir' ? 1.4 : 1;
      const before = {
        normal: '',
        stattrak: 'StatTrak™ ',
        souvenir: 'Souvenir ',
        star: '★ ',
        starStattrak: '★ StatTrak™ ',
      }[quality];
      const mark = {
        normal: '',
        stattrak: '（StatTrak™）',
        souvenir: '（纪念品）',
        star: '（★）',
        starStattrak: '（★ StatTrak™）',
      }[quality];
      const english = `${before}${weapon.name[1]} | ${skin.name[1]} (${exterior.name[1]})`;
      yield {
        ...typeOf(weapon.group, skin.weapon, weapon.name),
        hashName: english,
        name: [`${weapon.name[0]}${mark} | ${skin.name[0]} (${exterior.name[0]})`, english],
        kind: skin.weapon,
        look: `${skin.look} ${hash(skin.name[1]) % 1000}`,
        rarity: rarities[skin.rarity],
        quality: qualities[quality],
        exterior: { ...exterior, id },
        wear,
        collection: more.collection,
        colours: skin.colours,
        special: skin.special,
        paintIndex: number,
        skinName: skin.name,
        family: `${weapon.name[1]} | ${skin.name[1]}`,
        yuan: skin.price * worthOf[id] * extra,
        heat:
          (askedWeapons[skin.weapon] ?? 0.7) *
          (askedRarities[skin.rarity] ?? 1) *
          askedExteriors[id] *
          (counted || quality === 'souvenir' ? 0.5 : 1),
      };
    }
  }
}

function* plainTypes(): Iterable<Draft> {
  const normal = qualities.normal;

  for (const set of stickerSets) {
    for (const [zh, en, price] of set.stickers) {
      for (const id of set.finishes) {
        const finish = stickerFinishes[id];
        const english = `Sticker | ${en}${finish.name[1] && ` (${finish.name[1]})`}${set.event ? ` | ${set.event[1]}` : ''}`;
        yield {
          ...typeOf('sticker', set.short[1], set.short),
          hashName: english,
          name: [
            `印花 | ${zh}${finish.name[0] && `（${finish.name[0]}）`}${set.event ? ` | ${set.event[0]}` : ''}`,
            english,
          ],
          kind: 'sticker',
          look: `${en}${finish.name[1] && ` ${finish.name[1]}`}`,
          rarity: rarities[finish.rarity],
          quality: normal,
          family: `Sticker | ${en} | ${set.short[1]}`,
          yuan: price * finish.worth,
          pickGroup: { short: set.short, name: set.name },
        };
      }
    }
  }

  for (const charm of keychains) {
    yield {
      ...typeOf('keychain', charm.group[1], charm.group),
      hashName: `Charm | ${charm.name[1]}`,
      name: [`挂件 | ${charm.name[0]}`, `Charm | ${charm.name[1]}`],
      kind: 'keychain',
      look: charm.name[1],
      rarity: rarities[charm.rarity],
      quality: normal,
      family: `Charm | ${charm.name[1]}`,
      yuan: charm.price,
      pickGroup: { short: charm.group, name: charm.group },
      charm,
    };
  }

  for (const agent of agents) {
    const english = `${agent.name[1]} | ${agent.side[1]}`;
    yield {
      ...typeOf('agent', agent.side[1], agent.side),
      hashName: english,
      name: [`${agent.name[0]} | ${agent.side[0]}`, english],
      kind: 'agent',
      look: agent.name[1],
      rarity: rarities[agent.rarity],
      quality: normal,
      collection: { key: `set_agents_${agent.side[1].toLowerCase().replace(/ /g, '_')}`, name: agent.side },
      family: english,
      yuan: agent.price,
    };
  }

  for (const box of containers) {
    const sub = {
      case: ['武器箱', 'Case'],
      capsule: ['胶囊', 'Capsule'],
      package: ['纪念包', 'Souvenir Package'],
    } satisfies Record<string, Name>;
    yield {
      ...typeOf('other', box.kind, sub[box.kind]),
      hashName: box.name[1],
      name: box.name,
      kind: box.kind,
      look: box.name[1],
      rarity: rarities.base,
      quality: normal,
      family: box.name[1],
      yuan: box.price,
      heat: box.hot ? 1 : 0.7,
      holds: box.holds,
    };
  }

  for (const kit of musicKits) {
    for (const quality of ['normal', 'stattrak'] as const) {
      const counted = quality === 'stattrak';
      const english = `${counted ? 'StatTrak™ ' : ''}Music Kit | ${kit.name[1]}`;
      yield {
        ...typeOf('other', 'music-kit', ['音乐盒', 'Music Kit']),
        hashName: english,
        name: [`音乐盒${counted ? '（StatTrak™）' : ''} | ${kit.name[0]}`, english],
        kind: 'music-kit',
        look: kit.name[1],
        rarity: rarities.high,
        quality: qualities[quality],
        family: `Music Kit | ${kit.name[1]}`,
        yuan: kit.price * (counted ? 1.6 : 1),
      };
    }
  }

  for (const patch of patches) {
    yield {
      ...typeOf('other', 'patch', ['布章', 'Patch']),
      hashName: `Patch | ${patch.name[1]}`,
      name: [`布章 | ${patch.name[0]}`, `Patch | ${patch.name[1]}`],
      kind: 'patch',
      look: patch.name[1],
      rarity: rarities[patch.rarity],
      quality: normal,
      family: `Patch | ${patch.name[1]}`,
      yuan: patch.price,
      pickGroup: { short: ['布章', 'Patches'], name: ['布章', 'Patches'] },
    };
  }

  for (const spray of graffiti) {
    yield {
      ...typeOf('other', 'graffiti', ['涂鸦', 'Graffiti']),
      hashName: `Sealed Graffiti | ${spray.name[1]}`,
      name: [`封装的涂鸦 | ${spray.name[0]}`, `Sealed Graffiti | ${spray.name[1]}`],
      kind: 'graffiti',
      look: spray.name[1],
      rarity: rarities.base,
      quality: normal,
      family: `Sealed Graffiti | ${spray.name[1]}`,
      yuan: spray.price,
    };
  }
}

function* dotaTypes(): Iterable<Draft> {
  const worth = { standard: 1, inscribed: 1.15, genuine: 1.9, auspicious: 1.3, exalted: 1.5 };
  for (const group of heroGroups) {
    for (const hero of group.heroes) {
      for (const [kind, zh, en, rarity, price] of hero.items) {
        const gem = kind === 'dota-gem';
        // Gems, treasures and the like come plain; of the rest some are inscribed, and the dear ones exalted.
        const kinds =
          gem || price < 1 || kind === 'dota-treasure' || kind === 'dota-music'
            ? (['standard'] as const)
            : price > 90
              ? (['standard', 'exalted'] as const)
              : price > 10
                ? (['standard', 'inscribed', 'genuine'] as const)
                : (['standard', 'inscribed'] as const);
        for (const quality of kinds) {
          const plain = quality === 'standard';
          const english = `${plain ? '' : `${dotaQualities[quality].name[1]} `}${en}`;
          yield {
            typeKey: gem ? 'socket_gem' : kind === 'dota-set' ? 'bundle' : 'wearable',
            typeName: gem ? ['宝石', 'Gem'] : hero.name,
            group: group.key,
            sub: hero.key,
            subName: hero.name,
            hashName: english,
            name: [`${plain ? '' : `${dotaQualities[quality].name[0]} `}${zh}`, english],
            kind,
            look: en,
            rarity: dotaRarities[rarity],
            quality: dotaQualities[quality],
            family: en,
            yuan: price * worth[quality],
            heat: (plain ? 0.9 : 0.55) * (price > 40 ? 1 : 0.75),
          };
        }
      }
    }
  }
}

const fen = (yuan: number) => Math.max(3, Math.round(yuan * 100));

/** The default order of the market: by demand, but no two of a family side by side. */
function arrange(types: ItemType[]): ItemType[] {
  const shown = new Map<string, number>();
  const places = new Map<ItemType, number>();
  for (const type of types.sort((one, other) => other.heat - one.heat)) {
    const before = shown.get(type.family) ?? 0;
    shown.set(type.family, before + 1);
    places.set(type, type.heat * 0.8 ** before);
  }
  return types.sort((one, other) => places.get(other)! - places.get(one)!);
}

/** All item types of both games. Their ids are derived from their names, so that new types don't change old ids. */
export function makeItemTypes(): ItemType[] {
  const drafts: [SteamGame, Draft][] = [];
  let number = 400;
  for (const { key, name, source, skins } of collections) {
    for (const skin of skins)
      for (const draft of skinTypes(skin, number++, { source, collection: { key, name } })) drafts.push(['730', draft]);
  }
  // Each phase of a finish has an index of its own.
  for (const skin of rareFinds)
    for (const draft of skinTypes(skin, (number += 10), { source: 'rare' })) drafts.push(['730', draft]);
  for (const draft of plainTypes()) drafts.push(['730', draft]);
  for (const draft of dotaTypes()) drafts.push(['570', draft]);

  const taken = new Set<string>();
  const types = drafts.map(([game, { yuan, heat, ...draft }]): ItemType => {
    const random = randomFrom(`${game} ${draft.hashName}`);
    let id = random.digits(6);
    while (taken.has(id)) id = random.digits(6);
    taken.add(id);
    return {
      colours: [],
      paintIndex: 0,
      ...draft,
      id,
      game,
      price: fen(yuan * random.between(0.94, 1.06)),
      heat: Math.min(1, (heat ?? 0.72) * random.between(0.6, 1.1)),
      rentable: game === '730' && yuan > 90 && draft.wear !== undefined,
    };
  });
  return arrange(types);
}
