import type { Id } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import { getFormula } from '@/core/api/formulas';
import { callApi } from '@/core/net/callApi';
import { switchVisibility } from './api';

/**
 * Makes a published formula public or private. The server can only toggle the state, so the current one is loaded
 * first: after a lost response, or a change on another phone, a toggle would undo the change.
 */
export async function setVisibility(formulaID: Id, isPublic: boolean): Promise<void> {
  const { IsPublicStatus } = await callApi(getFormula, { FormulaID: formulaID, GameId: CS2 });
  if (!!IsPublicStatus !== isPublic) await callApi(switchVisibility, { formulaID });
}
