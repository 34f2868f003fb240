import type { ItemType, World } from '@service/world';
import { rollAsset, worthOf } from '@service/world/assets';
import { randomFrom, type Random } from '@service/world/random';
import type { Name } from '@service/world/terms';
import type { GameAccount } from './accountRentals';

const COUNT = 62;

/** How many further items an account has besides its best one. */
const further = [8, 12, 5, 9, 0, 8, 3];

const platforms: Name[] = [
  ['国服平台', 'China'],
  ['竞技平台', 'Arena'],
  ['国际服平台', 'Global'],
];

const praise: Name[] = [
  ['高端库存，秒上号', 'Fine inventory, log in at once'],
  ['优先账户，匹配快', 'Prime account, fast matches'],
  ['满级勋章，信誉优良', 'Top medals, good standing'],
  ['氪金号，随便玩', 'Everything you could want'],
];

const offers = [[], ['3,1'], ['3,1', '5,2'], ['5,1', '10,3'], []];

/** An account's hour costs more with better items, from ¥0.80 to ¥9.80. */
const hourPriceFor = (worth: number) => Math.round(Math.min(9, 0.8 + Math.sqrt(worth / 100) / 22) * 10) * 10 - 20;

const round = (amount: number) => Math.round(amount / 10) * 10;

/** The accounts of the rental market. */
export function makeAccounts(world: World): GameAccount[] {
  const random = randomFrom(`${world.seed} game accounts`);
  const weapons = world.types.filter(({ game, wear, price }) => game === '730' && wear && price > 2_000);
  const best = weapons.filter(({ price }) => price > 60_000);
  const plain = world.types.filter(({ game, price }) => game === '730' && price < 20_000);
  return Array.from({ length: COUNT }, (_, at) => makeAccount({ world, random, at, best, weapons, plain }));
}

interface Stock {
  world: World;
  random: Random;
  at: number;
  best: readonly ItemType[];
  weapons: readonly ItemType[];
  plain: readonly ItemType[];
}

function makeAccount({ world, random, at, best, weapons, plain }: Stock): GameAccount {
  const owner = random.pick(world.traders).accounts[0]!;
  const types = [
    random.pick(best),
    ...Array.from({ length: further[at % further.length]! }, () => random.pick(weapons)),
  ];
  const items = types
    .map((type) => rollAsset(type, owner, random, world.extras))
    .sort((one, other) => worthOf(other) - worthOf(one));
  const hourPrice = hourPriceFor(items.reduce((sum, item) => sum + worthOf(item), 0));
  const has = (share: number) => random.chance(share);
  const packages = Object.fromEntries(
    [
      [5, 4, 0.6],
      [7, 5.5, 0.5],
      [8, 6, 0.6],
      [10, 7.5, 0.7],
      [24, 14, 0.8],
      [168, 72, 0.5],
    ].flatMap(([hours, times, share]) => (has(share!) ? [[hours!, round(hourPrice * times!)]] : [])),
  ) as Record<number, number>;
  const first = items[0]!.type.name.map((name) => name.split(' (')[0]!.split('（')[0]!);
  const words = random.pick(praise);
  return {
    id: String(700100 + at * 37),
    name: [`${first[0]} | ${words[0]}`, `${first[1]}: ${words[1]}`],
    items,
    others: Array.from({ length: at % 5 === 0 ? 0 : random.whole(4, 32) }, () => random.pick(plain)),
    hourPrice,
    packages,
    minHours: random.pick([1, 2, 2, 3]),
    maxHours: random.pick([24, 48, 72]),
    deposit: at % 3 === 1 ? random.pick([2_000, 5_000, 10_000]) : 0,
    offers: random.pick(offers),
    platforms: platforms.filter((_, index) => index === at % 3 || has(0.4)),
    isRanked: has(0.6),
    hot: random.whole(12, 4_800),
  };
}
