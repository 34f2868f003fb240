import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AgreementRow } from '@/components/forms/AgreementRow';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { Stepper } from '@/components/forms/Stepper';
import { useSeenAmount } from '@/components/forms/useSeenAmount';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { CommonLoadingEmptyView, FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { getRental } from '@/core/api/accountRentals';
import { compareMoney, toMoney } from '@/core/helpers/money';
import { formatDate } from '@/core/helpers/time';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import { accountTags } from './account';
import { getRentalPrices, type RentAccountOrderInfo } from './api';
import { OrderRentAccountGoodsView } from './OrderRentAccountGoodsView';
import { needAvailable } from './renting';
import { freeHoursFor, hoursIn, isOfferedAt, packagesOf, rentFor, totalFor, type RentAccountPackage } from './sums';

export interface RentAccountConfirmParams {
  /** The id of the account. */
  shopId: string;
  /** The order to renew; undefined for a new rental. */
  orderId?: string;
  /** The end of the order to renew, as the user has seen it. */
  endTime?: string | null;
}

interface Choice {
  /** The type of the chosen package; undefined for the first one. */
  type?: number;
  /** The typed hours: 0 for an empty field, and maybe less than the minimum. Undefined until the user types, for the minimum. */
  typed?: number;
}

/** Chooses the rental time, for a new order or a renewal. */
export default function OrderRentAccountReRent() {
  const { shopId, orderId } = useParams('/OrderRentAccountReRent');
  const page = usePage();
  const t = useTexts();
  useHeader({ title: t(orderId ? 'renewal_of_lease' : 'sy_confirmorder') });
  const { data, failure } = useApiQuery(getRentalPrices, { KLVId: shopId }, { fresh: true });
  // Kept here, since `Order` unmounts when the prices reload, such as after a guest's login.
  const [choice, choose] = useState<Choice>({});
  usePaymentEnd(({ end, isNext }) => {
    if (end !== 'unpaid' && !isNext) page.close();
  });
  if (!data) return failure ? <FailedView failure={failure} /> : <PageLoading />;
  const packages = packagesOf(data);
  return packages.length ? (
    <Order info={data} packages={packages} choice={choice} choose={choose} />
  ) : (
    <CommonLoadingEmptyView />
  );
}

interface OrderProps {
  info: RentAccountOrderInfo;
  packages: readonly RentAccountPackage[];
  choice: Choice;
  choose: (choice: Choice) => void;
}

function Order({ info, packages, choice, choose }: OrderProps) {
  const page = usePage();
  const { shopId, orderId = '', endTime } = useParams('/OrderRentAccountReRent');
  const [seenEnd, seeEnd] = useState(endTime);
  const t = useTexts();
  // Some servers omit a deposit of 0, but the order request needs the field.
  const { MinRentHour: smallest, MaxRentHours: largest, Deposit = 0, RentDiscounts, DisCount } = info;
  const { type, typed = smallest } = choice;
  const [isAgreed, setAgreed] = useState(true);

  // The chosen package may be gone after a reload.
  const chosen = packages.find((each) => each.type === type) ?? packages[0]!;
  const hours = hoursIn(chosen, typed);
  const rent = rentFor(chosen, hours);
  const money = totalFor(rent, Deposit);
  const { from, free } = freeHoursFor(chosen.isHours ? RentDiscounts : null, hours);

  const seen = useSeenAmount(money);

  const order = useAction(async () => {
    const hour = Number(formatDate(getCurrentSecond() * 1000, 'h'));
    const obstacle: TextKey | undefined = !isAgreed
      ? 'ra_agree_first'
      : !hours
        ? 'ra_choose_hours'
        : !isOfferedAt(chosen.type, hour)
          ? 'ra_package_closed'
          : undefined;
    // The tap on the button may have blurred the hours field, which raises the hours to the minimum.
    const isRaised = seen.hasChanged();
    if (obstacle) return ToastUtil.showText(t(obstacle));
    if (isRaised || (chosen.isHours && hours < smallest)) {
      choose({ type });
      return ToastUtil.showText(t('rent_start_with_hour', { count: smallest }));
    }
    if (orderId) {
      const { RentEndTime } = await callApi(getRental, { orderId });
      seeEnd(RentEndTime);
      // The rental was renewed meanwhile, such as on another phone.
      if (seenEnd && RentEndTime && RentEndTime !== seenEnd)
        return ToastUtil.showLongText(t('ra_renewed_already', { time: RentEndTime }));
    } else await needAvailable(shopId);
    const payment = {
      money,
      goodsNums: [shopId],
      rental: { price: chosen.value, deposit: Deposit, KLVGameId: info.KLVGameId, KlvRentType: chosen.type, hours },
    };
    return getGotoCashDesk(
      page,
      orderId
        ? { type: CashDeskType.renewAccount, orderIds: [orderId], ...payment }
        : { type: CashDeskType.rentAccount, ...payment },
    );
  });

  return (
    <FormPage
      bottom={
        <BottomBar
          above={
            <AgreementRow
              isOn={isAgreed}
              onChange={setAgreed}
              links={[
                {
                  title: t('ra_agreement'),
                  onOpen: () => page.push('/AggrementWeb', { title: t('ra_agreement_title'), id: '150' }),
                },
              ]}
            />
          }
        >
          <View style={{ flex: 1 }}>
            <View style={styles.total}>
              <AppText size="small" tone="light">
                {t('sy_totalprice')}
              </AppText>
              <Price amount={money} size={20} />
            </View>
            <AppText size="small" tone="light" numberOfLines={3} style={tabularNums}>
              {[
                compareMoney(Deposit, 0) > 0 && t('ra_with_deposit_of', { amount: toMoney(Deposit) }),
                free
                  ? t('ra_total_with_free', { from, free, count: hours + free })
                  : t('ra_total_hours', { count: hours }),
              ]
                .filter(Boolean)
                .join('\n')}
            </AppText>
          </View>
          <View onPointerDown={seen.onPointerDown}>
            <Button
              title={t(orderId ? 'ra_renew_now' : 'ra_order_now')}
              isBusy={order.isBusy}
              onPress={() => void order.run()}
            />
          </View>
        </BottomBar>
      }
    >
      <OrderRentAccountGoodsView
        isCard
        data={{ GoodsInfo: { GoodsFirstImag: info.GoodImage, GoodsValueTitle: info.Description } }}
        tags={accountTags({ minHours: smallest, offers: DisCount, deposit: Deposit }, t)}
      />
      <Card>
        <AppText bold accessibilityRole="header">
          {t('rent_thali')}
        </AppText>
        <View role="radiogroup" style={styles.packages}>
          {packages.map((each) => (
            <PackageCell
              key={each.type}
              offer={each}
              isOn={each === chosen}
              onPress={() => choose({ type: each.type })}
            />
          ))}
        </View>
        <View style={styles.row}>
          <View style={{ flex: 1 }}>
            <AppText>{t('rent_time_with_hour')}</AppText>
            {chosen.isHours && (
              <AppText size="small" tone="danger">
                {t('rent_start_with_hour', { count: smallest })}
              </AppText>
            )}
          </View>
          <Hours
            value={hours}
            onChange={(typed) => choose({ type, typed })}
            range={[smallest, largest]}
            isFixed={!chosen.isHours}
          />
        </View>
      </Card>
      <Card>
        <Sum title={t('ra_order_amount')} value={`${RMB}${toMoney(rent)}`} />
        <Sum
          title={t('yajin')}
          value={compareMoney(Deposit, 0) > 0 ? `${RMB}${toMoney(Deposit)}` : t('ra_free_deposit')}
        />
      </Card>
    </FormPage>
  );
}

function PackageCell({ offer, isOn, onPress }: { offer: RentAccountPackage; isOn: boolean; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={styles.cell}>
      <Touchable
        role="radio"
        aria-checked={isOn}
        label={`${t(offer.name)} ${RMB}${offer.value}`}
        hitSlop={0}
        onPress={onPress}
        style={[
          styles.package,
          {
            borderColor: isOn ? colours.ThemeColor : 'transparent',
            backgroundColor: isOn ? colours.SubBackGroundColor : colours.TagBackGroundColor,
          },
        ]}
      >
        <AppText size={13} tone={isOn ? 'theme' : 'main'} numberOfLines={1}>
          {t(offer.name)}
        </AppText>
        <Price amount={offer.value} size={15} tone={isOn ? 'theme' : 'price'} />
      </Touchable>
    </View>
  );
}

interface HoursProps {
  value: number;
  onChange: (value: number) => void;
  range: readonly [smallest: number, largest: number];
  /** Whether the hours are set by the package. */
  isFixed: boolean;
}

function Hours({ value, onChange, range: [smallest, largest], isFixed }: HoursProps) {
  const t = useTexts();
  return (
    <Stepper
      label={t('rent_time_with_hour')}
      editable={!isFixed}
      value={value || undefined}
      onChange={(count = 0) => onChange(count)}
      onBlur={() => onChange(Math.max(smallest, value))}
      least={smallest}
      most={largest}
    />
  );
}

function Card({ children }: { children: React.ReactNode }) {
  const colours = useColours();
  return <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>{children}</View>;
}

const Sum = ({ title, value }: { title: string; value: string }) => (
  <View style={styles.row}>
    <AppText tone="sub">{title}</AppText>
    <AppText bold style={tabularNums}>
      {value}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  total: { gap: 6, flexDirection: 'row', alignItems: 'baseline' },
  card: { padding: space.m, gap: space.m, borderRadius: corner.l },
  packages: { margin: -space.xs, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 3}%`, padding: space.xs },
  package: {
    height: 62,
    gap: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: corner.m,
  },
  row: { minHeight: 24, gap: space.m, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
