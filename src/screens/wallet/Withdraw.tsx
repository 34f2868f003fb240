import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import Info from 'lucide-react-native/icons/info';
import { Button } from '@/components/buttons/Button';
import { AmountField } from '@/components/forms/AmountField';
import { FormPage } from '@/components/forms/FormPage';
import { RowGroup } from '@/components/forms/SettingRows';
import { TextField } from '@/components/forms/TextField';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { FactRow } from '@/components/layout/FactRow';
import { Figure, Figures, FundsCard } from '@/components/layout/FundsCard';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getBalance, getPurchaseFund } from '@/core/api/payments';
import { withTimeout } from '@/core/helpers/withTimeout';
import { firstFilled } from '@/core/helpers/checks';
import { accSub, compareMoney } from '@/core/helpers/money';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { needCertificate } from '@/trade/actions/checks';
import { getCashOutConfig, getFundCashOutConfig, getWithdrawalVoucher, withdraw, type WithdrawalVoucher } from './api';
import { freedBy, sumsOf, withdrawalOf, withdrawalRefusal } from './withdrawal';

export interface WithdrawParams {
  /** 0 withdraws from the balance, 1 from the purchase fund. */
  type: number;
}

/** Replaces an empty response, which means that there is no voucher. */
const noVoucher: WithdrawalVoucher = {
  ID: '',
  Quota: 0,
  UsedQuota: 0,
  ResidueQuota: 0,
  CreateTime: '',
  ExpireTime: '',
};
const existing = (voucher: WithdrawalVoucher | null | undefined) => (voucher?.ID ? voucher : undefined);

/** Withdraws money to an Alipay account. */
export default function Withdraw() {
  const { type = 0 } = useParams('/Withdraw') ?? {};
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const isFund = type !== 0;
  const balance = useApiQuery(getBalance, undefined, { fresh: true, when: !isFund });
  const fund = useApiQuery(getPurchaseFund, undefined, { fresh: true, when: isFund });
  const totals = isFund ? fund : balance;
  const config = useApiQuery(isFund ? getFundCashOutConfig : getCashOutConfig, undefined);
  // For the balance, a missing amount means 0. For the fund, it is unknown.
  const available = isFund
    ? firstFilled(fund.data?.CashOut)
    : balance.data && (firstFilled(balance.data.CashOutMoney) ?? 0);

  // The account of the last withdrawal is only filled in if the user hasn't edited the field.
  const [typedAccount, setAccount] = useState<string>();
  const lastAccount = useFirstKnown(totals.data?.TransAccount);
  const account = typedAccount ?? lastAccount ?? '';
  const [amount, setAmount] = useState('');
  useBlurWithKeyboard();

  const hasAmount = compareMoney(amount, 0) > 0;
  const vouchers = useApiQuery(
    getWithdrawalVoucher,
    { withdrawalMoney: amount },
    { fresh: true, quiet: true, empty: noVoucher, when: !isFund && hasAmount },
  );
  const voucher = existing(vouchers.data);
  // While the vouchers load, the sum isn't known. If they fail to load, it includes the full fee.
  const areSumsKnown = isFund || !!vouchers.data || !!vouchers.failure;
  const sums = config.data && hasAmount && areSumsKnown ? sumsOf(amount, config.data, voucher) : undefined;

  const submit = useAction(async () => {
    if (!config.data || !totals.data) return;
    const refusal = withdrawalRefusal({ account, amount, available, config: config.data });
    if (refusal) return ToastUtil.showText(t(refusal.says, refusal.values));
    Keyboard.dismiss();
    // If the voucher had failed to load, it is loaded again, since it still saves the fee. If that fails too, the full
    // fee applies, as the page shows.
    const hasFailed = !!vouchers.failure;
    const ask = () => callApi(getWithdrawalVoucher, { withdrawalMoney: amount }, { quiet: hasFailed });
    const used = isFund || vouchers.data ? voucher : existing(await (hasFailed ? withTimeout(ask()) : ask()));
    await needCertificate(page, 1);
    // If the user has left the page by now, nothing is withdrawn.
    if (!page.isInFront()) return;
    await callApi(withdraw, withdrawalOf(isFund, { account, amount }, used), {
      ifUnanswered: () => page.replace('/WithdrawRecords', { type }),
      doneText: t('wallet_withdraw_success_tip'),
    });
    setAmount('');
    page.push('/WithdrawState', { message: config.data.ApplySuccessTips });
  });

  useHeader({
    title: t(isFund ? 'wallet_ask_withdraw' : 'wallet_withdraw'),
    right: <HeaderLink title={t('wallet_withdraw_records')} onPress={() => page.push('/WithdrawRecords', { type })} />,
  });

  return (
    <FormPage>
      <FundsCard queries={[totals, config]}>
        <Figures>
          <Figure title={t('wallet_withdraw_amount')} amount={available} />
          {!isFund && (
            <Figure
              title={t('non_wallet_withdraw_amount')}
              amount={balance.data && accSub(balance.data.Remaining, balance.data.CashOutMoney)}
              icon={<Info size={13} color={CommonWhite} />}
              onPress={() =>
                void page.tell({
                  title: t('non_wallet_withdraw_amount_tips'),
                  message: `1. ${t('non_wallet_withdraw_amount_message')}\n2. ${t('non_wallet_withdraw_amount_messagetwo')}`,
                  textAlign: 'left',
                })
              }
            />
          )}
        </Figures>
      </FundsCard>
      <RowGroup>
        <FactRow title={t('wallet_withdraw_account')} value={t('pay_way_alipay')} />
        <View style={{ paddingHorizontal: space.l, paddingVertical: space.s }}>
          <AppText tone="light">{t('wallet_withdraw_alipay_account')}</AppText>
          <TextField
            kind="plain"
            size="large"
            value={account}
            onChangeText={setAccount}
            label={t('wallet_withdraw_alipay_account')}
            placeholder={t('wallet_withdraw_account_placeholder')}
            autoCapitalize="none"
            autoCorrect={false}
          />
        </View>
      </RowGroup>
      <AmountField
        title={t('wallet_withdraw_money')}
        placeholder={t('wallet_withdraw_money_placeholder')}
        value={amount}
        onChangeText={setAmount}
        all={
          available === undefined
            ? undefined
            : { title: t('wallet_withdraw_all'), onPress: () => setAmount(String(available)) }
        }
      />
      {/* Always rendered, so that nothing moves while the user types. */}
      <View style={{ borderRadius: corner.l, overflow: 'hidden', backgroundColor: colours.ItemBackGroundColor }}>
        {!isFund && (
          <FactRow
            title={t('wallet_withdraw_coupon')}
            value={voucher && hasAmount ? t('wallet_withdraw_coupon_tip', { price: freedBy(amount, voucher) }) : '--'}
          />
        )}
        <FactRow title={t('wallet_withdraw_fee')} value={sums ? `${sums.fee}${t('price_unit')}` : '--'} />
        <FactRow title={t('wallet_withdraw_real_money')} value={sums ? `${sums.arrives}${t('price_unit')}` : '--'} />
      </View>
      <Button
        title={t('wallet_withdraw_sure')}
        isBusy={submit.isBusy}
        isDisabled={!config.data || !totals.data}
        onPress={() => void submit.run()}
      />
      {!!config.data?.ApplyPageTips && <ServerHtml html={config.data.ApplyPageTips} />}
    </FormPage>
  );
}
