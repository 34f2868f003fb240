import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { RowGroup, SwitchRow } from '@/components/forms/SettingRows';
import { TextField } from '@/components/forms/TextField';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useAction, useQuickAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { space } from '@/core/theme/design';
import { getApplyState, RelatedSetType } from './api';
import { changeSetting } from './powers';

/** The settings for the platform's callbacks: the address, a switch, and the key that signs them. */
export default function CallbackAddress() {
  const t = useTexts();
  const { data: state, failure } = useApiQuery(getApplyState, undefined);
  // Undefined until the user types: the stored address is shown then.
  const [typed, setTyped] = useState<string>();
  const address = typed ?? state?.CallbackAddress ?? '';
  const done = () => ToastUtil.showText(t('spb_successful_operation'));

  const save = useAction(async () => {
    // The page looks the same whether the address was saved or not.
    const hasArrived = async () =>
      (await callApi(getApplyState, undefined, { quiet: true })).CallbackAddress === address;
    const setting = { SetType: RelatedSetType.callbackAddress, SetValue: address };
    await changeSetting(setting, { ifUnanswered: () => undefined, hasArrived });
    done();
  });
  const turn = useQuickAction((isOn: boolean) =>
    changeSetting({ SetType: RelatedSetType.callbackSwitch, SetValue: isOn ? 1 : 0 }),
  );
  // The request contains nothing from the form, so the form stays editable.
  const renew = useQuickAction(async () => {
    await changeSetting({ SetType: RelatedSetType.newCallbackKey });
    done();
  });
  const callbackKey = state?.CallbackPublicKey ?? '';

  if (failure) return <FailedView failure={failure} />;
  if (!state) return <PageLoading />;
  return (
    <FormPage>
      <AppText size="large" bold accessibilityRole="header">
        {t('title_call_back_address_set')}
      </AppText>
      <TextField
        value={address}
        onChangeText={setTyped}
        placeholder={t('open_api_input_call_back_tip')}
        multiline
        autoCapitalize="none"
        autoCorrect={false}
        keyboardType="url"
      />
      <Button
        title={t('sure')}
        isBusy={save.isBusy}
        onPress={() => (address ? void save.run() : ToastUtil.showText(t('open_api_input_call_back_tip')))}
        style={{ alignSelf: 'flex-end', minWidth: 110 }}
      />
      <RowGroup>
        <SwitchRow
          title={t('open_api_call_back_switch')}
          isOn={!!state.CallbackSwitch}
          isBusy={turn.isBusy}
          onChange={(isOn) => void turn.run(isOn)}
        />
        <View style={{ padding: space.l, gap: space.m }}>
          <AppText size={15}>{t('open_api_call_back_rsa')}</AppText>
          <View style={{ flexDirection: 'row', gap: space.m }}>
            <Button
              title={t('open_api_copy_rsa')}
              isMain={false}
              // While a new key is being created, the old one can't be copied, since it becomes invalid.
              isDisabled={!callbackKey || renew.isBusy}
              onPress={() => void copyAndTell(callbackKey)}
              style={{ flex: 1 }}
            />
            <Button
              commits
              title={t('open_api_remake_rsa')}
              isMain={false}
              isBusy={renew.isBusy}
              onPress={() => void renew.run()}
              style={{ flex: 1 }}
            />
          </View>
        </View>
      </RowGroup>
    </FormPage>
  );
}
