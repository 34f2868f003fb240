import { View } from 'react-native';
import Handshake from 'lucide-react-native/icons/handshake';
import { Touchable } from '@/components/buttons/Touchable';
import { useGame } from '@/core/account/selectedGame';
import { hasWaitingOffer } from '@/core/api/stock';
import { useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useColours } from '@/core/theme/colours';

/** Opens the list of Steam offers that wait for the user. A dot shows that there are some. */
export function OneClickDealButton() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const gameId = useGame();
  const options = { when: isSignedIn, quiet: true, keep: true, empty: false };
  const isWaiting = !!useApiQuery(hasWaitingOffer, { gameId }, options).data && isSignedIn;
  return (
    <Touchable
      label={isWaiting ? `${t('one_click_deal')}, ${t('offers_waiting')}` : t('one_click_deal')}
      hitSlop={0}
      onPress={() => page.push('/OrderDealPrice')}
      style={{ width: 40, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <Handshake size={21} strokeWidth={1.9} color={colours.MainTitleColor} />
      {isWaiting && (
        <View
          style={{
            position: 'absolute',
            top: 9,
            right: 6,
            width: 8,
            height: 8,
            borderRadius: 4,
            backgroundColor: '#FF3636',
          }}
        />
      )}
    </Touchable>
  );
}
