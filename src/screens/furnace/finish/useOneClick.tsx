import { useRef, useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';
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
  refresh: () => Promise<void>,
) {
  const t = useTexts();
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const [isAsking, setAsking] = useState(false);
  const [before, setBefore] = useState<FurnaceDetailInfo>();
  const progress = useRef<OneKeyReplaceHandle>(null);
  const reveal = useRef<RevealHandle>(null);

  const { run } = useAction(async () => {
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
      void refresh();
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

  const receiver = accounts.find(({ SteamId }) => SteamId === furnace?.ReceiveSteamId)?.NickName;
  return {
    ask: () => setAsking(true),
    /** The furnace as it was, until the user has looked at the result. */
    before,
    dialogs: (
      <>
        <CommonAlert
          visible={isAsking}
          title={t('one_key_trade_up')}
          message={receiver ? t('furnace_trade_up_ask', { name: receiver }) : t('furnace_trade_up_ask_unnamed')}
          cancel={t('cancel')}
          closeClick={() => setAsking(false)}
          sureClick={() => {
            setAsking(false);
            void run();
          }}
        />
        <OneKeyReplaceProgressModal ref={progress} retryRefresh={() => void run()} refreshFurnaceInfo={showResult} />
        <ReplaceResultRevealModal ref={reveal} onClosed={() => setBefore(undefined)} />
      </>
    ),
  };
}
