import { useState, type ReactNode } from 'react';
import { useAction } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { InputDialog } from './InputDialog';

/** Asks for the Steam password of an account, and does something with it. Render `dialog` anywhere in the screen. */
export function usePasswordLogin(login: (password: string) => Promise<unknown>): {
  ask: () => void;
  dialog: ReactNode;
} {
  const t = useTexts();
  const [isAsking, setAsking] = useState(false);
  const { run } = useAction(async (password: string) => {
    ToastUtil.showLoading();
    await login(password).finally(ToastUtil.hideLoading);
    ToastUtil.showText(t('steam_logged_in'));
  });
  return {
    ask: () => setAsking(true),
    dialog: isAsking && (
      <InputDialog
        title={t('mine_fill_login_password')}
        hint={t('mine_fill_login_password_tip')}
        content={t('mine_modify_steam_login_password_tip')}
        sureClick={(password) => {
          setAsking(false);
          void run(password);
        }}
        closeClick={() => setAsking(false)}
      />
    ),
  };
}
