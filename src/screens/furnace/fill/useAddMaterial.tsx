import { CS2 } from '@/core/account/selectedGame';
import { callApi } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { usePage } from '@/core/navigation/page';
import { withLoading } from '@/trade/links/withLoading';
import { FurnaceStateText, type FurnaceDetailInfo, type FurnaceMaterial } from '@/trade/furnace/records';
import { getLimitAddStockData, isOpenSlot } from '@/trade/furnace/rules';
import { AddTip, StillMissing } from './addDialogs';
import { judgeSlot } from './api';

/** Opens the sheet for adding materials, either for one slot, or after showing what is missing. */
export function useAddMaterial(furnace: FurnaceDetailInfo | undefined, FurnaceId: string) {
  const page = usePage();
  const limits = getLimitAddStockData(furnace?.HLMaterials);

  const openSheet = (slot?: FurnaceMaterial, type?: number) => {
    if (!furnace) return;
    const { AllMaterialPrice, IsSelf, ReceiveSteamId, IsYunReplace } = furnace;
    // Substitutes are only offered for a certain slot.
    const allowReplace = !!slot && furnace.AllowReplace === true;
    page.push('/FurnaceAddMaterialView', {
      FurnaceId,
      AllMaterialPrice,
      IsSelf,
      ReceiveSteamId,
      isYunReplace: IsYunReplace,
      limitAddStockData: limits,
      allowReplace,
      furnaceMatId: allowReplace ? slot.ID : '',
      type,
    });
  };
  const add = async () => {
    const materials = furnace?.HLMaterials ?? [];
    if (!(await page.ask((answer) => <StillMissing limits={limits} materials={materials} onDone={answer} />))) return;
    const isSilenced = stored.get('FurnaceAddMaterialTip') === 'true';
    if (isSilenced || (await page.ask((answer) => <AddTip onDone={answer} />))) openSheet();
  };
  const judge = async (slot: FurnaceMaterial) => {
    const found = await callApi(judgeSlot, { GameId: CS2, FurnaceMatId: slot.ID });
    openSheet(slot, found?.ListType === 1 ? 0 : found?.ListType);
  };

  return {
    /** Whether no slot is open. */
    isFull: !limits.length,
    add: () => void add(),
    addTo: (slot: FurnaceMaterial) => {
      const isOpen = isOpenSlot(slot) && furnace?.FurnaceState === FurnaceStateText.pooling;
      if (isOpen) void withLoading(() => judge(slot));
    },
  };
}
