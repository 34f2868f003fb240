import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { getMoveNotice } from '../api';
import type { SteamAccountParams } from '../params';
import { OffShelfTip } from './OffShelfTip';

/** Moves an account's authenticator into the app, if the platform allows it now. */
export function useMoveGuard(account: SteamAccountParams) {
  const page = usePage();
  const t = useTexts();
  return useQuickAction(async () => {
    const { JudgmentNotice, Notice } = await ToastUtil.showLoading(callApi(getMoveNotice));
    if (JudgmentNotice === 3)
      page.push('/SteamBindTipDialog', { onSureClick: () => page.push('/SteamBindToken', account) });
    else await page.tell(JudgmentNotice === 2 ? { custom: <OffShelfTip /> } : { message: Notice || t('refused') });
  });
}
