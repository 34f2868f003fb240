import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import LoaderCircle from 'lucide-react-native/icons/loader-circle';
import Send from 'lucide-react-native/icons/send';
import { useEffect, useState } from 'react';
import { Animated, Easing, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { CommonWhite, useIsDark } from '@/core/theme/colours';
import { nativeDriver } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { AddSendAnimationModal } from './AddSendAnimationModal';
import { useOfferCard } from './useOfferCard';

const place = {
  position: 'absolute',
  right: 0,
  // Below the toasts, since one of them may be about the same payment, and above the floating buttons over the tab bar.
  bottom: '15%',
  marginBottom: 14,
  height: 32,
  borderTopLeftRadius: 16,
  borderBottomLeftRadius: 16,
} as const;
/** Background colours that contrast with the screens of each theme. */
const backgrounds = { light: 'rgba(21, 22, 24, 0.5)', dark: 'rgba(92, 98, 116, 0.8)' };

/** A rotating ring around the offer icon. */
function Turning() {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 1000, easing: Easing.linear, ...nativeDriver }),
    );
    loop.start();
    return () => loop.stop();
  }, [turn]);
  return (
    <View style={{ width: 24, height: 24, alignItems: 'center', justifyContent: 'center' }}>
      <Animated.View
        style={{
          position: 'absolute',
          transform: [{ rotate: turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) }],
        }}
      >
        <LoaderCircle size={24} color={CommonWhite} strokeWidth={1.6} />
      </Animated.View>
      <Send size={10} color={CommonWhite} />
    </View>
  );
}

/** A card at the edge of the screen that shows whether a payment's Steam offers are being sent or have been sent. */
export function OfferCards() {
  const t = useTexts();
  const { card, flying, open } = useOfferCard();
  const backgroundColor = backgrounds[useIsDark() ? 'dark' : 'light'];
  const isBuyer = card?.notice.kind === 'needBuyerSend';
  return (
    <>
      {card?.state === 'sending' && (
        <Touchable
          onPress={open}
          style={[
            place,
            {
              backgroundColor,
              minWidth: isBuyer ? 120 : 140,
              paddingLeft: 6,
              paddingRight: 10,
              gap: 8,
              flexDirection: 'row',
              alignItems: 'center',
            },
          ]}
        >
          <Turning />
          <AppText size="small" colour={CommonWhite} numberOfLines={1}>
            {t(isBuyer ? 'sy_sending_offer' : 'sy_seller_sending_offer')}
          </AppText>
        </Touchable>
      )}
      {card?.state === 'sent' && (
        <Touchable
          label={t('offer_was_sent')}
          onPress={open}
          style={[place, { backgroundColor, width: 36, paddingLeft: 4, justifyContent: 'center' }]}
        >
          <CircleCheck size={24} color={CommonWhite} strokeWidth={1.8} />
        </Touchable>
      )}
      {card?.state === 'failed' && (
        <Touchable
          onPress={open}
          style={[
            place,
            { backgroundColor, paddingLeft: 6, paddingRight: 10, gap: 6, flexDirection: 'row', alignItems: 'center' },
          ]}
        >
          <CircleAlert size={20} color={CommonWhite} strokeWidth={1.8} />
          <AppText size="small" colour={CommonWhite} numberOfLines={1}>
            {t('offers_not_sent', { count: card.unsent.length })}
          </AppText>
        </Touchable>
      )}
      {!!flying && <AddSendAnimationModal goodsImg={flying} />}
    </>
  );
}
