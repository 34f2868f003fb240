import { View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { Touchable } from '@/components/buttons/Touchable';
import { PriceInput } from '@/components/forms/PriceInput';
import { AppText } from '@/components/text/AppText';
import { money } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { pendingRent, serviceFeeWithin } from '@/trade/leases/sums';
import { referenceText } from '@/trade/listings/listing';
import { ItemFacts } from '@/trade/listings/parts';
import { ItemLine } from '../ItemLine';
import { daysToRenew, termsOf, type RentTransferRow } from './rules';

interface TransferCellProps {
  row: RentTransferRow;
  onPrice: (price: string) => void;
  onDescription: () => void;
  /** Opens the explanation of the pending rent. */
  onPending: () => void;
}

/** A rented-out item with its lease, and a field for the price of both. */
export function TransferCell({ row, onPrice, onDescription, onPending }: TransferCellProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { Order, PreOrders, RefPrice, facts } = row;
  const [next] = PreOrders ?? [];
  const days = (count: number | undefined) => t('sale_days', { count: count ?? 0 });
  const claim = (type: string | number) => t(String(type) === '1' ? 'claim_deposit' : 'claim_market');
  const openItem = () =>
    page.push('/SKUNew', { goodsInfo: { ...facts, GoodsName: row.GoodsName, GoodsImg: row.GoodsImg }, type: 'buy' });
  return (
    <View
      style={{
        marginHorizontal: space.m,
        marginTop: space.m,
        padding: space.m,
        gap: space.m,
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <ItemLine item={row} onOpen={openItem}>
        <AppText size="small" tone="light" style={tabularNums}>
          {`${t('cankaojia')} ${referenceText(RefPrice, t)}`}
        </AppText>
      </ItemLine>
      {!!facts && Number(facts.PaintWear) > 0 && <ItemFacts listing={facts} hasGems={false} />}
      {Order && (
        <Facts
          title={t('rent_terms')}
          rows={[
            [t('lease_price'), `${money(Order.Price)}${t('of_days', { count: Order.RentDay })}`],
            [t('yajin'), money(Order.Deposits)],
            [t('transfer_days_leased'), days(Order.LeasedDay)],
            [
              t('transfer_days_to_renew'),
              `${days(daysToRenew(Order))}${t('transfer_days_renewed', { count: Order.ReletDay ?? 0 })}`,
            ],
            [t('lease_claim'), claim(Order.ClaimType), CommonF67027],
            [t('lease_fee'), money(serviceFeeWithin(termsOf(Order)))],
            [t('transfer_pending'), money(pendingRent(termsOf(Order))), undefined, onPending],
          ]}
        />
      )}
      {next && (
        <Facts
          title={t('pre_rents')}
          rows={[
            [t('pre_rent_orders'), t('pre_rent_count', { count: 1 })],
            [t('lease_price'), `${money(next.Price)}${t('sale_day')}`],
            [t('pre_rent_days'), days(next.RentDay)],
            [t('yajin'), money(next.Deposits)],
            [t('lease_claim'), claim(next.ClaimType), CommonF67027],
          ]}
        />
      )}
      <View style={{ gap: space.xs }}>
        <AppText bold>{t('transfer_price')}</AppText>
        <PriceInput
          label={t('transfer_price')}
          placeholder={t('transfer_price_hint')}
          value={row.price}
          onChangeText={onPrice}
        />
      </View>
      <Touchable
        label={row.description || t('kc_add_describe')}
        onPress={onDescription}
        style={{ minHeight: 32, gap: space.s, flexDirection: 'row', alignItems: 'center' }}
      >
        <AppText size={13} tone={row.description ? 'sub' : 'light'} numberOfLines={1} style={{ flexShrink: 1 }}>
          {row.description || t('kc_add_describe')}
        </AppText>
        <SquarePen size={14} color={colours.LightGrayTitleColor} />
      </Touchable>
    </View>
  );
}

type FactLine = [name: string, value: string, colour?: string, onExplain?: () => void];

function Facts({ title, rows }: { title: string; rows: readonly FactLine[] }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ padding: space.m, gap: 6, borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor }}>
      <AppText size={13} bold accessibilityRole="header">
        {title}
      </AppText>
      {rows.map(([name, value, colour, onExplain]) => (
        <View
          key={name}
          style={{ gap: space.m, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}
        >
          <View style={{ gap: space.xs, flexDirection: 'row', alignItems: 'center' }}>
            <AppText size="small" tone="sub">
              {name}
            </AppText>
            {onExplain && (
              <Touchable label={`${name}: ${t('explain')}`} hitSlop={12} onPress={onExplain}>
                <CircleHelp size={13} color={colours.LightGrayTitleColor} />
              </Touchable>
            )}
          </View>
          <AppText size="small" align="right" colour={colour} style={[tabularNums, { flexShrink: 1 }]}>
            {value}
          </AppText>
        </View>
      ))}
    </View>
  );
}
