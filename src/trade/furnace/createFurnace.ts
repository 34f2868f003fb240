import { unlessLeft } from '@/core/navigation/place';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { checkFurnace } from './api';
import type { CreateFurnaceParams } from './records';

/** Opens the form for a new furnace, if its formula allows one. */
export async function createFurnace(params: CreateFurnaceParams): Promise<void> {
  await unlessLeft(callApi(checkFurnace, { formulaId: params.formulaID }));
  Router.push('/CreateFurnaceView', params);
}
