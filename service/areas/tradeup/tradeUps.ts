import type { WeaponBoxGroup } from '@/core/api/formulas';
import { getRealTradeUp, optimizeFormula, tradeUpForReal } from '@/screens/tradeup/api';
import { refuse, serve, serveSignedIn, type Visit } from '@service/core/dispatch';
import { iconOf, propertiesOf, say, yuan } from '@service/records/records';
import {
  drawOutcome,
  gradeOf,
  isMaterial,
  makeOutcome,
  priceOf,
  recordTradeUp,
  simulate,
  tradeUpsOf,
  type Material,
} from '@service/trade/formulas/formulas';
import { materialGroups, outcomeGroups } from '@service/trade/formulas/records';
import { isCooling } from '@service/trade/stock';
import { demoPhone, type Asset, type World } from '@service/world';
import { demoAccount } from '@service/world/demoAccounts';
import { randomFrom } from '@service/world/random';

/** Trade-ups in the game: making one, and looking at those that were made. */

demoAccount(demoPhone, [
  '第一个 Steam 账号可以真实汰换，第二个连不上游戏，第三个从未启动过 CS2',
  'can trade up for real with the first Steam account; the second can’t reach the game, the third has never started CS2',
]);

/** The same items of the collection for less money. */
function cheaper(materials: readonly Material[], world: World): Material[] {
  return materials.map((material) => {
    const { type } = material;
    const wear = material.wear ?? type.wear![0];
    const [best = type] = world.types
      .filter(
        (other) =>
          other.collection?.key === type.collection?.key &&
          other.rarity === type.rarity &&
          other.quality === type.quality &&
          isMaterial(other, world) &&
          other.wear![0] <= wear &&
          wear <= other.wear![1],
      )
      .sort((one, other) => priceOf(one, world) - priceOf(other, world));
    return priceOf(best, world) < priceOf(type, world) ? { ...material, type: best } : material;
  });
}

const costOf = (materials: readonly Material[], world: World): number =>
  materials.reduce((sum, { type }) => sum + priceOf(type, world), 0);

/** A fraction of the cost. */
function savingOf(materials: readonly Material[], world: World): number {
  const cost = costOf(materials, world);
  return (cost - costOf(cheaper(materials, world), world)) / cost;
}

/** Here, the groups of materials have other names than in formulas. */
const usedMaterials = (materials: readonly Material[], visit: Visit): WeaponBoxGroup[] =>
  materialGroups(materials, visit).map(({ WeaponBoxName, WeaponBoxHashName, FormulaMaterials }) => ({
    BoxName: WeaponBoxName,
    BoxHashName: WeaponBoxHashName,
    GoodsList: FormulaMaterials,
  }));

serve(getRealTradeUp, ({ replaceId }, visit) => {
  const { world } = visit;
  const found = tradeUpsOf(world).find(({ id }) => id === String(replaceId));
  if (!found) return null;
  const { materials, product, paid, value } = found;
  const saving = savingOf(materials, world);
  const [box] = outcomeGroups([product], materials, visit);
  return {
    MaterialPrice: yuan(paid),
    RealEstimateValue: yuan(value),
    RealHashName: product.type.hashName,
    RealName: say(product.type.name, visit),
    RealImg: iconOf(product.type),
    RealWear: product.wear ?? null,
    RealProbability: product.chance,
    Property: propertiesOf(product.type, visit),
    BoxHashName: box?.WeaponBoxHashName ?? '',
    WeaponBoxHashName: box?.WeaponBoxName ?? '',
    replaceBoxs: usedMaterials(materials, visit),
    OptimizationScore: Math.max(1, Math.round(10 - saving * 30)),
    IsOptimization: false,
    OptimizationMsg: say(['同收藏品中有更便宜的材料可以替换', 'The same collections have cheaper materials'], visit),
  };
});

serveSignedIn(optimizeFormula, ({ formulaId }, visit) => {
  const { user, world } = visit;
  const found = tradeUpsOf(world).find(({ id }) => id === String(formulaId));
  if (found?.user !== user) return refuse(3002, ['汰换记录不存在', 'This trade-up doesn’t exist any more']);
  const materials = cheaper(found.materials, world);
  const saved = (savingOf(found.materials, world) * 100).toFixed(1);
  return {
    replaceBoxModels: usedMaterials(materials, visit),
    OptCostRate: Number(saved),
    OptimizationMSG: say([`优化后成本降低${saved}%`, `The same trade-up for ${saved}% less`], visit),
    IsOptimization: true,
  };
});

const random = randomFrom(`trade-ups ${Date.now()}`);

const failed = (Flag: number) => ({ Flag, HashName: '', Rarity: 0 });

serveSignedIn(tradeUpForReal, ({ StockIds }, { user, world }) => {
  const items = StockIds.map((id) =>
    user.accounts.flatMap(({ inventory }) => [...inventory]).find(({ stockId }) => stockId === String(id)),
  );
  const isWhole = (found: (Asset | undefined)[]): found is Asset[] => found.every((item) => item);
  if (!isWhole(items) || new Set(items).size !== items.length)
    return refuse(3002, ['部分饰品已不在库存中', 'Some of these items have left your inventory']);
  const account = items[0]?.account;
  if (!account || items.some((item) => item.account !== account))
    return refuse(500, ['请选择同一Steam账号的饰品', 'All items have to lie in one Steam account']);
  const flag = { 1: 100, 2: 300 }[user.accounts.indexOf(account)];
  if (flag) return failed(flag);
  if (items.some((item) => isCooling(item) || item.heldBy)) return failed(200);

  const materials = items.map(({ id, type, wear }, sort): Material => ({ id, type, wear, source: 2, sort }));
  const simulation = simulate(materials, world);
  const product = drawOutcome(simulation, random);
  world.hold(items, simulation);
  world.useUp(simulation);
  world.add(makeOutcome(world, product, account, random));
  recordTradeUp(user, items, simulation, product, world);
  return { Flag: 900, HashName: product.type.hashName, Rarity: gradeOf(product.type) };
});
