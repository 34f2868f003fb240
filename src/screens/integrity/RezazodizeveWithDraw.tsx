import { Keyboard } from 'react-native';
import { useState } from 'react';
import { AgreementRow } from '@/components/forms/AgreementRow';
import { Button } from '@/components/buttons/Button';
import { AmountField } from '@/components/forms/AmountField';
import { FormPage } from '@/components/forms/FormPage';
import { Figure, FundsCard } from '@/components/layout/FundsCard';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getTip } from '@/core/api/tips';
import { firstFilled } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useOwner } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { getSettlementTransferConfig, getTransferable, transferSettlement } from './api';
import { settlementRefusal } from './settlementAmount';

/** Transfers unsettled money to the balance, within the limit of the user's level. */
export default function RezazodizeveWithDraw() {
  const t = useTexts();
  const page = usePage();
  const transferable = useApiQuery(getTransferable, undefined, { fresh: true });
  const config = useApiQuery(getSettlementTransferConfig, undefined);
  const tip = useApiQuery(getTip, { tipType: 44 }, { quiet: true }).data?.tipContent;
  const available = transferable.data && (firstFilled(transferable.data.WithdrawalMoney) ?? 0);
  const [amount, setAmount] = useState('');
  const agreement = `${useOwner() ?? ''}-dovuvovarazode` as const;
  const hasAgreed = useStored(agreement) === true;

  const transfer = useAction(async () => {
    if (available === undefined || !config.data) return;
    const refusal = settlementRefusal(amount, available, config.data, hasAgreed);
    if (refusal) return ToastUtil.showText(t(refusal.says, refusal.values));
    Keyboard.dismiss();
    await callApi(transferSettlement, { DealType: 2, Money: amount }, { ifUnanswered: page.close });
    ToastUtil.showText(t('wallet_transfer_out_success'));
    page.close();
  });
  return (
    <FormPage>
      <FundsCard queries={[transferable, config]}>
        <Figure isLarge title={t('rezazodizeve_wallet_withdraw_amount')} amount={available} />
      </FundsCard>
      <AmountField
        title={t('rezazodizeve_wallet_withdraw_money')}
        placeholder={t('sy_pleaseinputmoney')}
        value={amount}
        onChangeText={setAmount}
        all={
          available === undefined
            ? undefined
            : { title: t('rezazodizeve_wallet_withdraw_all'), onPress: () => setAmount(String(available)) }
        }
      />
      <AgreementRow
        isOn={hasAgreed}
        onChange={(isOn) => stored.set(agreement, isOn)}
        links={[
          {
            title: t('settlement_agreement'),
            onOpen: () => page.push('/AggrementWeb', { title: t('settlement_agreement_title'), id: '125' }),
          },
        ]}
      />
      <Button
        title={t('wallet_transfer_out_money_sure')}
        isBusy={transfer.isBusy}
        isDisabled={available === undefined || !config.data}
        onPress={() => void transfer.run()}
      />
      {!!tip && <ServerHtml html={tip} />}
    </FormPage>
  );
}
