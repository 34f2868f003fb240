import { useState, type ReactNode } from 'react';
import { ifUnanswered } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { InputDialog } from './InputDialog';

/**
 * Asks for the Steam password of an account, and does something with it. The question stays until that is done, so that a refusal costs
 * nobody the password. Render `dialog` anywhere in the screen.
 */
export function usePasswordLogin(login: (password: string) => Promise<unknown>): {
  ask: () => void;
  dialog: ReactNode;
} {
  const t = useTexts();
  const [isAsking, setAsking] = useState(false);
  const close = () => setAsking(false);
  const { run, isBusy } = useAction(async (password: string) => {
    await login(password).catch(ifUnanswered(close));
    close();
    ToastUtil.showText(t('steam_logged_in'));
  });
  return {
    ask: () => setAsking(true),
    dialog: isAsking && (
      <InputDialog
        title={t('mine_fill_login_password')}
        hint={t('mine_fill_login_password_tip')}
        content={t('mine_modify_steam_login_password_tip')}
        isBusy={isBusy}
        sureClick={(password) => void run(password)}
        closeClick={close}
      />
    ),
  };
}
