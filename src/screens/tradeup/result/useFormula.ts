import { useState } from 'react';
import { CS2 } from '@/core/account/selectedGame';
import {
  getFormula,
  publishFormula,
  saveSimulation,
  type TradeUpMaterial,
  type WeaponBoxGroup,
} from '@/core/api/formulas';
import { firstFilled } from '@/core/helpers/checks';
import type { Id } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { endFormula, formulaInProgress, savedLines } from '@/trade/formulas/inProgress';
import { isSaved } from '@/trade/formulas/isSaved';
import { ResultMode, type SimulationResultsParams } from '@/trade/formulas/params';
import { optimizeFormula } from '../api';
import { ofFormula } from './result';
import { useResult } from './useResult';

const bodyOf = (materials: readonly WeaponBoxGroup[], name: string) => ({
  GameId: CS2,
  Materials: savedLines(materials),
  FormulaDescribe: name,
});

const composing = ['/TradeUpSimulateContainer', '/TradeUpSKU', '/SimulationResultsDetails'];

/** The formula on the page, with the requests to save, edit, publish and improve it. */
export function useFormula(mode: ResultMode, params: SimulationResultsParams) {
  const t = useTexts();
  const { result: loaded, failure } = useResult(mode, params);
  const [formulaId, setFormulaId] = useState(
    (mode === ResultMode.simulation ? params.formulaId : params.formulaID) ?? '',
  );
  const [savedName, setSavedName] = useState<string>();
  const [isSent, setSent] = useState(false);
  const [cheaper, setCheaper] = useState<{ materials: WeaponBoxGroup[]; rate?: number | string; message?: string }>();
  const result = loaded && {
    ...loaded,
    name: savedName ?? loaded.name,
    ...(isSent && { auditStatus: '0' }),
    ...(cheaper && { materials: cheaper.materials, score: 10 }),
  };

  const save = useAction(async (name: string, leave: () => void) => {
    // The dialog for the name, which is in front.
    const page = frontPage();
    const composed = formulaInProgress();
    /** Discards the formula in progress once it is saved. Otherwise the simulator would ask about unsaved materials. */
    const end = () => mode === ResultMode.simulation && endFormula(composed);
    const sent = {
      ...bodyOf(result?.materials ?? [], name),
      IsEditWearInfo: false,
      ...(mode === ResultMode.ai && { ReplaceFormulaSource: '3' as const }),
    };
    const send = (FormulaID?: Id) =>
      callApi(saveSimulation, FormulaID ? { ...sent, FormulaID } : sent, {
        ifUnanswered: () => {
          end();
          leave();
        },
        // Only needed for a new formula: an existing one can be saved again.
        hasArrived: async () => !FormulaID && isSaved(name, sent.Materials),
      });
    const replaced = mode === ResultMode.simulation && formulaId;
    const saved = await (replaced
      ? send(replaced).catch((error: unknown) => {
          // If the formula has been deleted, saves the changes as a new one.
          if (error instanceof Failure && error.isGone) return send();
          throw error;
        })
      : send());
    setSavedName(name);
    if (mode !== ResultMode.real) setFormulaId(saved.FormulaID);
    ToastUtil.showText(t('save_formula_tip'));
    end();
    if (mode !== ResultMode.simulation || !page.isInFront()) return;
    // If there is no hall below, the pages of the simulator close, so that the hall replaces them.
    const hasHall = Router.isContainRouterName('/PlayReplace');
    page.replace('/TradeUPContainer', { selectIndex: 1 });
    if (!hasHall) Router.closeAbout(({ name }) => composing.includes(name));
  });

  const changeWear = useAction(async (material: TradeUpMaterial, Wear: string, IsSameMatAllEdit: boolean) => {
    // The request contains all materials, so the current ones are loaded first: another phone may have changed them.
    const { materials, name } = ofFormula(await callApi(getFormula, { FormulaID: formulaId, GameId: CS2 }));
    await callApi(saveSimulation, {
      ...bodyOf(materials, name),
      FormulaID: formulaId,
      IsEditWearInfo: true,
      EditWearInfo: { MatId: material.ID ?? '', Wear, IsSameMatAllEdit },
    });
    setSent(false);
    ToastUtil.showText(t('trade_up_wear_changed'));
  });

  const publish = useAction(async () => {
    await callApi(publishFormula, { formulaID: formulaId });
    setSent(true);
    ToastUtil.showText(t('send_success_tip'));
  });

  const optimize = useAction(async () => {
    const better = await callApi(optimizeFormula, { formulaId });
    if (better.OptimizationMSG) ToastUtil.showText(better.OptimizationMSG);
    setCheaper({
      materials: firstFilled(better.replaceBoxModels, result?.materials) ?? [],
      rate: better.OptCostRate,
      message: better.OptimizationMSG,
    });
    setSavedName(undefined);
  });

  return {
    result,
    failure,
    formulaId,
    /** How much cheaper the improved formula is in per cent, and the server's message about it. */
    saving: cheaper?.rate,
    message: cheaper?.message,
    isSaved: savedName !== undefined,
    save: save.run,
    changeWear: changeWear.run,
    publish,
    optimize,
  };
}
