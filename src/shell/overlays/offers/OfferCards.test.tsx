import { act, render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet, type ViewStyle } from 'react-native';
import { Toasts } from '@/components/overlays/Toasts';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { OfferCards } from './OfferCards';

test('the card about a payment’s offers lies below what is said of the payment, also on the lowest phones', () => {
  const window = { width: 320, height: 568, scale: 2, fontScale: 1 };
  Dimensions.set({ window, screen: window });
  render(
    <>
      <OfferCards />
      <Toasts />
    </>,
  );
  act(() => {
    emit('needSendOfferNoti', { kind: 'needSellerSend', orderIds: ['1'], tradeKind: 1, payer: undefined });
    ToastUtil.showText('paid');
  });
  const placeOf = (text: string): ViewStyle => {
    let view = screen.getByText(text);
    for (;;) {
      const style = StyleSheet.flatten(view.props.style as ViewStyle);
      if (style?.bottom !== undefined) return style;
      view = view.parent!;
    }
  };
  const card = placeOf(t('sy_seller_sending_offer'));
  expect(Number(card.bottom) + Number(card.height)).toBeLessThan(Number(placeOf('paid').bottom));
});
