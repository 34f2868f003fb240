import { useState } from 'react';
import { Linking, Platform, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { getAlipayUserInfoAuth, onAppleButtonPress } from '@/core/login/signIns';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { frontPage } from '@/core/navigation/page';
import { isLocalService } from '@/core/settings';
import { OutsideIcon, type OutsideName } from './OutsideIcon';

/** In browsers, Apple's login only exists in the local service. */
const hasApple = Platform.OS === 'ios' || (Platform.OS === 'web' && isLocalService);
const names: OutsideName[] = hasApple ? ['alipay', 'apple', 'steam'] : ['alipay', 'steam'];

interface OutsideLoginsProps {
  isAutonomously: boolean;
  /** Calls `signIn` once the user has accepted the agreements. */
  withConsent: (signIn: () => void) => void;
}

/** The buttons to log in with an account of another company. The user can collapse them. */
export function OutsideLogins({ isAutonomously, withConsent }: OutsideLoginsProps) {
  const colours = useColours();
  const t = useTexts();
  const [isOpen, setOpen] = useState(true);
  const Arrow = isOpen ? ChevronUp : ChevronDown;

  const signIns: Record<OutsideName, () => unknown> = {
    alipay: async () => {
      if (await Linking.canOpenURL('alipays://').catch(() => false)) await getAlipayUserInfoAuth(isAutonomously);
      else ToastUtil.showText(t('install_alipay_first'));
    },
    apple: () => onAppleButtonPress(isAutonomously),
    steam: () => frontPage().push('/BindSteamView', { isSteamLogin: true, isAutonomously }),
  };

  return (
    <View style={{ alignItems: 'center', gap: space.l }}>
      <Touchable
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={{ height: 40, flexDirection: 'row', alignItems: 'center', gap: space.xs }}
      >
        <AppText tone="sub">{t('login_login_type')}</AppText>
        <Arrow size={16} color={colours.SubTitleColor} />
      </Touchable>
      {/* Hidden instead of unmounted, so that the layout doesn't change. */}
      <View
        aria-hidden={!isOpen}
        style={{ alignItems: 'center', gap: space.l, opacity: isOpen ? 1 : 0, pointerEvents: isOpen ? 'auto' : 'none' }}
      >
        <View style={{ flexDirection: 'row', gap: 40 }}>
          {names.map((name) => (
            <Touchable
              key={name}
              label={t(`login_by_${name}`)}
              disabled={!isOpen}
              onPress={() => withConsent(() => void signIns[name]())}
              style={{ alignItems: 'center', gap: space.s }}
            >
              <OutsideIcon name={name} />
              <AppText size="small" tone="sub">
                {t(`login_by_${name}`)}
              </AppText>
            </Touchable>
          ))}
        </View>
        <AppText size="small" tone="light" align="center">
          {t('login_no_zh_phone_tip')}
        </AppText>
      </View>
    </View>
  );
}
