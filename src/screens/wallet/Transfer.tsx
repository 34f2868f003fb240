import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { AmountField } from '@/components/forms/AmountField';
import { FormPage } from '@/components/forms/FormPage';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { useSeenAmount } from '@/components/forms/useSeenAmount';
import { Figure, FundsCard } from '@/components/layout/FundsCard';
import { ServerHtml } from '@/components/text/ServerHtml';
import type { Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { type QueryResult } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { transferMoney, type TransferConfig } from './api';
import { keepInLimits, transferRefusal, transferTexts, type Direction } from './transferAmount';

interface TransferProps {
  direction: Direction;
  /** The highest amount that can be transferred. */
  available: Amount;
  totals: Pick<QueryResult<unknown>, 'data' | 'failure' | 'isLoading'>;
  config: QueryResult<TransferConfig>;
  tip: string | undefined;
}

/** Transfers money between the balance and the purchase fund. */
export function Transfer({ direction, available, totals, config, tip }: TransferProps) {
  const t = useTexts();
  const page = usePage();
  const texts = transferTexts[direction];
  const [amount, setAmount] = useState('');
  const seen = useSeenAmount(amount);
  useBlurWithKeyboard();
  const limits = { min: config.data?.MinMoney, max: available };

  const leaveField = () => {
    const { amount: kept, refusals } = keepInLimits(amount, limits, texts);
    setAmount(kept);
    for (const { says, values } of refusals) ToastUtil.showText(t(says, values));
  };
  const transfer = useAction(async () => {
    if (seen.hasChanged()) return;
    const refusal = transferRefusal(amount, limits, texts);
    if (refusal) return ToastUtil.showText(t(refusal.says, refusal.values));
    Keyboard.dismiss();
    await callApi(transferMoney, { DealType: direction === 'in' ? 1 : 2, Money: amount }, { ifUnanswered: page.close });
    ToastUtil.showText(t(texts.success));
    page.close();
  });

  return (
    <FormPage>
      <FundsCard queries={[totals, config]}>
        <Figure isLarge title={t(texts.available)} amount={available} />
      </FundsCard>
      <AmountField
        title={t(texts.field)}
        placeholder={t('wallet_transfer_in_money_input_placeholder')}
        value={amount}
        onChangeText={setAmount}
        onBlur={leaveField}
      />
      <View onPointerDown={seen.onPointerDown}>
        <Button
          title={t(texts.sure)}
          isBusy={transfer.isBusy}
          isDisabled={!totals.data || !config.data}
          onPress={() => void transfer.run()}
        />
      </View>
      {!!tip && <ServerHtml html={tip} />}
    </FormPage>
  );
}
