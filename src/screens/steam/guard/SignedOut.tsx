import LogIn from 'lucide-react-native/icons/log-in';
import { Placeholder } from '@/components/states/placeholders';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useGuard } from '../relay/guardEntries';
import { useLoginRenewal } from '../relay/usePasswordLogin';

/**
 * Replaces a list that needs the account's Steam login. `sendsTokens`: the new login sends the tokens of the previous
 * one.
 */
export function SignedOut({ steamID, sendsTokens }: { steamID: string; sendsTokens: boolean }) {
  const page = usePage();
  const t = useTexts();
  const password = useLoginRenewal(steamID, sendsTokens);
  // The login with a password needs the authenticator on this phone.
  const isHeld = !!useGuard(steamID)?.info;
  const logIn = () => (isHeld ? password.ask() : page.push('/BindSteamView', { steamId: steamID }));
  return (
    <>
      <Placeholder icon={LogIn} title={t('token_login_invalid')} button={t('login_now')} onPress={logIn} />
      {password.dialog}
    </>
  );
}
