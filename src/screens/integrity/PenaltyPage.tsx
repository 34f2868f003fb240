import { useEffect, type ReactNode } from 'react';
import { View } from 'react-native';
import Info from 'lucide-react-native/icons/info';
import { FormPage } from '@/components/forms/FormPage';
import { RowGroup } from '@/components/forms/SettingRows';
import { BottomBar } from '@/components/layout/BottomBar';
import { FactRow } from '@/components/layout/FactRow';
import { useBack } from '@/components/layout/useBack';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { Outcome } from '@/components/states/Outcome';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { penaltyManager } from '@/core/account/penalty';
import { owesPenalty } from '@/core/api/integrity';
import { emit } from '@/core/events';
import { withTimeout } from '@/core/helpers/withTimeout';
import { money, moneyText } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useIsSignedIn } from '@/core/login/session';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { CashDeskType } from '@/trade/payment/payable';
import { PayButton } from '@/trade/payment/PayButton';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { getPenalty, type Penalty } from './api';

/**
 * Blocks the app until a penalty is paid or the login has expired. If the amount can't be loaded, the user can leave, since paying isn't
 * possible then.
 */
export default function PenaltyPage() {
  const t = useTexts();
  const page = usePage();
  // Reloads while a payment may still arrive. Only the server's response unlocks the app.
  const owes = useApiQuery(owesPenalty, undefined, { fresh: true, quiet: true, empty: false }).data !== false;
  const { data, failure } = useApiQuery(getPenalty, undefined, { fresh: true, when: owes });
  const isPaid = !owes || !!failure?.isGone;

  const isHeld = useIsSignedIn() && !isPaid && !!data;
  useBack(isHeld ? undefined : page.close);
  useEffect(() => {
    if (!isPaid) return undefined;
    penaltyManager.hidePenalty();
    // Emitted on each way of leaving the page, so that the app continues with what the penalty has delayed.
    return () => emit('PenaltyPagePaySuccessBackNoti');
  }, [isPaid]);

  const pay = useAction(async () => {
    // The penalty may have been paid since. Without a response, the cash desk opens anyway, so that the user can pay.
    const stillOwes = await withTimeout(callApi(owesPenalty, undefined, { quiet: true }));
    if (stillOwes !== undefined && !stillOwes) return reload();
    return getGotoCashDesk(page, { type: CashDeskType.penalty, money: data?.NeedPayMoney });
  });

  if (isPaid) return <Outcome isGood title={t('penalty_paid')} />;
  if (failure) return <FailedView failure={failure} />;
  if (!data) return <LoadingView />;
  return (
    <FormPage
      bottom={
        <BottomBar>
          <PayButton
            purpose={{ type: CashDeskType.penalty }}
            title={`${t('repay')} ${money(data.NeedPayMoney)}`}
            isBusy={pay.isBusy}
            onPress={() => void pay.run()}
          />
        </BottomBar>
      }
    >
      <Notice>{t('after_activating_DudirEdir')}</Notice>
      <View style={{ paddingVertical: space.m, gap: space.s, alignItems: 'center' }}>
        <AppText tone="sub">
          {t('platform_verified')}
          {t('colon')}
        </AppText>
        <Price amount={data.NeedPayMoney} size={34} tone="main" />
      </View>
      <Parts penalty={data} />
      <AppText size="small" tone="light" style={{ paddingHorizontal: space.l, lineHeight: 19 }}>
        {`${t('penalty_rule')}\n${t('penalty_formula')}`}
      </AppText>
    </FormPage>
  );
}

function Notice({ children }: { children: ReactNode }) {
  const colours = useColours();
  return (
    <View
      style={{
        padding: space.m,
        gap: space.s,
        flexDirection: 'row',
        borderRadius: corner.m,
        backgroundColor: colours.RemarkBgColor,
      }}
    >
      <Info size={16} color={colours.RemarkColor} />
      <AppText size={13} colour={colours.RemarkColor} style={{ flex: 1, lineHeight: 18 }}>
        {children}
      </AppText>
    </View>
  );
}

function Parts({ penalty }: { penalty: Penalty }) {
  const t = useTexts();
  const { SteamRevokeInfos, IntegrityOweMoney, IntegrityOweMoney2, DeductibleDeadlineTime } = penalty;
  return (
    <>
      {/* Some servers omit a 0. */}
      {(SteamRevokeInfos ?? []).map(
        ({ SteamId, SellOrderCount = 0, SellOrderAmount = 0, SellOrderAmount2 = 0, AnXinBuyDiff = 0 }, index) => (
          <RowGroup key={SteamId} title={index === 0 ? t('penalty_amount_upon_withdrawal') : undefined}>
            <FactRow title="Steam ID" value={SteamId} />
            <FactRow title={t('number_of_sale_orders_withdrawn')} value={`${SellOrderCount}${t('daliy_order_unit')}`} />
            <FactRow title={t('withdrawnSaleOrdersTotalAmount')} value={money(SellOrderAmount)} />
            <FactRow title={t('withdrawnSaleOrdersPenalty1')} value={money(SellOrderAmount2)} />
            <FactRow title={t('penalty_amount_upon_withdrawal_for_buyer')} value={money(AnXinBuyDiff)} />
          </RowGroup>
        ),
      )}
      <RowGroup
        title={t('pending_penalty_amount')}
        tip={t('cxt_prepayment_tip', { data: DeductibleDeadlineTime, money: moneyText(IntegrityOweMoney2) })}
      >
        <FactRow title={t('dudirEdirOutstandingBalance')} value={money(IntegrityOweMoney)} />
        <FactRow title={t('dudirEdirOutstandingPenalty')} value={money(IntegrityOweMoney2)} />
      </RowGroup>
    </>
  );
}
