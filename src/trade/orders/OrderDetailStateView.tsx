import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { toMoney, type Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useAction } from '@/core/net/actions';
import { RMB } from '@/core/settings';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { useIsBeingPaid } from '@/trade/payment/openPayments';
import { inOrder, orderButtons, type OrderButton } from './buttons';

export interface OrderDetailStateViewProps {
  orderId: string;
  /** The buttons that the order's state allows, in any order. */
  buttons: readonly OrderButton[];
  /** The actions of the buttons. While one is running, all buttons are disabled. */
  actions: Partial<Record<OrderButton, () => unknown>>;
  /** An action that was started in a dialog is running. The button that has opened the dialog spins. */
  isBusy?: boolean;
  /** A hint above the bar, and an amount in it. */
  topTitle?: string;
  topPrice?: string;
  /** The label and the amount to pay. Hidden without an amount. */
  priceTitle?: string;
  price?: Amount;
  /** The part of the price that is the fee for reselling. */
  transferFee?: Amount;
  /** When the other party joined Steam. */
  addTime?: string;
  /** The buyer pays after use, which changes the title of the pay button. */
  isQGFreePay?: boolean;
}

const Hint = ({ children }: { children: ReactNode }) => (
  <AppText size="small" tone="sub" style={{ marginTop: space.s, lineHeight: 18 }}>
    {children}
  </AppText>
);

/**
 * The bar at the bottom of an order's page, with the amount to pay and the buttons. Renders nothing if there is
 * neither.
 */
export function OrderDetailStateView({
  orderId,
  buttons,
  actions,
  isBusy = false,
  topTitle,
  topPrice,
  priceTitle,
  price,
  transferFee,
  addTime,
  isQGFreePay,
}: OrderDetailStateViewProps) {
  const t = useTexts();
  const { isNarrow } = useScreen();
  const [pressed, setPressed] = useState<OrderButton>();
  const running = useAction(async (name: OrderButton) => actions[name]?.());
  const isWaiting = isBusy || running.isBusy;
  const isBeingPaid = useIsBeingPaid({ orderIds: [orderId] });
  const hasPrice = price !== undefined && price !== null && price !== '';
  const hasFee = transferFee !== undefined && transferFee !== null;
  const hasFacts = hasPrice || hasFee || !!addTime;
  if (!buttons.length && !hasFacts && !topTitle) return null;

  const inPlace = inOrder(buttons).filter((name) => !isBeingPaid || !orderButtons[name].pays);

  const press = (name: OrderButton) => {
    if (name === 'pay' && isQGFreePay) return ToastUtil.showText(t('or_payafteruse_pay_tip'));
    setPressed(name);
    void running.run(name);
  };
  return (
    <BottomBar
      above={
        <>
          {!!topTitle && (
            <Hint>
              {topTitle}
              <AppText size="small" tone="price" style={tabularNums}>
                {RMB}
                {topPrice}
              </AppText>
            </Hint>
          )}
          {buttons.includes('report') && <Hint>{t('report_reback_tip')}</Hint>}
        </>
      }
    >
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'center',
          justifyContent: 'flex-end',
          gap: space.s,
        }}
      >
        {hasFacts && (
          // On phones, a row doesn't wrap if its only growing child also shrinks.
          <View
            style={
              (isNarrow || !!addTime) && buttons.length > 2 ? { width: '100%' } : { flexGrow: 1, maxWidth: '100%' }
            }
          >
            {hasPrice && (
              <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: space.xs }}>
                {!!priceTitle && <AppText size={13}>{priceTitle}</AppText>}
                <Price amount={price} size={20} />
              </View>
            )}
            {hasFee && (
              <AppText size="tiny" tone="light" style={tabularNums}>
                {t('os_re_sale_fee', { price: toMoney(transferFee) })}
              </AppText>
            )}
            {!!addTime && (
              <AppText size="small" tone="sub" style={[tabularNums, { lineHeight: 18 }]}>
                {`${t('ob_other_join_steam_time')}${t('colon')}${addTime}`}
              </AppText>
            )}
          </View>
        )}
        {inPlace.length < buttons.length && (
          <Button title={t('pay_confirming')} height={40} isDisabled style={{ paddingHorizontal: space.m }} />
        )}
        {inPlace.map((name) => {
          const { text, isOutlined, isLabel } = orderButtons[name];
          return isLabel ? (
            <AppText key={name} size={13} tone="light">
              {t(text)}
            </AppText>
          ) : (
            <Button
              key={name}
              commits
              title={t(text)}
              height={40}
              isMain={!isOutlined}
              isBusy={isWaiting && pressed === name}
              isDisabled={isWaiting && pressed !== name}
              onPress={() => press(name)}
              titleStyle={isNarrow && { fontSize: 13 }}
              style={{ minWidth: 72, paddingHorizontal: isNarrow ? space.s : space.m }}
            />
          );
        })}
      </View>
    </BottomBar>
  );
}
