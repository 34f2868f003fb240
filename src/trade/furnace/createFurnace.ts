import { callApi } from '@/core/net/callApi';
import type { OpenPage } from '@/core/navigation/page';
import { checkFurnace } from './api';
import type { CreateFurnaceParams } from './records';

/** Opens the form for a new furnace, if its formula allows one. */
export async function createFurnace(page: OpenPage, params: CreateFurnaceParams): Promise<void> {
  await callApi(checkFurnace, { formulaId: params.formulaID });
  page.push('/CreateFurnaceView', params);
}
