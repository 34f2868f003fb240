import type {
  ListedFormula,
  OwnFormula,
  SimulatedFormula,
  SimulationOutcome,
  TradeUpMaterial,
  WeaponBoxGroup,
} from '@/core/api/formulas';
import type { Visit } from '@service/core/dispatch';
import { asText, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import type { ItemType } from '@service/world';
import { levelOf } from '@service/world/people';
import { boxesOf } from '../cases/boxes';
import { priceOf, simulate, type Formula, type Material, type Outcome } from './formulas';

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

export function simulationRecord(materials: readonly Material[], visit: Visit) {
  const { cost, best, breakEven, outcomes } = simulate(materials, visit.world);
  return {
    EstimatedCost: yuan(cost),
    CapitalPreservationRate: breakEven,
    MaxResultImg: iconOf(best.type),
    MaterialFromWeaponBoxs: materialGroups(materials, visit),
    ResultFromWeaponBoxs: outcomeGroups(outcomes, materials, visit),
  } satisfies SimulatedFormula;
}

/** What all lists say of a formula. */
export function formulaRow({ id, materials }: Formula, visit: Visit): ListedFormula {
  const { cost, best, breakEven, success } = simulate(materials, visit.world);
  return {
    FormulaID: id,
    EstimatedCost: yuan(cost),
    CapitalPreservationRate: breakEven,
    SynthesisRate: success,
    Icon: iconOf(best.type),
    Property: propertiesOf(best.type, visit),
  };
}

export function ownFormulaRow(formula: Formula, visit: Visit): OwnFormula {
  const { best, hasWear } = simulate(formula.materials, visit.world);
  return {
    ...formulaRow(formula, visit),
    FormulaDescription: formula.name,
    SPName: say(best.type.name, visit),
    NoWear: !hasWear,
    FormulaStatus: formula.status,
    IsPublicStatus: formula.isPublic,
  };
}

export const authorRecord = ({ owner, hot }: Formula) => ({
  UserProfile: owner.avatar,
  UserNickName: owner.name,
  Level: levelOf(owner),
  Hot: hot,
});
