import LogIn from 'lucide-react-native/icons/log-in';
import { Placeholder } from '@/components/states/placeholders';
import { useTexts } from '@/core/i18n/texts';
import { renewSteamLogin } from '../relay/passwordLogin';
import { usePasswordLogin } from '../relay/usePasswordLogin';

/** In place of a list that needs the Steam login of an account. `sendsTokens`: with the tokens of the last one. */
export function SignedOut({ steamID, sendsTokens }: { steamID: string; sendsTokens: boolean }) {
  const t = useTexts();
  const password = usePasswordLogin((typed) => renewSteamLogin(steamID, typed, sendsTokens));
  return (
    <>
      <Placeholder icon={LogIn} title={t('token_login_invalid')} button={t('login_now')} onPress={password.ask} />
      {password.dialog}
    </>
  );
}
