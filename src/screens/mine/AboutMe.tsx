import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { LeftTextRightTextAndImgView, RowGroup } from '@/components/forms/SettingRows';
import { AppText } from '@/components/text/AppText';
import { AppVersion, BuildVersion, WEBSITE } from '@/core/settings';
import { corner, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';

const NAME = 'TAVRolin';
const logo = require('../../../assets/icon.png') as number;

/** The app's name and version, with its legal texts. */
export default function AboutMe() {
  const page = usePage();
  const t = useTexts();
  const { insets } = useScreen();
  const row = { height: 56 };
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom: insets.bottom + space.xl }]}>
      <Image source={logo} aria-hidden style={styles.logo} />
      <AppText size="head" bold accessibilityRole="header" style={styles.name}>
        {NAME}
      </AppText>
      <AppText tone="light" style={styles.version}>{`V${AppVersion}(build ${BuildVersion})`}</AppText>
      <View style={styles.rows}>
        <RowGroup>
          <LeftTextRightTextAndImgView
            {...row}
            title={t('login_policy')}
            onPress={() => page.push('/AggrementWeb', { title: t('login_policy'), id: '102' })}
          />
          <LeftTextRightTextAndImgView
            {...row}
            title={t('login_user_agreement_short')}
            onPress={() => page.push('/AggrementWeb', { title: t('login_user_agreement_short'), id: '101' })}
          />
          <LeftTextRightTextAndImgView
            {...row}
            title={t('setting_about_us')}
            onPress={() => page.push('/HelpByTypeDetails', { title: t('setting_help_document'), contentNo: 106 })}
          />
          <LeftTextRightTextAndImgView
            {...row}
            title={t('product_features')}
            onPress={() => page.push('/AppDescScrollview')}
          />
        </RowGroup>
      </View>
      <View style={styles.grow} />
      <Touchable role="link" onPress={() => page.push('/CommonWebView', { title: NAME, url: WEBSITE })} hitSlop={14}>
        <AppText size="small" tone="light">
          {WEBSITE.replace(/^https?:\/\//, '')}
        </AppText>
      </Touchable>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', paddingHorizontal: space.m },
  logo: { width: 64, height: 64, marginTop: 48, borderRadius: corner.l },
  name: { marginTop: space.m },
  version: { marginTop: space.xs, marginBottom: 32 },
  rows: { alignSelf: 'stretch' },
  grow: { flexGrow: 1, minHeight: space.xl },
});
