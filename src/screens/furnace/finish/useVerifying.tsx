import { useDialog } from '@/components/overlays/useDialog';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { CS2 } from '@/core/account/selectedGame';
import { updateTradeUps } from '@/core/api/formulas';
import { getTip } from '@/core/api/tips';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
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

type Step = 'asking' | 'verifying' | { failure: string } | { records: readonly RecentTradeUp[] };

/** Searches for the trade-up that the owner has made in the game. If none is found, lets them compare their trade-ups with the furnace. */
export function useVerifying(FurnaceID: string, load: () => Promise<FurnaceDetailInfo>) {
  const t = useTexts();
  const { open: step, show, close } = useDialog<Step>();
  const tip = useApiQuery(getTip, { tipType: FINISH_TIP }, { quiet: true, when: step === 'asking' });
  const html = tip.data?.tipContent;
  const failure = typeof step === 'object' && 'failure' in step ? step.failure : '';

  const verify = useAction(async () => {
    const answer = await callApi(updateTradeUps, { gameId: CS2, furnaceId: FurnaceID });
    show(answer === false ? { failure: t('furnace_result_fail1') } : 'verifying');
  });
  const compare = useAction(async () => {
    const found = await ToastUtil.showLoading(callApi(getRecentTradeUps, { ...RECENT, gameId: CS2 }));
    show({ records: found?.PageResult ?? [] });
  });

  return {
    ask: () => show('asking'),
    dialogs: (
      <>
        <CommonAlert
          visible={step === 'asking'}
          title={t('furnace_finish_title')}
          htmlString={html}
          message={html ? undefined : t('furnace_finish_tip')}
          isLoading={tip.isLoading}
          cancel={t('cancel')}
          closeClick={close}
          isBusy={verify.isBusy}
          sureClick={() => void verify.run()}
        />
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
