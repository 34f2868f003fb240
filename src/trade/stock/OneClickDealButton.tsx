import { useState } from 'react';
import { View } from 'react-native';
import Handshake from 'lucide-react-native/icons/handshake';
import { Touchable } from '@/components/buttons/Touchable';
import { hasWaitingOffer } from '@/core/api/stock';
import { useEvent, type OfferPush } from '@/core/events';
import { useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { useReturnToTab } from '@/core/navigation/useReturnToTab';
import { useColours } from '@/core/theme/colours';

/** Whether Steam offers wait for the user. Pushes tell; the server is asked when the tab comes back to the front. */
function useWaitingOffers(tab: number): boolean {
  const isIn = useIsSignedIn();
  const gameId = useStored('SELECTGAME')?.SteamGameID ?? '';
  const { data, answeredAt, refresh } = useApiQuery(
    hasWaitingOffer,
    { gameId },
    {
      when: isIn && !!gameId,
      quiet: true,
      keep: true,
      empty: false,
    },
  );
  // The latest news counts, whichever way it came.
  const [pushed, setPushed] = useState({ count: 0, at: 0 });
  const take = (push: OfferPush | void) => void (push && setPushed({ count: push.OfferCount ?? 0, at: Date.now() }));
  useEvent('BuyOfferChangeNoti', take);
  useEvent('LeaseOfferChangeNoti', take);
  useEvent('CounterOfferChangeNoti', take);
  useEvent('SellOfferChangeNoti', take);
  useEvent('RentOfferChangeNoti', take);
  useEvent('OneClickDealNoti', () => void refresh());

  useReturnToTab(tab, () => void (isIn && refresh()));
  return isIn && (pushed.at > answeredAt ? pushed.count > 0 : data === true);
}

/** Opens the Steam offers that wait for the user; a dot says that there are some. `tab`: the place of its tab in the tab bar. */
export function OneClickDealButton({ tab }: { tab: number }) {
  const colours = useColours();
  const t = useTexts();
  const isWaiting = useWaitingOffers(tab);
  return (
    <Touchable
      label={isWaiting ? `${t('one_click_deal')}, ${t('offers_waiting')}` : t('one_click_deal')}
      hitSlop={0}
      onPress={() => Router.push('/OrderDealPrice')}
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
