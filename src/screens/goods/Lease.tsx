import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { accMul, removeTrailingZerosWithRegex, toMoney, type Amount } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { formatDate } from '@/core/helpers/time';
import { usePage } from '@/core/navigation/page';
import { progress, serviceFee, shareText } from '@/trade/leases/sums';
import { Card, Fact } from './parts';
import type { Goods } from './useGoods';

const AGREEMENT = 103;

function useTerms() {
  const t = useTexts();
  return {
    daily: (price: Amount) => `${RMB}${toMoney(price)}${t('sale_day')}`,
    claim: (type: Amount) => (Number(type) === 1 ? t('claim_deposit') : Number(type) === 2 ? t('claim_market') : ''),
  };
}

function Terms({
  title,
  rows,
  children,
}: {
  title: TextKey;
  rows: readonly (readonly [TextKey, string | undefined])[];
  children?: React.ReactNode;
}) {
  const t = useTexts();
  return (
    <Card title={t(title)}>
      {rows.map(
        ([name, value], at) =>
          value !== undefined && (
            <Fact key={name} name={t(name)} isFirst={!at}>
              {value}
            </Fact>
          ),
      )}
      {children}
    </Card>
  );
}

/** The terms of the current lease, which its buyer takes over. */
export function RentTerms({ goods: { listing } }: { goods: Goods }) {
  const page = usePage();
  const t = useTexts();
  const { daily, claim } = useTerms();
  const { RentDay = 0, RentPrice, Deposits, RentExpire, ClaimType, ClaimFeeRate } = listing;
  const { days, triple } = progress(listing);
  const title = t('sy_rentagreement');
  return (
    <Terms
      title="rent_terms"
      rows={[
        ['lease_days', t('sale_days', { count: RentDay })],
        ['lease_price', daily(RentPrice)],
        ['yajin', `${RMB}${toMoney(Deposits)}`],
        ['lease_fee', `${RMB}${serviceFee(listing)}`],
        ['lease_progress', shareText(days)],
        ['lease_triple', triple && shareText(triple)],
        ['lease_end', RentExpire ? formatDate(RentExpire * 1000, 'yyyy-MM-dd hh:mm:ss') : ''],
        ['lease_claim', claim(ClaimType)],
      ]}
    >
      <AppText size="small" tone="light" style={{ marginTop: space.s, lineHeight: 18 }}>
        {ClaimType === 1
          ? t('claim_note_deposit', { rate: removeTrailingZerosWithRegex(accMul(ClaimFeeRate, 100)) })
          : t('claim_note_market')}
        <AppText
          size="small"
          tone="theme"
          accessibilityRole="link"
          onPress={() => page.push('/HelpByTypeDetails', { title, contentNo: AGREEMENT })}
        >
          {t('rent_agreement_link')}
        </AppText>
      </AppText>
    </Terms>
  );
}

/** The bookings for the time after the current lease. */
export function PreRents({ goods: { listing } }: { goods: Goods }) {
  const t = useTexts();
  const { daily, claim } = useTerms();
  const orders = listing.PreOrders ?? [];
  const [first] = orders;
  if (!first) return null;
  return (
    <Terms
      title="pre_rents"
      rows={[
        ['pre_rent_orders', t('pre_rent_count', { count: orders.length })],
        ['pre_rent_price', daily(first.RentPrice)],
        ['pre_rent_days', t('sale_days', { count: first.RentDay })],
        ['yajin', `${RMB}${toMoney(first.Deposits)}`],
        ['lease_claim', claim(first.ClaimType)],
      ]}
    />
  );
}
