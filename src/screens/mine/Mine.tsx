import { ScrollView, View } from 'react-native';
import { LinearGradient } from 'expo-linear-gradient';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Palette from 'lucide-react-native/icons/palette';
import Settings from 'lucide-react-native/icons/settings';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import Users from 'lucide-react-native/icons/users';
import { Avatar } from '@/components/images/Avatar';
import { Button } from '@/components/buttons/Button';
import { LeftTextRightTextAndImgView, RowGroup } from '@/components/forms/SettingRows';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { geTel } from '@/core/helpers/checks';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { useThemeName } from './themeName';

/** Who is signed in, and the way to the login. */
function Person() {
  const colours = useColours();
  const isIn = useStored('ISLOGIN') === true;
  const user = useStored('USERINFO');
  const t = useTexts();
  const person = isIn ? user : undefined;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.l }}>
      <Touchable
        label={person ? `${person.UserName}, ${t('setting_title')}` : t('mine_click_login')}
        onPress={() => (isIn ? Router.navigate('/Setting') : Router.login())}
        style={{ flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.l }}
      >
        <Avatar address={person?.UserHead} size={64} />
        <View style={{ flex: 1, gap: space.xs }}>
          <AppText size="head" bold numberOfLines={1}>
            {isIn ? person?.UserName : t('mine_click_login')}
          </AppText>
          <AppText size="small" tone="sub" numberOfLines={2}>
            {isIn ? geTel(person?.BindMobile ?? '') : t('mine_login_tip')}
          </AppText>
        </View>
        {isIn && <ChevronRight size={20} color={colours.SubLightGrayTitleColor} />}
      </Touchable>
      {!isIn && <Button title={t('login')} height={36} onPress={() => Router.login()} style={{ minWidth: 80 }} />}
    </View>
  );
}

/** The user's own tab. */
export default function Mine() {
  const colours = useColours();
  const { insets } = useScreen();
  const isIn = useStored('ISLOGIN') === true;
  const theme = useThemeName();
  const t = useTexts();
  const icon = { size: 20, strokeWidth: 1.8, color: colours.ThemeColor };
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: space.xl }}>
      <LinearGradient
        colors={[colours.SubBackGroundColor, colours.BackGroundColor]}
        style={{ paddingTop: insets.top + space.s, paddingHorizontal: space.l, paddingBottom: space.xl }}
      >
        <View style={{ height: 44, flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center' }}>
          <Touchable label={t('setting_title')} onPress={() => Router.navigate('/Setting')}>
            <Settings size={24} strokeWidth={1.8} color={colours.MainTitleColor} />
          </Touchable>
        </View>
        <Person />
      </LinearGradient>
      <View style={{ paddingHorizontal: space.m, gap: space.m }}>
        {isIn && (
          <RowGroup>
            <LeftTextRightTextAndImgView
              icon={<Users {...icon} />}
              title={t('switch_Account')}
              height={56}
              onPress={() => Router.navigate('/SwitchAccount')}
            />
          </RowGroup>
        )}
        <RowGroup>
          <LeftTextRightTextAndImgView
            icon={<Palette {...icon} />}
            title={t('setting_theme_change')}
            value={theme}
            height={56}
            onPress={() => Router.push('/ThemeManager')}
          />
          <LeftTextRightTextAndImgView
            icon={<SlidersHorizontal {...icon} />}
            title={t('preference_settings')}
            height={56}
            onPress={() => Router.push('/PreferenceSettings')}
          />
          <LeftTextRightTextAndImgView
            icon={<Settings {...icon} />}
            title={t('setting_title')}
            height={56}
            onPress={() => Router.navigate('/Setting')}
          />
        </RowGroup>
      </View>
    </ScrollView>
  );
}
