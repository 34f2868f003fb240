import { useRef, useState } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi, isUnanswered } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { reload } from '@/core/net/reload';
import { useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { TradeUpFlag } from '@/trade/furnace/flags';
import { gradeNumberOf } from '@/trade/furnace/grades';
import { OneKeyReplaceProgressModal, type OneKeyReplaceHandle } from '@/trade/furnace/OneKeyReplaceProgressModal';
import type { FurnaceDetailInfo } from '@/trade/furnace/records';
import { ReplaceResultRevealModal, type RevealHandle } from '@/trade/furnace/ReplaceResultRevealModal';
import { outcomesOf } from '@/trade/furnace/rules';
import { tradeUpFurnace } from './api';
import { isTradingUp } from './useVerifying';

/** Trades up a furnace with one click, and reveals the result. `load` reloads the furnace. */
export function useOneClick(
  furnace: FurnaceDetailInfo | undefined,
  FurnaceID: string,
  load: () => Promise<FurnaceDetailInfo>,
) {
  const page = usePage();
  const t = useTexts();
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const [before, setBefore] = useState<FurnaceDetailInfo>();
  const progress = useRef<OneKeyReplaceHandle>(null);
  const reveal = useRef<RevealHandle>(null);

  const receiver = accounts.find(({ SteamId }) => SteamId === furnace?.ReceiveSteamId)?.NickName;
  const { run } = useAction(async (isAgain: boolean) => {
    const message = receiver ? t('furnace_trade_up_ask', { name: receiver }) : t('furnace_trade_up_ask_unnamed');
    if (!isAgain && !(await page.ask({ title: t('one_key_trade_up'), message }))) return;
    const modal = progress.current;
    modal?.showModal();
    try {
      // An earlier request may have succeeded although its response was lost.
      const now = await load();
      if (!isTradingUp(now)) {
        modal?.hideModal();
        reload();
        return;
      }
      const { Flag, succMsg } = await callApi(tradeUpFurnace, { FurnaceId: FurnaceID });
      if (Flag === TradeUpFlag.done && !succMsg) setBefore(furnace);
      modal?.upDataType(Flag, succMsg ?? '');
    } catch (error) {
      if (isUnanswered(error)) modal?.upDataType(-1);
      else {
        modal?.hideModal();
        throw error;
      }
    }
  });

  const showResult = async (message: string) => {
    const now = message ? null : await load().catch(() => null);
    const [result] = now ? outcomesOf(now).real : [];
    const isCovered =
      !!result && (await reveal.current?.showModal({ ...result, FurnaceID, Rarity: gradeNumberOf(result) }));
    if (!isCovered) setBefore(undefined);
    if (message) ToastUtil.showText(message);
    reload();
  };

  return {
    begin: () => void run(false),
    /** The state of the furnace before the trade-up, until the user has revealed the result. */
    before,
    dialogs: (
      <>
        <OneKeyReplaceProgressModal
          ref={progress}
          retryRefresh={() => void run(true)}
          refreshFurnaceInfo={showResult}
        />
        <ReplaceResultRevealModal ref={reveal} onClosed={() => setBefore(undefined)} />
      </>
    ),
  };
}
