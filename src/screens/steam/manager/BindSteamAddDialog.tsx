import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { Button } from '@/components/buttons/Button';
import { Sheet } from '@/components/overlays/Dialog';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { RotationAnimation } from '@/components/states/RotationAnimation';
import { AppText } from '@/components/text/AppText';
import { getGame } from '@/core/account/selectedGame';
import { useCountdown, type Target } from '@/core/helpers/useCountdown';
import { useIsMounted } from '@/core/helpers/useIsMounted';
import { callApi } from '@/core/net/callApi';
import { showFailure, useAction } from '@/core/net/actions';
import { usePoll } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { confirmSession, GuardType, refreshSteamCookie, type SteamSession } from '../api';
import { SteamNameField, SteamPasswordField } from '../relay/LoginFields';
import { isNoRecord, readAnswer, SteamCode, steamFailure } from '../relay/askSteam';
import { askForTokens, guardOf, nobody, openSession } from '../relay/session';
import { BindSteamCodeInput } from './BindSteamCodeInput';

interface AddDialogProps {
  closeClick: () => void;
  /** Called with the id of the account that was bound. */
  successClick: (steamId: string) => void;
}

const SHORTEST_PASSWORD = 7;
const PAUSE = 1000;
/** How many seconds the success message is shown. */
const DONE = 3;

const codeMessages = {
  [SteamCode.refusedCode]: 'steam_token_wrong_tip',
  [SteamCode.wrongGuardCode]: 'steam_token_wrong_tip',
  other: 'mine_login_fail',
} as const;

/** Binds a Steam account with its name and password, without Steam's page. */
export function BindSteamAddDialog({ closeClick, successClick }: AddDialogProps) {
  const colours = useColours();
  const t = useTexts();
  const [name, setName] = useState('');
  const [password, setPassword] = useState('');
  const [step, setStep] = useState<'login' | 'code' | 'waiting'>('login');
  const [session, setSession] = useState<SteamSession>();
  const [closing, setClosing] = useState<Target>();
  /** The current login. Responses for an earlier one are ignored. */
  const current = useRef<SteamSession>(undefined);
  const isMounted = useIsMounted();
  const counts = (own: SteamSession) => isMounted() && current.current === own;
  useCountdown(closing, () => successClick(session?.steamid ?? ''));

  const change = (next: SteamSession | undefined) => {
    current.current = next;
    setSession(next);
  };
  const stopAt = (next: 'login' | 'code', error: unknown) => {
    if (next === 'login') change(undefined);
    setStep(next);
    showFailure(error);
  };

  const bind = async (Cookies: string, own: SteamSession) => {
    const GameId = getGame();
    try {
      await callApi(refreshSteamCookie, { Cookies, IsAuto: true, GameId });
    } catch (error) {
      if (counts(own)) stopAt('login', error);
      return;
    }
    if (!counts(own)) return;
    // Ignores a response to the code that arrives after the account is bound.
    current.current = undefined;
    Keyboard.dismiss();
    setStep('waiting');
    setClosing({ inSeconds: DONE, since: Date.now() });
  };
  const poll = async (own: SteamSession) => {
    const { refresh_token, access_token, Cookies = '' } = await askForTokens({ ...nobody, SteamId: own.steamid }, own);
    const isIn = !!(refresh_token || access_token);
    if (counts(own) && isIn) await bind(Cookies, own);
    return isIn;
  };
  usePoll(async () => session && poll(session), PAUSE, !!session && step !== 'login' && !closing);

  const login = useAction(async () => {
    if (!name) return ToastUtil.showText(t('input_steam_account_tip'));
    if (!password) return ToastUtil.showText(t('steam_password_tip'));
    if (password.length < SHORTEST_PASSWORD) return ToastUtil.showText(t('steam_pwd_tip'));
    const opened = await openSession(nobody, name, password, 'steam_account_pwd_wrong_tip');
    if (!isMounted()) return;
    change(opened);
    const guard = guardOf(opened);
    if (guard === 'unknown') {
      if (!(await poll(opened))) throw steamFailure('mine_login_fail');
      return;
    }
    if (guard === 'none') Keyboard.dismiss();
    setStep(guard === 'none' ? 'waiting' : 'code');
  });

  const isByDevice = !!session && guardOf(session) === 'device';
  const confirm = async (GuardCode: string, own: SteamSession) => {
    Keyboard.dismiss();
    setStep('waiting');
    const Content = {
      ClientId: own.client_id,
      GuardType: isByDevice ? GuardType.deviceCode : GuardType.emailCode,
      GuardCode,
    };
    // `poll` notices when Steam accepts the code.
    try {
      readAnswer(await callApi(confirmSession, { ...nobody, SteamId: own.steamid, Content }), codeMessages, isNoRecord);
    } catch (error) {
      if (counts(own)) stopAt('code', error);
    }
  };

  const goBack = () => {
    if (step === 'login') closeClick();
    else if (step === 'waiting' && session && guardOf(session) !== 'none') setStep('code');
    else {
      change(undefined);
      setStep('login');
    }
  };
  return (
    <Sheet
      label={t('add_steam_account')}
      onClose={closeClick}
      header={<SheetHeader title={t('add_steam_account')} onClose={closeClick} onBack={closing ? undefined : goBack} />}
    >
      <View style={styles.content}>
        {step === 'login' && (
          <>
            <AppText size="small" tone="sub" style={styles.tip}>
              {t('steam_bind_dialog_tip')}
            </AppText>
            <SteamNameField value={name} onChangeText={setName} />
            <SteamPasswordField value={password} onChangeText={setPassword} onSubmitEditing={() => void login.run()} />
            <Button title={t('login')} isBusy={login.isBusy} onPress={() => void login.run()} />
          </>
        )}
        {step === 'code' && (
          <>
            <AppText tone="sub" align="center">
              {`${t('steam_account_name')}${name}`}
            </AppText>
            <AppText align="center" style={styles.tip}>
              {t(isByDevice ? 'steam_input_token_please' : 'steam_input_email_token_please')}
            </AppText>
            <BindSteamCodeInput
              label={t('steam_guard_code')}
              onTextChange={(code) => {
                if (code.length === 5 && session) void confirm(code, session);
              }}
            />
          </>
        )}
        {step === 'waiting' && (
          <View style={styles.waiting}>
            {closing ? (
              <CircleCheck size={48} strokeWidth={1.6} color={colours.PublicityColor} />
            ) : (
              <RotationAnimation />
            )}
            <AppText tone="sub" align="center" style={styles.tip}>
              {t(closing ? 'bind_success' : 'steam_verifying_tip')}
            </AppText>
          </View>
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  // All steps have the same height, so that the sheet doesn't resize.
  content: { minHeight: 250, padding: space.l, paddingBottom: space.xl, gap: space.l },
  tip: { lineHeight: 20 },
  waiting: { flexGrow: 1, gap: space.l, alignItems: 'center', justifyContent: 'center' },
});
