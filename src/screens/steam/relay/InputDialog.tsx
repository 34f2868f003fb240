import { useState } from 'react';
import { View } from 'react-native';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { SteamPasswordField } from './LoginFields';

interface InputDialogProps {
  title: string;
  hint: string;
  /** A warning below the field. */
  content: string;
  isBusy: boolean;
  /** The title of a second button, for a way without the password. */
  cancel?: string | undefined;
  cancelClick?: () => void;
  sureClick: (password: string) => void;
  closeClick: () => void;
}

/** A dialog with a password field. */
export function InputDialog({
  title,
  hint,
  content,
  isBusy,
  cancel,
  cancelClick,
  sureClick,
  closeClick,
}: InputDialogProps) {
  const [password, setPassword] = useState('');
  const submit = () => {
    if (password) sureClick(password);
  };
  return (
    <CommonAlert
      visible
      title={title}
      custom={
        <View style={{ marginTop: space.l, marginHorizontal: space.xl, gap: space.s }}>
          <SteamPasswordField
            value={password}
            onChangeText={setPassword}
            placeholder={hint}
            autoFocus
            returnKeyType="done"
            onSubmitEditing={submit}
          />
          <AppText size="small" tone="danger" style={{ lineHeight: 18 }}>
            {content}
          </AppText>
        </View>
      }
      sureDisabled={!password}
      isBusy={isBusy}
      cancel={cancel}
      cancelClick={cancelClick}
      sureClick={submit}
      closeClick={closeClick}
    />
  );
}
