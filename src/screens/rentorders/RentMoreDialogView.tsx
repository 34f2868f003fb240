import { useState } from 'react';
import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { getRentOrder } from '@/core/api/rentOrders';
import { accMul, toMoney } from '@/core/helpers/money';
import { day as aDay, formatDate, getTotalTime } from '@/core/helpers/time';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { renewalOf } from '@/trade/leases/lease';
import { LeaseFact } from './dialogs';

/** The end of a lease after it is renewed by some days. */
const endAfter = (endDay: string, days: number): string => formatDate(getTotalTime(endDay) + days * aDay);

/** Renews a lease, or offers the buy-out if it can't be renewed any more. */
export default function RentMoreDialogView() {
  const params = useParams('/RentMoreDialogView');
  const { orderId, selectDays, price } = params;
  // Another phone may renew the lease in the meantime, which can triple the price of further days.
  const lease = useApiQuery(getRentOrder, { orderId }, { quiet: true, fresh: true }).data;
  const { day, isMax3Multiple = false } = lease ? renewalOf(lease) : params;
  const endDay = lease?.RentExpire ?? params.endDay;
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const [picked, setPicked] = useState(Number(selectDays) > 0 ? String(selectDays) : '');
  const chosen = Number(picked) <= day ? picked : '';

  const daily = accMul(price, isMax3Multiple ? 3 : 1);
  const total = accMul(daily, chosen);
  const press = async () => {
    if (!day) {
      page.close();
      return params.onBuyOut();
    }
    if (!chosen) return ToastUtil.showText(t('select_renewal_of_lease_day_please'));
    const isSure =
      !isMax3Multiple ||
      (await page.ask({
        title: t('or_rerent_sure'),
        custom: (
          <AppText align="center" style={{ marginTop: 15, marginHorizontal: space.xl, lineHeight: 21 }}>
            {t('or_max_day_rerent')}
            <AppText tone="price">{t('or_3_price_pre_day_pay')}</AppText>
          </AppText>
        ),
        sure: t('renewal_of_lease'),
      }));
    if (!isSure) return;
    page.close();
    params.onRenew(total, chosen, endDay);
  };
  const pick = () => page.push('/RentMoreDayDialogView', { day, selectDays: chosen || 0, onChoose: setPicked });
  /** Shows "--" until a number of days is chosen, and nothing if the lease can't be renewed. */
  const once = (value: string) => (day ? (chosen ? value : '--') : '');
  return (
    <Sheet
      title={t('renewal_of_lease')}
      onClose={page.close}
      bottom={
        <Button
          title={t(day ? 'renewal_of_lease_and_pay' : 'go_buyout')}
          onPress={() => void press()}
          style={{ margin: space.l, marginTop: space.m }}
        />
      }
    >
      {isMax3Multiple && day > 0 && (
        <View style={{ padding: space.m, paddingHorizontal: space.l, backgroundColor: colours.TagBackGroundColor }}>
          <AppText size="small" tone="sub" style={{ lineHeight: 18 }}>
            {t('or_max_day_rent')}
            <AppText size="small" tone="price">
              {t('or_3_price_pre_day')}
            </AppText>
          </AppText>
        </View>
      )}
      <View style={{ paddingHorizontal: space.l, paddingTop: space.s }}>
        <LeaseFact title={t('renewal_of_lease_price')}>
          {t('sale_rmb_one_day', { price: toMoney(daily) })}
          {isMax3Multiple && (
            <AppText size={13} tone="light" style={tabularNums}>
              {` (${t('sale_rmb_one_day', { price: toMoney(price) })}×3)`}
            </AppText>
          )}
        </LeaseFact>
        <LeaseFact title={t('expiration_time')}>{endDay}</LeaseFact>
        <LeaseFact title={t('last_renewal_of_lease_day')}>{t('sale_days', { count: day })}</LeaseFact>
        <Touchable
          disabled={!day}
          onPress={pick}
          hitSlop={0}
          style={{ minHeight: 44, gap: 4, flexDirection: 'row', alignItems: 'center' }}
        >
          <AppText size={13} tone="sub" style={{ flex: 1 }}>
            {t('renewal_day')}
          </AppText>
          <AppText size={13} tone={chosen ? 'main' : 'light'} style={tabularNums}>
            {!day
              ? t('no_renewal_of_lease_day')
              : chosen
                ? t('sale_days', { count: chosen })
                : t('select_renewal_of_lease_day')}
          </AppText>
          {day > 0 && <ChevronRight size={15} color={colours.LightGrayTitleColor} />}
        </Touchable>
        <LeaseFact title={t('renewal_of_lease_time')}>{once(endAfter(endDay, Number(chosen)))}</LeaseFact>
        <LeaseFact title={t('total_amount')}>
          <AppText tone="price" bold style={tabularNums}>
            {once(`${RMB}${toMoney(total)}`)}
          </AppText>
        </LeaseFact>
      </View>
    </Sheet>
  );
}
