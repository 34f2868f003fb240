import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { copyText } from '@/platform/clipboard';
import { generateKeys, RelatedSetType, type RsaSecretKeyPair } from './api';
import { changeSetting } from './powers';

function PrivateKey({ value, copyTitle, copied }: { value: string; copyTitle: TextKey; copied: TextKey }) {
  const colours = useColours();
  const t = useTexts();
  const copy = async () => {
    if (await copyText(value)) ToastUtil.showText(t(copied));
  };
  if (!value) return null;
  return (
    <View
      style={{ padding: space.m, gap: space.s, borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor }}
    >
      <AppText size="small" tone="sub" numberOfLines={5}>
        {value}
      </AppText>
      <Touchable onPress={() => void copy()}>
        <AppText tone="theme">{t(copyTitle)}</AppText>
      </Touchable>
    </View>
  );
}

/** The user's RSA key: typed, or generated together with its private key, which is shown once and never stored. */
export default function ApplySuccessId() {
  const { publicKey = '' } = useParams('/ApplySuccessId');
  const key = useScreenKey();
  const t = useTexts();
  const [typed, setTyped] = useState(publicKey);
  const [current, setCurrent] = useState(publicKey);
  const [pair, setPair] = useState<RsaSecretKeyPair>();
  const [isAsking, setAsking] = useState(false);

  const save = useAction(async () => {
    await changeSetting(RelatedSetType.publicKey, typed);
    Router.close(key);
  });
  const generate = useAction(async () => {
    const made = await callApi(generateKeys);
    if (!made) throw emptyResponse();
    setPair(made);
    setTyped(made.PublicKey);
    setCurrent(made.PublicKey);
    await changeSetting(RelatedSetType.publicKey, made.PublicKey);
  });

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
        <Button
          title={t('sy_save')}
          isBusy={save.isBusy}
          onPress={() => (typed ? void save.run() : ToastUtil.showText(t('open_api_input_rsa_frist_tip')))}
        />
        <Button
          title={t('api_create_buy_system')}
          isMain={false}
          isBusy={generate.isBusy}
          onPress={() => setAsking(true)}
        />
        {pair && (
          <>
            <PrivateKey value={pair.PKCS8PrivateKey} copyTitle="api_cs8_copy" copied="api_cs8_copy_success" />
            <PrivateKey value={pair.PKCS1PrivateKey} copyTitle="api_cs1_copy" copied="api_cs1_copy_success" />
          </>
        )}
      </FormPage>
      <CommonAlert
        visible={isAsking}
        message={t(current ? 'api_create_save_tip' : 'api_create_use_tip')}
        cancel={t('cancel')}
        sure={t('sure')}
        cancelClick={() => setAsking(false)}
        closeClick={() => setAsking(false)}
        sureClick={() => {
          setAsking(false);
          void generate.run();
        }}
      />
    </>
  );
}
