import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { keepsSecrets } from '@/platform/storage';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { GetCodeButton } from '@/components/forms/SmsInputs';
import { TextField } from '@/components/forms/TextField';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { Placeholder } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { isLocalService } from '@/core/settings';
import { useCountdown, type Target } from '@/core/helpers/useCountdown';
import { useAction, useQuickAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useBackKey } from '@/core/navigation/useBackKey';
import { renewStoredAccounts } from '@/core/account/steamAccounts';
import { finishMoving, openMove, sendMoveCode, type Move } from './moving';
import { SteamNameField, SteamPasswordField } from '../relay/LoginFields';
import { Steps } from './Steps';

const CODE_LENGTH = 5;
const NEXT_CODE = 60;
const OPENING = 5;

/**
 * Moves a Steam account's authenticator into the app, in three steps: the login, the code from a text message, and the
 * result.
 */
export default function SteamBindToken() {
  const account = useParams('/SteamBindToken');
  const { steamID = '' } = account;
  const colours = useColours();
  const page = usePage();
  const t = useTexts();
  const [step, setStep] = useState<1 | 2 | 3>(1);
  const [name, setName] = useState('');
  const [password, setPassword] = useState('');
  const [code, setCode] = useState('');
  const [move, setMove] = useState<Move>();
  const [sentAt, setSentAt] = useState<Target>();
  const [opening, setOpening] = useState<Target>();

  const openTabs = () => {
    setOpening(undefined);
    page.push('/TokenContainner', { ...account, isFromBind: true });
  };
  const untilNextCode = useCountdown(sentAt);
  const untilOpening = useCountdown(opening, () => {
    if (page.isInFront()) openTabs();
  });

  const login = useAction(async () => {
    Keyboard.dismiss();
    // The token of a code that was already sent stays, since it also works for this login.
    setMove({ ...move, ...(await openMove(steamID, name, password)) });
    setStep(2);
  });
  const getCode = useQuickAction(async () => {
    Keyboard.dismiss();
    setMove(await sendMoveCode(move!));
    setSentAt({ inSeconds: NEXT_CODE, since: Date.now() });
  });
  const finish = useAction(async () => {
    Keyboard.dismiss();
    await ToastUtil.showLoading(finishMoving(move!, code, password));
    renewStoredAccounts();
    setStep(3);
    setOpening({ inSeconds: OPENING, since: Date.now() });
  });

  const goBack = () => {
    if (step === 1) return page.close();
    if (step === 3) {
      setOpening(undefined);
      return page.replace('/MoreSteamAccountManager');
    }
    setCode('');
    setSentAt(undefined);
    setStep(1);
  };
  useBackKey(goBack, step > 1);
  useHeader({ left: <HeaderButton label={t('back')} icon={ArrowLeft} onPress={goBack} /> });

  // The local service only simulates Steam, so nobody can lose an account.
  if (!keepsSecrets && !isLocalService)
    return <Placeholder icon={Smartphone} title={t('guard_needs_phone')} button={t('back')} onPress={goBack} />;
  return (
    <FormPage>
      <Steps
        current={step}
        titles={[t('steam_bind_login_account'), t('steam_bind_authentication'), t('upgrade_success')]}
      />
      <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
        {step === 1 && (
          <>
            <AppText>{t('steam_account')}</AppText>
            <SteamNameField value={name} onChangeText={setName} />
            <AppText>{t('steam_password')}</AppText>
            <SteamPasswordField value={password} onChangeText={setPassword} />
            <Button
              title={t('sy_nextstep')}
              isDisabled={!name || !password}
              isBusy={login.isBusy}
              onPress={() => void login.run()}
              style={styles.next}
            />
          </>
        )}
        {step === 2 && (
          <>
            <AppText style={styles.text}>{t('verification_send_phone_or_email')}</AppText>
            <TextField
              value={code}
              onChangeText={(typed) => setCode(typed.trim())}
              placeholder={t('input_code_please')}
              maxLength={CODE_LENGTH}
              autoCapitalize="characters"
              autoCorrect={false}
              autoComplete="one-time-code"
              textContentType="oneTimeCode"
            >
              <GetCodeButton
                again="get_again"
                countSecond={untilNextCode}
                isBusy={getCode.isBusy}
                onPress={() => void getCode.run()}
              />
            </TextField>
            <Button
              title={t('sy_nextstep')}
              isDisabled={code.length !== CODE_LENGTH}
              isBusy={finish.isBusy}
              onPress={() => void finish.run()}
              style={styles.next}
            />
          </>
        )}
        {step === 3 && (
          <View style={styles.done}>
            <CircleCheck size={56} strokeWidth={1.6} color={colours.PublicityColor} />
            <AppText size="title" bold>
              {t('upgrade_success')}
            </AppText>
            <AppText tone="sub" style={[styles.text, tabularNums]}>
              {untilOpening > 0 ? t('enter_after_second', { second: untilOpening }) : ''}
            </AppText>
            <Button title={t('enter_token_page')} onPress={openTabs} style={styles.enter} />
          </View>
        )}
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.l, gap: space.m, borderRadius: corner.l },
  text: { lineHeight: 20 },
  next: { marginTop: space.s },
  done: { paddingVertical: space.l, alignItems: 'center', gap: space.m },
  enter: { alignSelf: 'stretch' },
});
