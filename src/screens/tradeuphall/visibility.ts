import type { Id } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import { getFormula } from '@/core/api/formulas';
import { callApi, Failure } from '@/core/net/callApi';
import { switchVisibility } from './api';

/** Formulas whose last switch had no response: nobody knows whether they are public. */
const unsure = new Set<Id>();

/**
 * Makes a published formula public or private. The server only knows "the other state", so after a lost response the formula is loaded
 * before anything is sent again: the same tap would undo what it has done.
 */
export async function setVisibility(formulaID: Id, isPublic: boolean): Promise<void> {
  if (unsure.has(formulaID)) {
    const { IsPublicStatus } = await callApi(getFormula, { FormulaID: formulaID, GameId: CS2 });
    unsure.delete(formulaID);
    if (IsPublicStatus === isPublic) return;
  }
  try {
    await callApi(switchVisibility, { formulaID });
  } catch (error) {
    if (error instanceof Failure && error.isUnsure) unsure.add(formulaID);
    throw error;
  }
}
