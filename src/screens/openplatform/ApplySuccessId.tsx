import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { useBack } from '@/components/layout/useBack';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { generateKeys, RelatedSetType, type RsaSecretKeyPair } from './api';
import { changeSetting } from './powers';

interface PrivateKeyProps {
  value: string;
  copyTitle: TextKey;
  copied: TextKey;
  isMain: boolean;
  onCopied: () => void;
}

function PrivateKey({ value, copyTitle, copied, isMain, onCopied }: PrivateKeyProps) {
  const colours = useColours();
  const t = useTexts();
  const copy = async () => {
    if (await copyAndTell(value, t(copied))) onCopied();
  };
  if (!value) return null;
  return (
    <View
      style={{ padding: space.m, gap: space.m, borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor }}
    >
      <AppText size="small" tone="sub" numberOfLines={5}>
        {value}
      </AppText>
      <Button title={t(copyTitle)} isMain={isMain} onPress={() => void copy()} />
    </View>
  );
}

/** Sets the user's public RSA key, which is typed or generated. The private key of a generated pair is shown once, and never stored. */
export default function ApplySuccessId() {
  const { publicKey = '' } = useParams('/ApplySuccessId');
  const page = usePage();
  const t = useTexts();
  const [typed, setTyped] = useState(publicKey);
  const [current, setCurrent] = useState(publicKey);
  const [pair, setPair] = useState<RsaSecretKeyPair>();
  const [isCopied, setCopied] = useState(false);
  const leave = async () => {
    const question = {
      title: t('api_keys_not_copied'),
      message: t('api_keys_shown_once'),
      cancel: t('api_keys_stay'),
      sure: t('api_keys_leave'),
    };
    if (!pair || isCopied || (await page.ask(question))) page.close();
  };
  useBack(() => void leave());

  const save = useAction(async () => {
    await changeSetting({ SetType: RelatedSetType.publicKey, SetValue: typed });
    setCurrent(typed);
    await leave();
  });
  const generate = useAction(async () => {
    if (!(await page.ask({ message: t(current ? 'api_create_save_tip' : 'api_create_use_tip') }))) return;
    const made = await callApi(generateKeys);
    // If the user has left, they would never see the new private key, so the current key stays in use.
    if (!page.isInFront()) return;
    setPair(made);
    setCopied(false);
    setTyped(made.PublicKey);
    await changeSetting({ SetType: RelatedSetType.publicKey, SetValue: made.PublicKey });
    setCurrent(made.PublicKey);
  });
  // A generated key is saved at once.
  const isSaved = !!pair && typed === current;

  return (
    <>
      <FormPage>
        <AppText size="large" bold accessibilityRole="header">
          {t('title_rsa_public_key')}
        </AppText>
        <TextField
          value={typed}
          onChangeText={setTyped}
          placeholder={t('open_api_input_rsa_tip')}
          multiline
          autoCapitalize="none"
          autoCorrect={false}
          style={{ minHeight: 140 }}
        />
        {pair && (
          <>
            <AppText tone="sub">{t('api_keys_shown_once')}</AppText>
            <PrivateKey
              value={pair.PKCS8PrivateKey}
              copyTitle="api_cs8_copy"
              copied="api_cs8_copy_success"
              isMain={isSaved}
              onCopied={() => setCopied(true)}
            />
            <PrivateKey
              value={pair.PKCS1PrivateKey}
              copyTitle="api_cs1_copy"
              copied="api_cs1_copy_success"
              isMain={false}
              onCopied={() => setCopied(true)}
            />
          </>
        )}
        <Button
          title={t('sy_save')}
          isMain={!isSaved}
          isBusy={save.isBusy}
          isDisabled={generate.isBusy}
          onPress={() => (typed ? void save.run() : ToastUtil.showText(t('open_api_input_rsa_frist_tip')))}
        />
        <Button
          title={t('api_create_buy_system')}
          isMain={false}
          isBusy={generate.isBusy}
          isDisabled={save.isBusy}
          onPress={() => void generate.run()}
        />
      </FormPage>
    </>
  );
}
