import { useRef, useState, type ReactNode } from 'react';
import { isUnanswered } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { InputDialog } from './InputDialog';
import { renewSteamLogin } from './passwordLogin';

/**
 * Asks for an account's Steam password, logs in with it, and then calls `next`, unless the user has closed the dialog.
 * The dialog stays open until all is done, so that the password needn't be typed again after an error. `onSteam` opens
 * a login on Steam's page instead: Steam refuses the password if another phone has the authenticator. Render `dialog`
 * anywhere in the screen.
 */
export function usePasswordLogin<Login>(
  login: (password: string) => Promise<Login>,
  next?: (login: Login) => Promise<unknown>,
  onSteam?: () => void,
): { ask: () => void; dialog: ReactNode } {
  const t = useTexts();
  const [isAsking, setAsking] = useState(false);
  const isClosed = useRef(false);
  const ask = (asks: boolean) => {
    isClosed.current = !asks;
    setAsking(asks);
  };
  const close = () => ask(false);
  const { run, isBusy } = useAction(async (password: string) => {
    try {
      const found = await login(password);
      if (next && isClosed.current) return;
      await next?.(found);
    } catch (error) {
      if (isUnanswered(error)) close();
      throw error;
    }
    close();
    // If the login was needed for something else, the page shows that result instead.
    if (!next) ToastUtil.showText(t('steam_logged_in'));
  });
  return {
    ask: () => ask(true),
    dialog: isAsking && (
      <InputDialog
        title={t('mine_fill_login_password')}
        hint={t('mine_fill_login_password_tip')}
        content={t('mine_modify_steam_login_password_tip')}
        isBusy={isBusy}
        cancel={onSteam && t('use_steam_page')}
        cancelClick={() => {
          close();
          onSteam?.();
        }}
        sureClick={(password) => void run(password)}
        closeClick={close}
      />
    ),
  };
}

/** Renews an account's Steam login, and does nothing else. `sendsTokens`: sends the tokens of the previous login. */
export const useLoginRenewal = (steamId: string, sendsTokens = true) => {
  const page = usePage();
  return usePasswordLogin(
    (typed) => renewSteamLogin(steamId, typed, sendsTokens),
    undefined,
    () => page.push('/BindSteamView', { steamId }),
  );
};
