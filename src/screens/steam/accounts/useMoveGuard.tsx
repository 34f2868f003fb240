import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { getMoveNotice } from '../api';
import type { SteamAccountParams } from '../params';
import { BindSteamTipAlert } from './BindSteamTipAlert';

/** Moves an account's authenticator into the app, if the platform allows it now. */
export function useMoveGuard(account: SteamAccountParams): {
  start: () => void;
  openTabs: () => void;
  dialog: ReactNode;
} {
  const page = usePage();
  const t = useTexts();
  const [refusal, setRefusal] = useState<{ isTooEarly: boolean; notice: string }>();
  const { run } = useQuickAction(async () => {
    const { JudgmentNotice, Notice } = await ToastUtil.showLoading(callApi(getMoveNotice));
    if (JudgmentNotice !== 3) return setRefusal({ isTooEarly: JudgmentNotice === 2, notice: Notice || t('refused') });
    page.push('/SteamBindTipDialog', { onSureClick: () => page.push('/SteamBindToken', account) });
  });
  const close = () => setRefusal(undefined);
  return {
    start: () => void run(),
    openTabs: () => Router.push('/TokenContainner', { ...account }),
    dialog: refusal?.isTooEarly ? (
      <BindSteamTipAlert sureClick={close} closeClick={close} />
    ) : (
      <CommonAlert visible={!!refusal} message={refusal?.notice} sure={t('got_it')} closeClick={close} />
    ),
  };
}
