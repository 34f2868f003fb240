import { useRef, useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { ReportRecipeDetailAlert } from '@/components/overlays/ReportDialogs';
import { CS2 } from '@/core/account/selectedGame';
import { updateTradeUps } from '@/core/api/formulas';
import { reportFurnace } from '@/core/api/reports';
import { getTip } from '@/core/api/tips';
import { emit } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { callApi, Failure, unshown } from '@/core/net/callApi';
import { renew } from '@/core/net/renewal';
import { editResponse, useAction, useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { unlessLeft } from '@/trade/actions/checks';
import { getFurnace, getFurnaceVoucherConfig } from '@/trade/furnace/api';
import { TradeUpFlag } from '@/trade/furnace/flags';
import { OneKeyReplaceProgressModal, type OneKeyReplaceHandle } from '@/trade/furnace/OneKeyReplaceProgressModal';
import {
  FurnaceStateText,
  PublishState,
  SlotState,
  type FurnaceDetailInfo,
  type FurnaceMaterial,
} from '@/trade/furnace/records';
import { ReplaceResultRevealModal, RevealKind, type RevealHandle } from '@/trade/furnace/ReplaceResultRevealModal';
import { getLimitAddStockData, outcomesOf } from '@/trade/furnace/rules';
import { carryOut } from '@/trade/payment/movements';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { judgeSlot } from '../fill/api';
import { payTopUp } from '../open/deposits';
import { AddTip, StillMissing } from './addDialogs';
import { confirmResult, getRecentTradeUps, publishFurnace, tradeUpFurnace, type RecentTradeUp } from './api';
import { FurnaceFailTipModal } from './FurnaceFailTipModal';
import { FurnaceFinishCheckModal } from './FurnaceFinishCheckModal';
import { listForFurnace } from './listItems';
import { Verification } from './Verification';

const FINISH_TIP = 25;
const RECENT = { PageIndex: 1, PageSize: 100 };

type Shown =
  | 'report'
  | 'share'
  | 'publish'
  | 'tradeUp'
  | 'finish'
  | 'missing'
  | 'addTip'
  | 'verifying'
  | { failure: string }
  | { records: readonly RecentTradeUp[] };

export interface FurnaceActions {
  /** What the page shows: until the user has looked at the result, the furnace as it was before. */
  furnace: FurnaceDetailInfo | undefined;
  /** Rendered at the end of the furnace's page. */
  dialogs: ReactNode;
  report: () => void;
  share: () => void;
  makePublic: () => void;
  /** The user agrees with the result. */
  confirm: () => void;
  isConfirming: boolean;
  /** With one click. */
  tradeUp: () => void;
  /** The owner has traded up in the game. */
  finish: () => void;
  addMaterial: () => void;
  /** Adds a material to one slot. */
  pickSlot: (slot: FurnaceMaterial) => void;
  payTopUp: () => void;
  isPayingTopUp: boolean;
  /** Puts the owner's items on sale that others can add. */
  listItems: () => void;
}

/** What can be done with the furnace on a page. Changes go into the cached response of `getFurnace`. */
export function useFurnaceActions(
  furnace: FurnaceDetailInfo | undefined,
  FurnaceID: string,
  refresh: () => Promise<void>,
): FurnaceActions {
  const t = useTexts();
  const [shown, show] = useState<Shown>();
  const close = () => show(undefined);
  const [before, setBefore] = useState<FurnaceDetailInfo>();
  const progress = useRef<OneKeyReplaceHandle>(null);
  const reveal = useRef<RevealHandle>(null);
  const key = { furnaceId: FurnaceID, GameId: CS2 };
  const edit = (change: Partial<FurnaceDetailInfo>) =>
    editResponse(getFurnace, key, (now) => now && { ...now, ...change }, { keepsTime: true });
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const finishTip = useApiQuery(getTip, { tipType: FINISH_TIP }, { quiet: true, when: shown === 'finish' });
  const hasVoucher = useApiQuery(getFurnaceVoucherConfig, undefined, { quiet: true }).data
    ?.EnableFurnaceRegisterVoucher;

  /** The furnace as it is now, also on the page. */
  const load = async (quiet = false) => {
    const now = await callApi(getFurnace, key, { quiet });
    if (now) editResponse(getFurnace, key, () => now);
    return now;
  };
  const isTradingUp = (now: FurnaceDetailInfo | null) => now?.FurnaceState === FurnaceStateText.tradingUp;

  const publish = useAction(async () => {
    const isDone = await callApi(publishFurnace, { FurnaceID, GameId: CS2 });
    close();
    if (!isDone) return ToastUtil.showText(t('action_not_taken'));
    edit({ PublishState: Number(PublishState.open) });
    emit('FurnaceChangePublicNotice', FurnaceID);
    ToastUtil.showText(t('furnace_published'));
  });

  const confirm = useAction(async () => {
    await carryOut(confirmResult, { FuranceID: FurnaceID });
    edit({ IsConfirm: true });
    emit('FurnaceIsConfirmNotice', FurnaceID);
  });

  const tradeUp = useAction(async () => {
    progress.current?.showModal();
    try {
      // An earlier request without a response may have done it.
      if (!isTradingUp(await load(true))) {
        progress.current?.hideModal();
        renew();
        return;
      }
      const { Flag, succMsg } = await callApi(tradeUpFurnace, { FurnaceId: FurnaceID }, { quiet: true });
      if (Flag === TradeUpFlag.done && !succMsg) setBefore(furnace);
      progress.current?.upDataType(Flag, succMsg ?? '');
    } catch (error) {
      if (error instanceof Failure && error.isUnsure) progress.current?.upDataType(-1);
      else {
        progress.current?.hideModal();
        throw unshown(error);
      }
      void refresh();
    }
  });

  const showResult = async (message: string) => {
    const now = message ? null : await callApi(getFurnace, key, { quiet: true }).catch(() => null);
    const [result] = now ? outcomesOf(now).real : [];
    const isCovered = !!result && (await reveal.current?.showModal({ ...result, FurnaceID }));
    if (!isCovered) setBefore(undefined);
    progress.current?.hideModal();
    if (message) ToastUtil.showText(message);
    renew();
  };

  const verify = useAction(async () => {
    const isFound = await unlessLeft(callApi(updateTradeUps, { gameId: CS2, furnaceId: FurnaceID }));
    show(isFound ? 'verifying' : { failure: t('furnace_result_fail1') });
  });
  const selfCheck = useAction(async () => {
    const found = await unlessLeft(callApi(getRecentTradeUps, { ...RECENT, gameId: CS2 }));
    show({ records: found?.PageResult ?? [] });
  });

  const openSheet = (slot?: FurnaceMaterial, type?: number) => {
    if (!furnace) return;
    const { AllMaterialPrice, IsSelf, ReceiveSteamId, IsYunReplace, HLMaterials } = furnace;
    // Substitutes are for one slot. Without one, there is the market and the inventory.
    const allowReplace = !!slot && furnace.AllowReplace === true;
    Router.push('/FurnaceAddMaterialView', {
      FurnaceId: FurnaceID,
      AllMaterialPrice,
      IsSelf,
      ReceiveSteamId,
      isYunReplace: IsYunReplace,
      limitAddStockData: getLimitAddStockData(HLMaterials),
      allowReplace,
      furnaceMatId: allowReplace ? slot.ID : '',
      type,
    });
  };
  const judge = useAction(async (slot: FurnaceMaterial) => {
    const found = await unlessLeft(callApi(judgeSlot, { GameId: CS2, FurnaceMatId: slot.ID }));
    openSheet(slot, found?.ListType === 1 ? 0 : found?.ListType);
  });

  const topUp = useAction(async () => {
    if (!(await payTopUp(FurnaceID))) await refresh();
  });
  const listing = useAction(() => listForFurnace(FurnaceID, furnace?.FurnaceAssetids ?? [], furnace?.ReceiveSteamId));

  const receiver = accounts.find(({ SteamId }) => SteamId === furnace?.ReceiveSteamId)?.NickName;
  const finishHtml = finishTip.data?.tipContent;
  const title = furnace?.Title || furnace?.FurnaceNum || '';

  const dialogs = (
    <>
      <ReportRecipeDetailAlert
        visible={shown === 'report'}
        closeClick={close}
        sendReport={(ReportType, ReportDesscribe) =>
          callApi(reportFurnace, { FurnaceID: furnace?.ID ?? FurnaceID, ReportType, ReportDesscribe })
        }
      />
      <ShareGoodsModal
        visible={shown === 'share'}
        codeType={8}
        codeWord={FurnaceID}
        goodsName={title}
        shareDesc={t('furnace_share_text', { title })}
        imgUrl={furnace?.HLResult?.[0]?.GoodsImg}
        gameId={CS2}
        furnaceRegisterVoucher={hasVoucher}
        tapClose={close}
      />
      <CommonAlert
        visible={shown === 'publish'}
        title={t('sy_release_square')}
        message={t('furnace_publish_ask')}
        cancel={t('cancel')}
        cancelClick={close}
        closeClick={close}
        sureDisabled={publish.isBusy}
        sureClick={() => void publish.run()}
      />
      <CommonAlert
        visible={shown === 'tradeUp'}
        title={t('one_key_trade_up')}
        message={receiver ? t('furnace_trade_up_ask', { name: receiver }) : t('furnace_trade_up_ask_unnamed')}
        cancel={t('cancel')}
        cancelClick={close}
        closeClick={close}
        sureClick={() => {
          close();
          void tradeUp.run();
        }}
      />
      <CommonAlert
        visible={shown === 'finish'}
        title={t('furnace_finish_title')}
        htmlString={finishHtml}
        message={finishHtml || finishTip.isLoading ? undefined : t('furnace_finish_tip')}
        cancel={t('cancel')}
        cancelClick={close}
        closeClick={close}
        sureDisabled={verify.isBusy}
        sureClick={() => void verify.run()}
      />
      {shown === 'verifying' && (
        <Verification
          check={async () => !isTradingUp(await load(true))}
          onFound={() => {
            close();
            renew();
          }}
          onLate={() => show({ failure: t('furnace_result_late') })}
        />
      )}
      <FurnaceFailTipModal
        visible={typeof shown === 'object' && 'failure' in shown}
        title={typeof shown === 'object' && 'failure' in shown ? shown.failure : ''}
        cancelClick={() => void selfCheck.run()}
        sureClick={() => void verify.run()}
        closeModal={close}
      />
      {typeof shown === 'object' && 'records' in shown && (
        <FurnaceFinishCheckModal furnaceID={FurnaceID} records={shown.records} onClose={close} />
      )}
      {shown === 'missing' && (
        <StillMissing
          limits={getLimitAddStockData(furnace?.HLMaterials)}
          materials={furnace?.HLMaterials ?? []}
          onClose={close}
          onSure={() => {
            const isSilenced = stored.get('FurnaceAddMaterialTip') === 'true';
            show(isSilenced ? undefined : 'addTip');
            if (isSilenced) openSheet();
          }}
        />
      )}
      {shown === 'addTip' && (
        <AddTip
          onClose={close}
          onSure={(isSilenced) => {
            close();
            if (isSilenced) stored.set('FurnaceAddMaterialTip', 'true');
            openSheet();
          }}
        />
      )}
      <OneKeyReplaceProgressModal
        ref={progress}
        retryRefresh={() => void tradeUp.run()}
        refreshFurnaceInfo={(message) => void showResult(message)}
      />
      <ReplaceResultRevealModal ref={reveal} type={RevealKind.furnace} onClosed={() => setBefore(undefined)} />
    </>
  );

  return {
    furnace: before ?? furnace,
    dialogs,
    report: () => show('report'),
    share: () => show('share'),
    makePublic: () => show('publish'),
    confirm: () => void confirm.run(),
    isConfirming: confirm.isBusy,
    tradeUp: () => show('tradeUp'),
    finish: () => show('finish'),
    addMaterial: () => show('missing'),
    pickSlot: (slot) => {
      const isOpen = slot.State === SlotState.empty && furnace?.FurnaceState === FurnaceStateText.pooling;
      if (isOpen) void judge.run(slot);
    },
    payTopUp: () => void topUp.run(),
    isPayingTopUp: topUp.isBusy,
    listItems: () => void listing.run(),
  };
}
