import { change, confirmed, get, post } from '@/core/contract';

/** Tells the platform that something is wrong with a listing. `GoodsType`: 1 on sale, 2 for rent, 3 a rent transfer. Spelled so. */
export const reportGoods = change(
  get<{ GoodsNum: string; GoodsType: number; RepoType: number; Reson: string }, unknown>('Customer/Report'),
);

/** `ReportType` is 1 to 6; the last one comes with a text. Spelled so. */
interface Report {
  ReportType: number;
  ReportDesscribe: string;
}

export const reportFormula = confirmed(post<{ formulaID: string } & Report, boolean>('ReplaceSimulation/UserReport'));
export const reportFurnace = confirmed(post<{ FurnaceID: string } & Report, boolean>('Furnace/FurnaceReport'));
