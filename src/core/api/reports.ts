import type { Id } from '@/core/helpers/sameId';
import { change } from '@/core/contract';

/** Tells the platform that something is wrong with a listing. `GoodsType`: 1 on sale, 2 for rent, 3 a rent transfer. */
export const reportGoods = change<{ GoodsNum: string; GoodsType: number; RepoType: number; Reson: string }, unknown>(
  'GET Customer/Report',
);

/** `ReportType` is 1 to 6; the last one comes with a text. */
interface Report {
  ReportType: number;
  ReportDesscribe: string;
}

export const reportFormula = change<{ formulaID: Id } & Report, boolean>('POST ReplaceSimulation/UserReport', {
  failsIf: 'empty',
});
export const reportFurnace = change<{ FurnaceID: string } & Report, boolean>('POST Furnace/FurnaceReport', {
  failsIf: 'empty',
});
