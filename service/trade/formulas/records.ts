import type { SimulationOutcome, TradeUpFormula, TradeUpMaterial, WeaponBoxGroup } from '@/core/api/formulas';
import type { Visit } from '@service/core/dispatch';
import { asText, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import type { ItemType } from '@service/world';
import { serverTime } from '@service/world/time';
import { levelOf } from '@service/world/people';
import { boxesOf } from '../cases/boxes';
import { priceOf, simulate, type Formula, type Material, type Outcome, type Simulation } from './formulas';

/** API records of formulas. Each list adds what only its rows carry, such as the name. */

/** The collection that an item is from: with the name of its case, where it has one. */
export const boxOf = (type: ItemType, { world }: Visit) =>
  boxesOf(world).find(({ type: box }) => box?.holds && box.holds === type.collection?.key) ??
  boxesOf(world).find(({ hashName }) => hashName === type.collection?.name[1]);

export const materialRecord = ({ id, type, wear, source, sort }: Material, visit: Visit): TradeUpMaterial => ({
  ID: id,
  HashName: type.hashName,
  SPName: say(type.name, visit),
  GoodsImg: iconOf(type),
  Icon: iconOf(type),
  WearValue: wear ?? null,
  Property: propertiesOf(type, visit),
  MinPrice: yuan(priceOf(type, visit.world)),
  ReferencePrice: yuan(type.price),
  MaterialSource: source,
  Sort: sort,
});

export const outcomeRecord = ({ type, wear, chance }: Outcome, visit: Visit): SimulationOutcome => ({
  HashName: type.hashName,
  SPName: say(type.name, visit),
  GoodsImg: iconOf(type),
  Icon: iconOf(type),
  Property: propertiesOf(type, visit),
  OutputProbability: chance,
  MinPrice: yuan(priceOf(type, visit.world)),
  ReferencePrice: yuan(type.price),
  WearValue: wear ?? null,
  SpecialStyle: asText(0),
});

function groups<Row extends { type: ItemType }>(rows: readonly Row[], visit: Visit, home = (row: Row) => row.type) {
  const found = new Map<string, { head: Pick<WeaponBoxGroup, 'WeaponBoxName' | 'WeaponBoxHashName'>; rows: Row[] }>();
  for (const row of rows) {
    const box = boxOf(home(row), visit);
    const key = box?.hashName ?? '';
    const group = found.get(key);
    if (group) group.rows.push(row);
    else
      found.set(key, {
        head: { WeaponBoxName: box ? say(box.name, visit) : '', WeaponBoxHashName: key },
        rows: [row],
      });
  }
  return [...found.values()];
}

export const materialGroups = (materials: readonly Material[], visit: Visit): WeaponBoxGroup[] =>
  groups(materials, visit).map(({ head, rows }) => ({
    ...head,
    FormulaMaterials: rows.map((row) => materialRecord(row, visit)),
  }));

/** Special items belong to no collection: they stand with the case of the first material. */
export const outcomeGroups = (
  outcomes: readonly Outcome[],
  materials: readonly Material[],
  visit: Visit,
): WeaponBoxGroup[] =>
  groups(outcomes, visit, ({ type }) => (type.collection ? type : materials[0]!.type)).map(({ head, rows }) => ({
    ...head,
    SimulationResults: rows.map((row) => outcomeRecord(row, visit)),
  }));

/** What a simulation says, without the materials and outcomes themselves. */
function figures({ cost, best, breakEven, success }: Simulation, { world }: Visit): TradeUpFormula {
  return {
    EstimatedCost: yuan(cost),
    CapitalPreservationRate: breakEven,
    SynthesisRate: success,
    SimulateMaxPrice: yuan(priceOf(best.type, world)),
    EstimatedPrice: yuan(priceOf(best.type, world)),
    MaxResultImg: iconOf(best.type),
  };
}

export function simulationRecord(materials: readonly Material[], visit: Visit): TradeUpFormula {
  const simulation = simulate(materials, visit.world);
  return {
    ...figures(simulation, visit),
    MaterialFromWeaponBoxs: materialGroups(materials, visit),
    ResultFromWeaponBoxs: outcomeGroups(simulation.outcomes, materials, visit),
  };
}

/** The cover of a formula in a list: its dearest outcome, with its figures. */
export function formulaRow(formula: Formula, visit: Visit): TradeUpFormula & { FormulaID: string } {
  const simulation = simulate(formula.materials, visit.world);
  const { best, hasWear } = simulation;
  return {
    ...figures(simulation, visit),
    FormulaID: formula.id,
    Icon: iconOf(best.type),
    SPName: say(best.type.name, visit),
    Property: propertiesOf(best.type, visit),
    WearValue: best.wear ?? null,
    NoWear: !hasWear,
    FormulaDescribe: formula.name,
    FormulaDescription: formula.name,
    FormulaListDescribe: formula.name,
    FormulaStatus: formula.status,
    FormulaListStatus: 0,
    IsPublicStatus: formula.isPublic,
    IsSelf: formula.owner === visit.user,
    IsCollection: !!visit.user && formula.collectors.has(visit.user.id),
    ...authorRecord(formula),
  };
}

export const authorRecord = ({ owner, hot, publishedAt }: Formula) => ({
  UserID: owner.id,
  UserProfile: owner.avatar,
  UserNickName: owner.name,
  Level: levelOf(owner),
  Hot: hot,
  PublishTime: publishedAt ? serverTime(publishedAt) : '',
});
