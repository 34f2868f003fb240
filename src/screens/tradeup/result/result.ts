import type {
  CloudReplaceDetail,
  RealTradeUpResult,
  SimulatedFormula,
  TradeUpFormula,
  WeaponBoxGroup,
} from '@/core/api/formulas';
import { ResultMode } from '@/trade/formulas/params';

/** The data of the page, built from records of different types. */
export interface Result {
  /** In yuan. */
  cost?: number | string;
  /** The chance to break even, as a fraction. */
  breakEven?: number;
  /** The value of the real result, in yuan. */
  value?: number | string;
  name: string;
  materials: WeaponBoxGroup[];
  outcomes: WeaponBoxGroup[];
  /** `outcomes` holds the real result, not the possible ones. */
  isReal: boolean;
  /** The other possible outcomes of a real trade-up. */
  simulated: WeaponBoxGroup[];
  /** "0" in review, "1" approved. */
  auditStatus?: string;
  score?: number;
  advice?: string;
  /** The number of a cloud replace. `isEnded`: it takes no more materials. */
  number?: string;
  isEnded: boolean;
}

const nothing = { name: '', simulated: [], isReal: false, isEnded: false };

export const ofSimulation = (formula: SimulatedFormula): Result => ({
  ...nothing,
  cost: formula.EstimatedCost,
  breakEven: formula.CapitalPreservationRate,
  materials: formula.MaterialFromWeaponBoxs ?? [],
  outcomes: formula.ResultFromWeaponBoxs ?? [],
});

export const ofFormula = (formula: TradeUpFormula): Result => ({
  ...ofSimulation(formula),
  name: formula.FormulaDescribe ?? '',
  auditStatus: String(formula.AuditStatus),
});

export const ofRealTradeUp = (real: RealTradeUpResult): Result => ({
  ...nothing,
  cost: real.MaterialPrice,
  value: real.RealEstimateValue,
  isReal: true,
  score: real.OptimizationScore ?? undefined,
  advice: real.OptimizationMsg,
  materials: real.replaceBoxs ?? [],
  outcomes: [
    {
      // In this record, `WeaponBoxHashName` is the name of the collection.
      WeaponBoxName: real.WeaponBoxHashName,
      WeaponBoxHashName: real.BoxHashName,
      SimulationResults: [
        {
          HashName: real.RealHashName,
          SPName: real.RealName,
          GoodsImg: real.RealImg,
          ReferencePrice: real.RealEstimateValue,
          OutputProbability: real.RealProbability,
          Property: real.Property,
          WearValue: real.RealWear,
        },
      ],
    },
  ],
});

export const ofCloudReplace = (cloud: CloudReplaceDetail): Result => {
  const isReal = !!cloud.IsExistsReal;
  return {
    ...nothing,
    cost: cloud.TotalCost,
    breakEven: cloud.CapRate,
    ...(isReal && { value: cloud.ResultEstimateCost }),
    isReal,
    number: cloud.YunNum,
    isEnded: !!cloud.IsEnd,
    materials: cloud.MaterialFromWeaponBoxs ?? [],
    outcomes: cloud.ResultFromWeaponBoxs ?? [],
    simulated: (isReal && cloud.RealResultInfo) || [],
  };
};

export type ResultAction = 'save' | 'tradeUp' | 'optimize' | 'edit' | 'publish';

interface State {
  result: Result;
  isSaved: boolean;
  isMySelf: boolean;
  /** All materials are in one Steam account, and haven't been traded up yet. */
  canTradeUp: boolean;
}

/** Formulas with this score or a lower one can be improved. */
const POOR = 7;
export const canBeOptimized = ({ score }: Result, isMySelf: boolean): boolean =>
  isMySelf && score !== undefined && score <= POOR;

/** The buttons of a result, with the main one last. */
export function actionsOf(mode: ResultMode, { result, isSaved, isMySelf, canTradeUp }: State): ResultAction[] {
  const saved: ResultAction[] = ['0', '1'].includes(result.auditStatus ?? '') ? ['edit'] : ['edit', 'publish'];
  switch (mode) {
    case ResultMode.own:
    case ResultMode.detail:
      return saved;
    case ResultMode.real:
      return [
        ...(canBeOptimized(result, isMySelf) ? (['optimize'] as const) : []),
        ...(isSaved ? [] : (['save'] as const)),
      ];
    case ResultMode.ai:
      return isSaved ? saved : ['save'];
    case ResultMode.simulation:
      return canTradeUp ? ['save', 'tradeUp'] : ['save'];
    case ResultMode.cloudReplace:
      return [];
  }
}
