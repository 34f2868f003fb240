/**
 * Sorts the ids of items by game and group. Each call of `of` makes a small table for one game and
 * one group, and `kinds` spreads these into a single one, from which the type of the ids is
 * derived. A new id therefore goes into one call and nowhere else. An id given twice raises no
 * error here: the later entry replaces the earlier one.
 */
export type Game = 730 | 570;

/**
 * Both games share 'music'; the other groups belong to one game each.
 */
export type Group =
  | 'pistol'
  | 'smg'
  | 'rifle'
  | 'sniper'
  | 'heavy'
  | 'equipment'
  | 'knife'
  | 'gloves'
  | 'agent'
  | 'sticker'
  | 'keychain'
  | 'patch'
  | 'graffiti'
  | 'music'
  | 'container'
  | 'tool'
  | 'pin'
  | 'weapon'
  | 'wearable'
  | 'companion'
  | 'bundle'
  | 'scene'
  | 'gem';

interface Kind {
  game: Game;
  group: Group;
}

/**
 * `of(730, 'smg', 'mp9')` gives `{ mp9: { game: 730, group: 'smg' } }`. Object.fromEntries forgets
 * the exact keys, so the cast restores them; without it, `KindId` could not list the ids.
 */
const of = <Id extends string>(game: Game, group: Group, ...ids: Id[]) =>
  Object.fromEntries(ids.map((id) => [id, { game, group }])) as Record<Id, Kind>;

/** Every kind of item that can be drawn. */
export const kinds = {
  ...of(
    730,
    'pistol',
    'glock',
    'usp',
    'p2000',
    'p250',
    'five-seven',
    'tec-9',
    'cz75',
    'dual-berettas',
    'desert-eagle',
    'r8-revolver',
  ),
  ...of(730, 'smg', 'mac-10', 'mp9', 'mp7', 'mp5-sd', 'ump-45', 'p90', 'pp-bizon'),
  ...of(730, 'rifle', 'galil', 'famas', 'ak-47', 'm4a4', 'm4a1-s', 'sg-553', 'aug'),
  ...of(730, 'sniper', 'ssg-08', 'awp', 'scar-20', 'g3sg1'),
  ...of(730, 'heavy', 'nova', 'xm1014', 'mag-7', 'sawed-off', 'm249', 'negev'),
  ...of(730, 'equipment', 'zeus'),
  ...of(
    730,
    'knife',
    'bayonet',
    'm9-bayonet',
    'karambit',
    'butterfly',
    'flip',
    'gut',
    'huntsman',
    'falchion',
    'bowie',
    'shadow-daggers',
  ),
  ...of(
    730,
    'knife',
    'navaja',
    'stiletto',
    'talon',
    'ursus',
    'kukri',
    'skeleton',
    'classic',
    'paracord',
    'survival',
    'nomad',
  ),
  ...of(730, 'gloves', 'gloves-sport', 'gloves-driver', 'gloves-wraps', 'gloves-moto'),
  ...of(730, 'gloves', 'gloves-specialist', 'gloves-hydra', 'gloves-bloodhound', 'gloves-broken-fang'),
  ...of(730, 'agent', 'agent'),
  ...of(730, 'sticker', 'sticker'),
  ...of(730, 'keychain', 'keychain'),
  ...of(730, 'patch', 'patch'),
  ...of(730, 'graffiti', 'graffiti'),
  ...of(730, 'music', 'music-kit'),
  ...of(730, 'container', 'case', 'capsule', 'package'),
  ...of(730, 'tool', 'key', 'name-tag'),
  ...of(730, 'pin', 'pin'),

  ...of(
    570,
    'weapon',
    'dota-sword',
    'dota-axe',
    'dota-staff',
    'dota-bow',
    'dota-dagger',
    'dota-hammer',
    'dota-spear',
    'dota-shield',
  ),
  ...of(570, 'wearable', 'dota-helmet', 'dota-shoulders', 'dota-armour', 'dota-cape', 'dota-gloves', 'dota-belt'),
  ...of(570, 'companion', 'dota-courier', 'dota-ward', 'dota-mount'),
  ...of(570, 'bundle', 'dota-treasure', 'dota-set'),
  ...of(570, 'scene', 'dota-loading-screen'),
  ...of(570, 'music', 'dota-music'),
  ...of(570, 'gem', 'dota-gem'),
} satisfies Record<string, Kind>;

/**
 * Stays a list of exact ids because `satisfies` checks the table without widening its type, so a
 * misspelt id fails to compile.
 */
export type KindId = keyof typeof kinds;
