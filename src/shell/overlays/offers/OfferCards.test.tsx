import { act, render, screen } from '@testing-library/react-native';
import { StyleSheet, type ViewStyle } from 'react-native';
import { Toasts } from '@/components/overlays/Toasts';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { OfferCards } from './OfferCards';

test('the card about a payment’s offers lies below what is said of the payment', () => {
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
  const toast = placeOf('paid');
  expect(card.bottom).toBe(toast.bottom);
  expect(Number(card.marginBottom) + Number(card.height)).toBeLessThan(Number(toast.marginBottom));
});
