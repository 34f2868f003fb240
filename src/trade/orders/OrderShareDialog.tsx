import { View } from 'react-native';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import { Touchable } from '@/components/buttons/Touchable';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { shareOrder } from '@/core/api/orders';
import { useIsMounted } from '@/core/helpers/useIsMounted';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';

/** Shares an order in the news of the user's team. Mount it only while it is open. */
export function OrderShareDialog({ orderId, onClose }: { orderId: string; onClose: () => void }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const isOpen = useIsMounted();
  const share = useAction(async () => {
    await callApi(shareOrder, { OrderID: orderId }).catch((error: unknown) => {
      onClose();
      throw error;
    });
    if (!isOpen()) return;
    onClose();
    page.push('/SPBTeamNews');
  });
  return (
    <Sheet title={t('share')} onClose={onClose}>
      <Touchable
        disabled={share.isBusy}
        accessibilityState={{ busy: share.isBusy }}
        onPress={() => void share.run()}
        style={{
          alignSelf: 'flex-start',
          minWidth: 96,
          margin: space.m,
          padding: space.s,
          gap: space.s,
          alignItems: 'center',
          opacity: share.isBusy ? 0.5 : 1,
        }}
      >
        <View
          style={{
            width: 48,
            height: 48,
            borderRadius: 24,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: colours.SubBackGroundColor,
          }}
        >
          <MessagesSquare size={24} color={colours.ThemeColor} />
        </View>
        <AppText size="small">{t('team_news')}</AppText>
      </Touchable>
    </Sheet>
  );
}
