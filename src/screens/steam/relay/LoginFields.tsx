import { Secret } from '@/platform/secret';
import { TextField, type TextFieldProps } from '@/components/forms/TextField';
import { useTexts } from '@/core/i18n/texts';

/** Keeps phone and browser from correcting or saving the input. */
const exact = { autoCapitalize: 'none', autoCorrect: false, autoComplete: 'off' } as const;

export function SteamNameField(props: TextFieldProps) {
  const t = useTexts();
  return (
    <Secret>
      <TextField placeholder={t('input_steam_account_tip')} maxLength={64} {...exact} {...props} />
    </Secret>
  );
}

export function SteamPasswordField(props: TextFieldProps) {
  const t = useTexts();
  return (
    <Secret>
      <TextField placeholder={t('steam_password_tip')} secureTextEntry {...exact} {...props} />
    </Secret>
  );
}
