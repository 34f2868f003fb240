import { useDialog } from '@/components/overlays/useDialog';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { ReportRecipeDetailAlert } from '@/components/overlays/ReportDialogs';
import { CS2 } from '@/core/account/selectedGame';
import { reportFurnace } from '@/core/api/reports';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { entryPicture } from '@/trade/formulas/records';
import { getFurnace, getFurnaceVoucherConfig } from '@/trade/furnace/api';
import { PublishState, type FurnaceDetailInfo } from '@/trade/furnace/records';
import { canPublish } from '@/trade/furnace/rules';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { useAddMaterial } from '../fill/useAddMaterial';
import { payTopUp } from '../open/deposits';
import { confirmResult, publishFurnace } from './api';
import { listForFurnace } from './listItems';
import { useOneClick } from './useOneClick';
import { useVerifying } from './useVerifying';

/** What can be done with the furnace on a page. Changes go into the cached response of `getFurnace`. */
export function useFurnaceActions(
  furnace: FurnaceDetailInfo | undefined,
  FurnaceID: string,
  refresh: () => Promise<void>,
) {
  const page = usePage();
  const t = useTexts();
  const { open: shown, show, close } = useDialog<'report' | 'share' | 'publish'>();
  const hasVoucher = useApiQuery(getFurnaceVoucherConfig, undefined, { quiet: true }).data
    ?.EnableFurnaceRegisterVoucher;

  const recordId = furnace?.ID ?? FurnaceID;
  const key = { furnaceId: FurnaceID, GameId: CS2 };
  const edit = (change: Partial<FurnaceDetailInfo>) =>
    editResponse(getFurnace, key, (now) => ({ ...now, ...change }), { keepsTime: true });
  /** Loads the furnace again, and updates the page. */
  const load = async () => {
    const now = await callApi(getFurnace, key, { quiet: true });
    editResponse(getFurnace, key, () => now);
    return now;
  };
  const materials = useAddMaterial(furnace, FurnaceID);
  const oneClick = useOneClick(furnace, FurnaceID, load, refresh);
  const verifying = useVerifying(FurnaceID, load);

  const publish = useAction(async () => {
    await callApi(publishFurnace, { FurnaceID: recordId, GameId: CS2 });
    close();
    edit({ PublishState: Number(PublishState.open) });
    ToastUtil.showText(t('furnace_published'));
  });
  const confirm = useAction(async () => {
    await callApi(confirmResult, { FuranceID: FurnaceID });
    edit({ IsConfirm: true });
  });
  const topUp = useAction(async () => {
    if (!(await payTopUp(page, FurnaceID))) await refresh();
  });
  const listing = useAction(() =>
    listForFurnace(page, FurnaceID, furnace?.FurnaceAssetids ?? [], furnace?.ReceiveSteamId),
  );

  const title = furnace?.Title || furnace?.FurnaceNum || '';
  const outcome = furnace?.HLResult?.[0];
  return {
    /** The furnace to show. Until the user has revealed the result, this is its state before the trade-up. */
    furnace: oneClick.before ?? furnace,
    report: () => show('report'),
    share: () => show('share'),
    makePublic: () => show('publish'),
    /** The user agrees with the result. */
    confirm: () => void confirm.run(),
    isConfirming: confirm.isBusy,
    /** With one click. */
    tradeUp: oneClick.ask,
    /** The owner has traded up in the game. */
    finish: verifying.ask,
    isFull: materials.isFull,
    addMaterial: materials.add,
    pickSlot: materials.addTo,
    payTopUp: () => void topUp.run(),
    isPayingTopUp: topUp.isBusy,
    /** Sells those of the owner's items that the furnace needs. */
    listItems: () => void listing.run(),
    /** The open dialogs, to be rendered at the end of the page. */
    dialogs: (
      <>
        <ReportRecipeDetailAlert
          visible={shown === 'report'}
          closeClick={close}
          sendReport={(ReportType, ReportDesscribe) =>
            callApi(reportFurnace, { FurnaceID: recordId, ReportType, ReportDesscribe })
          }
        />
        <ShareGoodsModal
          visible={shown === 'share'}
          codeType={8}
          codeWord={FurnaceID}
          goodsName={title}
          shareDesc={t('furnace_share_text', { title })}
          imgUrl={outcome && entryPicture(outcome)}
          gameId={CS2}
          furnaceRegisterVoucher={hasVoucher}
          tapClose={close}
        />
        <CommonAlert
          visible={shown === 'publish' && !!furnace && canPublish(furnace)}
          title={t('sy_release_square')}
          message={t('furnace_publish_ask')}
          cancel={t('cancel')}
          closeClick={close}
          isBusy={publish.isBusy}
          sureClick={() => void publish.run()}
        />
        {materials.dialogs}
        {oneClick.dialogs}
        {verifying.dialogs}
      </>
    ),
  };
}
