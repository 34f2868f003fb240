import { useDialog } from '@/components/overlays/useDialog';
import { CS2 } from '@/core/account/selectedGame';
import { updateTradeUps } from '@/core/api/formulas';
import { getTip } from '@/core/api/tips';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';
import { FurnaceStateText, type FurnaceDetailInfo } from '@/trade/furnace/records';
import { getRecentTradeUps, type RecentTradeUp } from './api';
import { FurnaceFailTipModal } from './FurnaceFailTipModal';
import { FurnaceFinishCheckModal } from './FurnaceFinishCheckModal';
import { Verification } from './Verification';

const FINISH_TIP = 25;
const RECENT = { PageIndex: 1, PageSize: 100 };

export const isTradingUp = ({ FurnaceState: state }: FurnaceDetailInfo): boolean =>
  state === FurnaceStateText.tradingUp;

type Step = 'verifying' | { failure: string } | { records: readonly RecentTradeUp[] };

/** Searches for the trade-up that the owner has made in the game. If none is found, lets them compare their trade-ups with the furnace. */
export function useVerifying(FurnaceID: string, load: () => Promise<FurnaceDetailInfo>) {
  const page = usePage();
  const t = useTexts();
  const { open: step, show, close } = useDialog<Step>();
  const failure = typeof step === 'object' && 'failure' in step ? step.failure : '';

  const verify = useAction(async () => {
    const answer = await callApi(updateTradeUps, { gameId: CS2, furnaceId: FurnaceID });
    show(answer === false ? { failure: t('furnace_result_fail1') } : 'verifying');
  });
  const begin = useQuickAction(async () => {
    const tip = await ToastUtil.showLoading(
      callApi(getTip, { tipType: FINISH_TIP }, { quiet: true }).catch(() => null),
    );
    const text = tip?.tipContent ? { htmlString: tip.tipContent } : { message: t('furnace_finish_tip') };
    if (await page.ask({ title: t('furnace_finish_title'), ...text })) await ToastUtil.showLoading(verify.run());
  });
  const compare = useAction(async () => {
    const found = await ToastUtil.showLoading(callApi(getRecentTradeUps, { ...RECENT, gameId: CS2 }));
    show({ records: found?.PageResult ?? [] });
  });

  return {
    begin: () => void begin.run(),
    dialogs: (
      <>
        {step === 'verifying' && (
          <Verification
            check={async () => !isTradingUp(await load())}
            onFound={() => {
              close();
              reload();
            }}
            onLate={() => show({ failure: t('furnace_result_late') })}
            onClose={close}
          />
        )}
        <FurnaceFailTipModal
          visible={!!failure}
          title={failure}
          cancelClick={() => void compare.run()}
          sureClick={() => void verify.run()}
          isBusy={verify.isBusy}
          closeModal={close}
        />
        {typeof step === 'object' && 'records' in step && (
          <FurnaceFinishCheckModal furnaceID={FurnaceID} records={step.records} onClose={close} />
        )}
      </>
    ),
  };
}
