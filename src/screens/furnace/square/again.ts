import { Router } from '@/core/navigation/router';
import { checkFurnace } from '@/trade/furnace/api';
import type { FurnaceListItem } from '@/trade/furnace/records';
import { atWork } from '@/trade/links/atWork';
import { callApi } from '@/core/net/callApi';
import { unlessLeft } from '@/core/navigation/place';

/** Opens the form for another furnace from the same formula, on the same terms. */
export const openAgain = ({ FormulaId, FurnaceOpenRate, PublishState, Title }: FurnaceListItem) =>
  atWork(async () => {
    await unlessLeft(callApi(checkFurnace, { formulaId: FormulaId }));
    Router.push('/CreateFurnaceView', {
      formulaID: FormulaId,
      openRate: FurnaceOpenRate,
      tepmPublishState: PublishState,
      des: Title,
    });
  });
