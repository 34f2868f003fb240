import Apple from 'lucide-react-native/icons/apple';
import Gamepad from 'lucide-react-native/icons/gamepad-2';
import LinkIcon from 'lucide-react-native/icons/link';
import Music from 'lucide-react-native/icons/music-2';
import WalletIcon from 'lucide-react-native/icons/wallet';
import { View } from 'react-native';
import { RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { CommonLoadingEmptyView, FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { getBindings } from '@/core/api/user';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

/** The linked services, by the server's number. */
const ways: Partial<Record<number, { name: TextKey; icon: typeof Apple }>> = {
  3: { name: 'pay_way_alipay', icon: WalletIcon },
  4: { name: 'apple_id', icon: Apple },
  5: { name: 'douyin', icon: Music },
  6: { name: 'steam', icon: Gamepad },
};

/** The user's linked accounts of other companies. */
export default function ThirdPartyBinding() {
  const colours = useColours();
  const t = useTexts();
  const { data, failure } = useApiQuery(getBindings, undefined, { empty: [] });
  if (failure) return <FailedView failure={failure} />;
  if (!data) return <PageLoading />;
  if (!data.length) return <CommonLoadingEmptyView />;
  return (
    <SettingsPage>
      <RowGroup>
        {data.map(({ BindWay, IsBind }) => {
          const { name, icon: Icon = LinkIcon } = ways[BindWay] ?? {};
          return (
            <View
              key={BindWay}
              style={{
                minHeight: 56,
                paddingHorizontal: space.l,
                gap: space.m,
                flexDirection: 'row',
                alignItems: 'center',
              }}
            >
              <Icon size={22} color={colours.ThemeColor} />
              <AppText size={15} style={{ flex: 1 }}>
                {name && t(name)}
              </AppText>
              <AppText tone={IsBind ? 'theme' : 'light'}>{t(IsBind ? 'account_linked' : 'unbind')}</AppText>
            </View>
          );
        })}
      </RowGroup>
    </SettingsPage>
  );
}
