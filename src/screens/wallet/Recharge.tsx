import { useRef, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { PriceInput } from '@/components/forms/PriceInput';
import { ServerHtml } from '@/components/text/ServerHtml';
import { Touchable } from '@/components/buttons/Touchable';
import { useSeenAmount } from '@/components/forms/useSeenAmount';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space, useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { CashDeskType } from '@/trade/payment/payable';
import type { Refusal } from '@/trade/payment/limits';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import { getFundLimits, getPurchaseFund } from '@/core/api/payments';
import { getBalanceLimits } from './api';
import { leaveAmount, presets, rechargeRefusal, suggested } from './rechargeAmount';

const cell = {
  width: '31.5%',
  height: 58,
  borderRadius: corner.m,
  borderWidth: 1,
  alignItems: 'center',
  justifyContent: 'center',
} as const;

/** The index of the cell with the text field. */
const CUSTOM = presets.length;

/** Recharges the balance or the purchase fund through the cash desk. */
export default function Recharge() {
  const { type = 0, userCustomMoney, payment } = useParams('/Recharge') ?? {};
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const page = usePage();
  const isFund = type !== 0;
  const limits = useApiQuery(isFund ? getFundLimits : getBalanceLimits, undefined).data;
  const tip = isFund ? limits?.QGInchargeTips : limits?.MoneyInchargeTips;
  const [chosen, setChosen] = useState<number>(userCustomMoney ? CUSTOM : 0);
  const [typed, setCustom] = useState<string>();
  const custom = typed ?? suggested(userCustomMoney ?? '', limits);
  const isLeaving = useRef(false);
  useBlurWithKeyboard();

  const amount = chosen === CUSTOM ? custom : presets[chosen]!;
  const seen = useSeenAmount(amount);
  const say = ({ says, values }: Refusal) => ToastUtil.showText(t(says, values));

  const leaveField = () => {
    if (isLeaving.current) return;
    const { amount: kept, refusals } = leaveAmount(custom, limits);
    setCustom(kept);
    refusals.forEach(say);
  };

  const recharge = useAction(async () => {
    if (seen.hasChanged()) return;
    const fund = isFund ? await callApi(getPurchaseFund) : undefined;
    const refusal = rechargeRefusal(amount, limits, fund?.Remaining);
    if (refusal) return say(refusal);
    await getGotoCashDesk(page, { type: isFund ? CashDeskType.fund : CashDeskType.recharge, money: toMoney(amount) });
  });
  usePaymentEnd(({ end, isNext }) => {
    // If the money arrives late, a toast says so. A payment that needs the money continues anyway.
    if (!page.isInFront() || (isNext && !payment)) return;
    const account = isFund ? '/AskBuyAccount' : '/MyWallet';
    if (payment) Router.replace('/CashDeskView', { ...payment, awaitsMoney: end !== 'unpaid' });
    else if (Router.getRouteNameBelow() === account) page.replace(account, { refresh: true });
    else if (end !== 'unpaid') page.close();
  });

  const openRecords = () => {
    isLeaving.current = true;
    page.push('/RechargeRecords', { type });
  };
  useHeader({
    title: t(isFund ? 'ask_rechage' : 'rechage'),
    right: (
      <View onPointerDown={() => void (isLeaving.current = true)}>
        <HeaderLink title={t('wallet_recharge_records')} onPress={openRecords} />
      </View>
    ),
  });

  return (
    <FormPage contentContainerStyle={{ paddingHorizontal: space.l, paddingTop: space.l, gap: space.l }}>
      <AppText size="large" bold>
        {t('wallet_rechrge_amount')}
        {isFund && (
          <AppText size="small" tone="price">
            {t('ask_rechage_tips')}
          </AppText>
        )}
      </AppText>
      <View
        accessibilityRole="radiogroup"
        style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: space.m }}
      >
        {presets.map((preset, index) => {
          const isChosen = chosen === index;
          const tone = isChosen ? 'theme' : 'main';
          return (
            <Touchable
              key={preset}
              role="radio"
              aria-checked={isChosen}
              label={`${RMB}${preset}`}
              hitSlop={0}
              onPress={() => {
                Keyboard.dismiss();
                setChosen(index);
              }}
              style={[
                cell,
                {
                  borderColor: isChosen ? colours.ThemeColor : colours.ItemBackGroundColor,
                  backgroundColor: isChosen ? colours.SubBackGroundColor : colours.ItemBackGroundColor,
                },
              ]}
            >
              <AppText size={20} bold tone={tone} style={tabularNums}>
                <AppText tone={tone}>{RMB} </AppText>
                {preset}
              </AppText>
            </Touchable>
          );
        })}
        <PriceInput
          kind="plain"
          start={null}
          hidesClear
          value={custom}
          onChangeText={setCustom}
          onFocus={() => {
            isLeaving.current = false;
            setChosen(CUSTOM);
          }}
          onBlur={leaveField}
          autoFocus={!!userCustomMoney}
          placeholder={t('wallet_recharge_custom_money')}
          align="center"
          size={custom ? 20 : 13}
          style={[
            cell,
            {
              borderColor: chosen === CUSTOM ? colours.ThemeColor : colours.ItemBackGroundColor,
              backgroundColor: colours.ItemBackGroundColor,
            },
          ]}
          inputStyle={{ paddingHorizontal: space.xs, fontWeight: custom ? '600' : '400' }}
        />
      </View>
      <View onPointerDown={seen.onPointerDown}>
        <Button title={t('wallet_sure_recharge')} isBusy={recharge.isBusy} onPress={() => void recharge.run()} />
      </View>
      {!!tip && <ServerHtml html={tip} width={width - 2 * space.l} />}
    </FormPage>
  );
}
