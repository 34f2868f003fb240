import { Linking, Platform, ScrollView, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { RowGroup } from '@/components/forms/SettingRows';
import { Picture } from '@/components/images/Picture';
import { FailedPart } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { savePictureFrom } from '@/core/helpers/permissions';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonF67027, CommonWhite } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { getWechatCode } from '../api';

const ACCOUNT = 'TAVRolin';
const WECHAT = 'weixin://';

/** Explains how to follow the platform's official account on WeChat, which sends notifications. */
export default function WechatPublicAccount() {
  const t = useTexts();
  const { data, failure } = useApiQuery(getWechatCode, undefined);
  const address = data?.QrcodeImgUrl ?? '';
  const save = useAction(async () => {
    if (!(await savePictureFrom(address))) return;
    if (Platform.OS === 'web') ToastUtil.showText(t('wechat_code_saved'));
    else if (await Linking.canOpenURL(WECHAT).catch(() => false)) await Linking.openURL(WECHAT);
    else ToastUtil.showText(t('wechat_missing'));
  });
  const copy = () => copyAndTell(ACCOUNT);
  const step = { lineHeight: 22 };
  return (
    <ScrollView contentContainerStyle={{ padding: space.l, gap: space.l }}>
      <RowGroup>
        <View style={{ padding: space.l, gap: space.m, alignItems: 'center' }}>
          {failure ? (
            <FailedPart />
          ) : (
            <View style={{ padding: 6, borderRadius: 6, backgroundColor: CommonWhite }}>
              <Picture address={address} width={100} height={100} label={t('wechat_code')} />
            </View>
          )}
          <AppText size="large" bold accessibilityRole="header" align="center">
            {t('wechat_follow_account')}
          </AppText>
          <View style={{ gap: space.s, alignSelf: 'stretch' }}>
            <AppText style={step}>{t('wechat_fllow1')}</AppText>
            <AppText style={step}>
              {t('wechat_fllow2')}
              <AppText colour={CommonF67027}>{t('wechat_fllow2_1')}</AppText>
              {t('wechat_fllow2_2')}
              <AppText colour={CommonF67027}>{t('wechat_fllow2_3')}</AppText>
              {t('wechat_fllow2_4')}
            </AppText>
            <AppText style={step}>{t('wechat_fllow3')}</AppText>
          </View>
        </View>
      </RowGroup>
      <Button
        title={t('save_picture_to_wechat')}
        isDisabled={!address}
        isBusy={save.isBusy}
        onPress={() => void save.run()}
      />
      <Button title={t('copy_official_account_name')} isMain={false} onPress={() => void copy()} />
    </ScrollView>
  );
}
