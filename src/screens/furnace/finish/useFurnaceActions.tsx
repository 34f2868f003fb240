import { useDialog } from '@/components/overlays/useDialog';
import { ReportRecipeDetailAlert } from '@/components/overlays/ReportDialogs';
import { CS2 } from '@/core/account/selectedGame';
import { reportFurnace } from '@/core/api/reports';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { entryPicture } from '@/trade/formulas/records';
import { getFurnace, getFurnaceVoucherConfig } from '@/trade/furnace/api';
import { PublishState, type FurnaceDetailInfo } from '@/trade/furnace/records';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { useAddMaterial } from '../fill/useAddMaterial';
import { payTopUp } from '../open/deposits';
import { confirmResult, publishFurnace } from './api';
import { listForFurnace } from './listItems';
import { useOneClick } from './useOneClick';
import { useVerifying } from './useVerifying';

/** The actions on a furnace's page. They also update the cached response of `getFurnace`. */
export function useFurnaceActions(furnace: FurnaceDetailInfo | undefined, FurnaceID: string) {
  const page = usePage();
  const t = useTexts();
  const { open: shown, show, close } = useDialog<'report' | 'share'>();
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
  const oneClick = useOneClick(furnace, FurnaceID, load);
  const verifying = useVerifying(FurnaceID, load);

  const publish = useAction(async () => {
    if (!(await page.ask({ title: t('sy_release_square'), message: t('furnace_publish_ask') }))) return;
    await ToastUtil.showLoading(callApi(publishFurnace, { FurnaceID: recordId, GameId: CS2 }));
    edit({ PublishState: Number(PublishState.open) });
    ToastUtil.showText(t('furnace_published'));
  });
  const confirm = useAction(async () => {
    await callApi(confirmResult, { FuranceID: FurnaceID });
    edit({ IsConfirm: true });
  });
  const topUp = useAction(async () => {
    if (!(await payTopUp(page, FurnaceID))) reload();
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
    makePublic: () => void publish.run(),
    /** Confirms the result. */
    confirm: () => void confirm.run(),
    isConfirming: confirm.isBusy,
    /** Trades up with one click. */
    tradeUp: oneClick.begin,
    /** Searches for the trade-up that the owner has made in the game. */
    finish: verifying.begin,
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
        {oneClick.dialogs}
        {verifying.dialogs}
      </>
    ),
  };
}
