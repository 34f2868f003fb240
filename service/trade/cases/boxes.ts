import { pictureOf } from '@service/pictures/address';
import { iconOf } from '@service/records/records';
import type { ItemType, World } from '@service/world';
import { hash } from '@service/world/random';
import { collections } from '@service/world/skins';
import { rarities, type Name } from '@service/world/terms';

/** A case, capsule, package or collection. */
export interface Box {
  hashName: string;
  name: Name;
  icon: string;
  kind: 'case' | 'capsule' | 'package' | 'case collection' | 'map collection';
  /** Cases can be traded, collections can't. */
  type?: ItemType;
  /** The day on which it came out. */
  since?: string;
  /** One type for each skin or sticker, the rarest first. */
  items: ItemType[];
  special: ItemType[];
}

/** Skins that a second case holds, too. */
const guests: Record<string, string[]> = {
  'Glazework Case': ['AWP | Midnight Tram', 'M4A4 | Last Train Home'],
};

const ranks = Object.values(rarities).map(({ key }) => key);

/** One type for each family, with the exterior that most people buy. */
function oneOfEach(types: readonly ItemType[]): ItemType[] {
  const families = new Map<string, ItemType>();
  for (const type of types) if (!families.has(type.family)) families.set(type.family, type);
  return [...families.values()].sort((one, other) => ranks.indexOf(other.rarity.key) - ranks.indexOf(one.rarity.key));
}

const isSpecial = ({ quality }: ItemType) => quality.key.startsWith('unusual');

function makeBoxes({ types }: World): Box[] {
  const traded = types.filter(({ kind }) => kind === 'case' || kind === 'capsule' || kind === 'package');
  const cases = traded.filter(({ kind }) => kind === 'case');
  const boxes = traded.map((type): Box => {
    const collection = collections.find(({ key }) => key === type.holds);
    const place = cases.indexOf(type);
    return {
      hashName: type.hashName,
      name: type.name,
      icon: iconOf(type),
      kind: type.kind as Box['kind'],
      type,
      since: collection?.since,
      items: oneOfEach(
        types.filter(
          ({ collection: its, pickGroup, family }) =>
            (type.holds && its?.key === type.holds) ||
            pickGroup?.name[1] === type.hashName ||
            guests[type.hashName]?.includes(family),
        ),
      ),
      // Each knife and each pair of gloves is in two cases.
      special:
        place < 0
          ? []
          : oneOfEach(types.filter(isSpecial)).filter(
              ({ family }) => (hash(family) + place) % Math.max(cases.length / 2, 1) < 1,
            ),
    };
  });
  const lists = collections.map(({ key, name, source, since }): Box => {
    const items = oneOfEach(types.filter(({ collection }) => collection?.key === key));
    return {
      hashName: name[1],
      name,
      icon: items[0] ? iconOf(items[0]) : pictureOf({ kind: 'case', name: name[1] }),
      kind: `${source} collection`,
      since,
      items,
      special: [],
    };
  });
  return [...boxes, ...lists];
}

/** Every case and collection of CS2. */
export const boxesOf = (world: World): Box[] => world.part('boxes', () => makeBoxes(world));
