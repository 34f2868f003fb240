import { StyleSheet, View } from 'react-native';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import Clock from 'lucide-react-native/icons/clock';
import Smartphone from 'lucide-react-native/icons/smartphone';
import LifeBuoy from 'lucide-react-native/icons/life-buoy';
import { Button } from '@/components/buttons/Button';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

const notices: readonly [icon: typeof Clock, title: TextKey, content?: TextKey][] = [
  [BadgeCheck, 'thn_1', 'thn_1_content'],
  [Smartphone, 'thn_2', 'thn_2_content'],
  [Clock, 'thn_3', 'thn_3_content'],
  [LifeBuoy, 'thn_4'],
];

/** What users should know before they move an authenticator into the app. */
export default function SteamBindTipDialog() {
  const params = useParams('/SteamBindTipDialog');
  const colours = useColours();
  const page = usePage();
  const t = useTexts();
  return (
    <Sheet
      isInScreen
      title={t('trade_helper_notice')}
      onClose={page.close}
      bottom={
        <Button
          title={t('continue_opne')}
          onPress={() => {
            page.close();
            params?.onSureClick?.();
          }}
          style={styles.button}
        />
      }
    >
      <View style={styles.content}>
        {notices.map(([Icon, title, content]) => (
          <View key={title} style={styles.notice}>
            <Icon size={20} color={colours.ThemeColor} />
            <View style={styles.texts}>
              <AppText bold style={styles.text}>
                {t(title)}
              </AppText>
              {content && (
                <AppText size="small" tone="sub" style={styles.text}>
                  {t(content)}
                </AppText>
              )}
            </View>
          </View>
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.l, paddingBottom: space.l, gap: space.l },
  notice: { flexDirection: 'row', gap: space.m },
  texts: { flex: 1, gap: 2 },
  text: { lineHeight: 20 },
  button: { marginHorizontal: space.l, marginBottom: space.s },
});
