import { useRef, useState, type ReactNode } from 'react';
import { ifUnanswered } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { InputDialog } from './InputDialog';

/**
 * Asks for the Steam password of an account, logs in with it, and does what that was for (`next`), unless the user has closed the question
 * meanwhile. It stays until all is done, so that a refusal costs nobody the password. Render `dialog` anywhere in the screen.
 */
export function usePasswordLogin<Login>(
  login: (password: string) => Promise<Login>,
  next?: (login: Login) => Promise<unknown>,
): { ask: () => void; dialog: ReactNode } {
  const t = useTexts();
  const [isAsking, setAsking] = useState(false);
  const isWanted = useRef(false);
  const show = (isOpen: boolean) => {
    isWanted.current = isOpen;
    setAsking(isOpen);
  };
  const close = () => show(false);
  const { run, isBusy } = useAction(async (password: string) => {
    const tokens = await login(password).catch(ifUnanswered(close));
    if (next && !isWanted.current) return;
    await next?.(tokens).catch(ifUnanswered(close));
    close();
    ToastUtil.showText(t('steam_logged_in'));
  });
  return {
    ask: () => show(true),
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
