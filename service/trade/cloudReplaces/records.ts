import type { CloudReplaceDetail } from '@/core/api/formulas';
import type { CloudIncomeRecord, CloudReplaceFormula, CloudReplaceRecord } from '@/screens/cloudreplace/api';
import { SlotState } from '@/trade/furnace/records';
import type { SignedVisit, Visit } from '@service/core/dispatch';
import { asText, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { serverTime } from '@service/world/time';
import { isFilling, isOpen, type CloudReplace } from './cloudReplaces';
import { gradeOf } from '../formulas/formulas';
import { ownFormulaRow, materialGroups, outcomeGroups, outcomeRecord } from '../formulas/records';

/** API records of cloud replaces. */

const countOf = ({ furnace }: CloudReplace): number =>
  furnace.slots.filter(({ state }) => state !== SlotState.empty && state !== SlotState.returned).length;

export function cloudFormula(cloud: CloudReplace, visit: SignedVisit): CloudReplaceFormula {
  const { id, furnace, runsAsFurnace, endsAt } = cloud;
  const row = ownFormulaRow(furnace.formula, visit);
  const count = countOf(cloud);
  return {
    ID: id,
    ReplaceState: asText(isOpen(cloud) ? 0 : 1),
    Count: count,
    IsShowFinish: isFilling(cloud) && count > 0,
    LeftTime: isFilling(cloud) ? Math.round((endsAt - Date.now()) / 1000) : 0,
    IsFurnace: runsAsFurnace,
    FurnaceId: runsAsFurnace ? id : '',
    SynthesisRate: row.SynthesisRate,
    CapitalPreservationRate: row.CapitalPreservationRate,
    EstimatedCost: row.EstimatedCost,
    Icon: row.Icon,
    SPName: row.SPName,
    Property: row.Property,
  };
}

/** Whoever has uncovered a result sees it everywhere. */
export function cloudRecord({ id, furnace, result, seenBy }: CloudReplace, visit: SignedVisit): CloudReplaceRecord {
  const { best, cost } = furnace.simulation;
  return {
    YunReplaceId: id,
    ReplaceTime: result ? serverTime(result.at) : '',
    ReplactState: !result ? 0 : result.value >= cost ? 1 : 2,
    Checked: seenBy.has(visit.user.id),
    SimulateGood: { ...outcomeRecord(best, visit), ReferencePrice: yuan(cost) },
    RealGood: result ? { ...outcomeRecord(result, visit), ReferencePrice: yuan(result.value) } : null,
    Rarity: gradeOf((result ?? best).type),
  };
}

export function cloudDetail(cloud: CloudReplace, visit: Visit): CloudReplaceDetail {
  const { furnace, num, result, endedAt } = cloud;
  const { slots, simulation } = furnace;
  const materials = slots.map(({ id, material, item }) => ({ ...material, ...item, id }));
  const states = new Map(slots.map(({ id, state }) => [id, state]));
  const possible = outcomeGroups(simulation.outcomes, materials, visit);
  const real =
    result &&
    outcomeGroups([result], materials, visit).map((group) => ({
      ...group,
      SimulationResults: group.SimulationResults?.map((outcome) => ({
        ...outcome,
        MinPrice: yuan(result.value),
        ReferencePrice: yuan(result.value),
      })),
    }));
  return {
    YunNum: num,
    TotalCost: yuan(simulation.cost),
    CapRate: simulation.breakEven,
    IsEnd: !!endedAt,
    IsExistsReal: !!result,
    ResultEstimateCost: result ? yuan(result.value) : 0,
    MaterialFromWeaponBoxs: materialGroups(materials, visit).map((group) => ({
      ...group,
      FormulaMaterials: group.FormulaMaterials?.map((material) => ({
        ...material,
        MaterialState: states.get(material.ID!),
      })),
    })),
    ResultFromWeaponBoxs: real ?? possible,
    RealResultInfo: real ? possible : [],
  };
}

export function incomeRecord({ furnace, result }: CloudReplace, visit: Visit): CloudIncomeRecord {
  const { formula, simulation, slots } = furnace;
  const { type, value } = result!;
  return {
    ReplaceId: formula.id,
    MatsPrice: yuan(simulation.cost),
    Income: yuan(value - simulation.cost),
    RecordRealMats: slots.map(({ material, item = material }) => ({
      GoodImg: iconOf(item.type),
      Property: propertiesOf(item.type, visit),
    })),
    RealGoodImg: iconOf(type),
    RealGoodName: say(type.name, visit),
    Property: propertiesOf(type, visit),
  };
}
