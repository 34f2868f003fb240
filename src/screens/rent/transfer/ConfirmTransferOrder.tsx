import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import type { PreRentOrder } from '@/core/api/market';
import { getTip } from '@/core/api/tips';
import { money } from '@/core/helpers/money';
import { formatDate } from '@/core/helpers/time';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { needRealName, needSteamAccount } from '@/trade/actions/checks';
import { progress, serviceFee, wholeRent } from '@/trade/leases/sums';
import { numberOf, type ListingRecord } from '@/trade/listings/listing';
import { ListingCard } from '@/trade/listings/ListingCard';
import { CashDeskType } from '@/trade/payment/payable';
import { ConfirmFrame } from '@/trade/payment/ConfirmFrame';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { useOnceOrdered } from '@/trade/payment/usePaymentEnd';
import { claimOf, costsOf } from './income';
import { Case, Foldable, FoldableSection, high, Line, Progress, Section } from './sections';
import { SureDialog } from './SureDialog';

/** Parameters of "/ConfirmTransferOrder": the listing with its details. */
export interface ConfirmTransferParams {
  goodsInfo: ListingRecord;
}

const RENT_TERMS = 103;
const TRANSFER_TERMS = 118;
const TIP = 45;

/** Buys a rented-out item together with its lease. */
export default function ConfirmTransferOrder() {
  const page = usePage();
  const { goodsInfo } = useParams('/ConfirmTransferOrder');
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const [isAgreed, setAgreed] = useState(false);
  const tip = useApiQuery(getTip, { tipType: TIP }, { quiet: true }).data?.tipContent;

  const num = numberOf(goodsInfo);
  const { ClaimType, Deposits, ClaimFeeRate, SellPrice, RentTotalAmount, RentExpire } = goodsInfo;
  const { rentAmount, extra, total } = costsOf(goodsInfo);
  const byDeposit = ClaimType === 1;
  const claim = claimOf(Deposits, ClaimFeeRate);
  const most = byDeposit
    ? t('transfer_claim_deposit', { net: `${RMB}${claim.net}`, fee: `${RMB}${claim.fee}` })
    : t('transfer_claim_market', { deposit: money(Deposits) });
  const claimName = (type: number | string | undefined) =>
    Number(type) === 1 ? t('claim_deposit') : Number(type) === 2 ? t('claim_market') : '';
  const { days, triple } = progress(goodsInfo);
  const orders = goodsInfo.PreOrders ?? [];
  useOnceOrdered(page.close);

  const order = useAction(async () => {
    if (!isAgreed) return ToastUtil.showText(`${t('please_read_and_agree')}${t('transfer_agreement_link')}`);
    if (goodsInfo.IsSeller) return ToastUtil.showText(t('sy_cannotbuyyourselfgoods'));
    await needSteamAccount(page);
    await needRealName();
    const isSure = await page.ask((answer) => (
      <SureDialog
        total={`${RMB}${total}`}
        rent={money(wholeRent(goodsInfo))}
        claim={t(byDeposit ? 'claims_by_deposit' : 'claims_ordinary')}
        most={most}
        onSure={() => answer(true)}
        onClose={() => answer(false)}
      />
    ));
    if (!isSure) return undefined;
    return getGotoCashDesk(page, {
      type: CashDeskType.takeOverLease,
      money: total,
      sellPrice: SellPrice ?? 0,
      rentAmount,
      goodsNums: [num],
    });
  });

  const explain = (title: TextKey, message: TextKey) =>
    void page.tell({ title: t(title), message: t(message), textAlign: 'left', sure: t('i_know') });

  const rentTerms = (
    <AppText
      size={13}
      colour={colours.AgreementColor}
      accessibilityRole="link"
      onPress={() => page.push('/HelpByTypeDetails', { title: t('rent_agreement_page'), contentNo: RENT_TERMS })}
    >
      {t('rent_agreement_link')}
    </AppText>
  );

  return (
    <ConfirmFrame
      header={
        <View style={{ padding: space.m, paddingBottom: space.xs }}>
          <ListingCard listing={{ ...goodsInfo, SellingPrice: SellPrice }} />
        </View>
      }
      agreement={{
        title: t('transfer_agreement_link'),
        isOn: isAgreed,
        onChange: setAgreed,
        onOpen: () =>
          page.push('/HelpByTypeDetails', { title: t('transfer_agreement_page'), contentNo: TRANSFER_TERMS }),
      }}
      price={total}
      buttons={
        <Button
          title={t('transfer_now')}
          height={40}
          isBusy={order.isBusy}
          onPress={() => void order.run()}
          style={{ minWidth: 112 }}
        />
      }
    >
      <Section title={t('transfer_costs')}>
        <Line name={t('transfer_price')}>{high(money(SellPrice))}</Line>
        <Foldable
          title={t('transfer_extra')}
          onExplain={() => explain('transfer_extra', 'transfer_extra_about')}
          value={high(`${RMB}${extra}`)}
          more={
            <>
              <Line name={t('transfer_rent_so_far')}>{money(goodsInfo.RentAmount ?? 0)}</Line>
              <Line name={t('transfer_relet_so_far')}>{money(goodsInfo.ReletAmount ?? 0)}</Line>
            </>
          }
        />
        <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
          {t('transfer_extra_about')}
        </AppText>
        <Line name={t('transfer_sum')}>{high(`${RMB}${total}`)}</Line>
      </Section>

      <Section title={t('transfer_income')} onExplain={() => explain('transfer_income', 'transfer_income_about')}>
        <Case title={t('transfer_case_1')}>
          {t('transfer_case_1_returned')}
          {high(t('transfer_income_of', { money: money(RentTotalAmount) }))}
          {t('transfer_case_1_more')}
        </Case>
        <Case title={t('transfer_case_2')}>
          {t('transfer_case_2_kept')}
          {rentTerms}
          {byDeposit ? t('transfer_case_2_deposit', { percent: claim.percent }) : t('transfer_case_2_market')}
          {high(`${t('transfer_most')}${most}`)}
          {t('full_stop')}
        </Case>
        <AppText size="small" tone="light" style={[tabularNums, { lineHeight: 18 }]}>
          {t('transfer_expiry', { time: RentExpire ? formatDate(RentExpire * 1000) : '--' })}
        </AppText>
      </Section>

      <FoldableSection
        title={t('rent_terms')}
        rows={[
          [t('lease_days'), t('sale_days', { count: goodsInfo.RentDay ?? 0 })],
          [
            t('lease_price'),
            `${money(goodsInfo.RentPrice)}${t('of_days', { count: goodsInfo.RentDay ?? 0 })}`,
            'always',
          ],
          [t('yajin'), money(Deposits)],
          [t('lease_fee'), `${RMB}${serviceFee(goodsInfo)}`],
          [t('lease_progress'), <Progress key="days" share={days} />, 'always'],
          ...(triple ? ([[t('lease_triple'), <Progress key="triple" share={triple} />]] as const) : []),
          [t('lease_end'), RentExpire ? formatDate(RentExpire * 1000) : ''],
          [t('lease_claim'), high(claimName(ClaimType))],
        ]}
      >
        <AppText size={13} tone="light" style={{ lineHeight: 19 }}>
          {t('claim_note_market')}
          {rentTerms}
        </AppText>
      </FoldableSection>

      {orders[0] && <PreRents count={orders.length} first={orders[0]} claim={high(claimName(orders[0].ClaimType))} />}
      {!!tip && <ServerHtml html={tip} width={width - 30} />}
    </ConfirmFrame>
  );
}

function PreRents({ count, first, claim }: { count: number; first: PreRentOrder; claim: ReactNode }) {
  const t = useTexts();
  return (
    <FoldableSection
      title={t('pre_rents')}
      rows={[
        [t('pre_rent_orders'), t('pre_rent_count', { count }), 'always'],
        [t('pre_rent_price'), `${money(first.RentPrice)}${t('sale_day')}`],
        [t('pre_rent_days'), t('sale_days', { count: first.RentDay }), 'always'],
        [t('yajin'), money(first.Deposits)],
        [t('lease_claim'), claim],
      ]}
    />
  );
}
