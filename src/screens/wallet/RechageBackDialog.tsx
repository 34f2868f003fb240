import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { PriceInput } from '@/components/forms/PriceInput';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { compareMoney, type Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { written } from '@/trade/payment/limits';
import { refundableOf, typeRefund } from './refundAmount';

interface RechageBackDialogProps {
  /** The refundable amounts in yuan: of the whole fund, and of this recharge. */
  allMoney: Amount;
  canBackMoney: Amount;
  isBusy: boolean;
  sureClick: (amount: string) => void;
  onClose: () => void;
}

/** Asks how much of a recharge to refund. */
export function RechageBackDialog({ allMoney, canBackMoney, isBusy, sureClick, onClose }: RechageBackDialogProps) {
  const t = useTexts();
  const [amount, setAmount] = useState('');
  const maximum = refundableOf(canBackMoney, allMoney);
  const hasNone = compareMoney(maximum, 0) === 0;

  const type = (typed: string) => {
    const next = typeRefund(typed, maximum);
    setAmount(next.amount);
    if (next.isCut) ToastUtil.showText(t('refund_max', { price: maximum }));
  };
  const confirm = () => {
    if (!amount) ToastUtil.showText(t('refund_empty'));
    else if (compareMoney(amount, 0) === 0) ToastUtil.showText(t('refund_zero'));
    else sureClick(amount);
  };
  return (
    <Dialog
      title={t('ask_back_for_def')}
      onClose={onClose}
      style={{ padding: space.xl, gap: space.m }}
      bottom={
        <View style={{ flexDirection: 'row', gap: space.m, paddingTop: space.s }}>
          <Button title={t('cancel')} isMain={false} onPress={onClose} style={{ flex: 1 }} />
          <Button
            commits
            title={t('ask_back_for_def')}
            isBusy={isBusy}
            isDisabled={hasNone}
            onPress={confirm}
            style={{ flex: 1 }}
          />
        </View>
      }
    >
      <AppText align="center" tone="sub" style={{ lineHeight: 20 }}>
        {t('back_money_apply_tip')}
      </AppText>
      {(
        [
          ['back_money_for_all', allMoney],
          ['back_money_for_this', canBackMoney],
        ] as const
      ).map(([title, money]) => (
        <AppText key={title} size="small">
          {t(title)}
          <AppText size="small" tone="price">
            {RMB}
            {written(money) ?? '--'}
          </AppText>
        </AppText>
      ))}
      <PriceInput
        value={amount}
        onChangeText={type}
        editable={!hasNone}
        placeholder={t('max_can_back_money', { money: maximum })}
      />
      {compareMoney(canBackMoney, allMoney) < 0 && (
        <AppText size="small" tone="light">
          {t('last_money_tip')}
        </AppText>
      )}
    </Dialog>
  );
}
