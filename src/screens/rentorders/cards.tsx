import { Fragment, useState, type ComponentProps, type ReactNode } from 'react';
import { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Gift from 'lucide-react-native/icons/gift';
import Headset from 'lucide-react-native/icons/headset';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { Fact } from '@/components/text/Fact';
import { Price } from '@/components/text/Price';
import { LeaseRole, type RentOrderRecord } from '@/core/api/rentOrders';
import { accMul, moneyAsGiven, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { rentTotals } from '@/trade/leases/lease';
import { ClaimDialog } from '@/trade/orders/ClaimDialog';
import { ClaimSteps } from '@/trade/orders/ClaimSteps';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { StateFrame } from '@/trade/orders/StateFrame';
import { isIncomplete } from '@/trade/orders/stateLine';
import { StateLineText } from '@/trade/orders/StateLineText';
import type { bonusesOf, LeaseView } from './viewLease';

function Card({ children }: { children: ReactNode }) {
  const colours = useColours();
  return (
    <View
      style={{
        marginHorizontal: space.m,
        marginTop: space.m,
        padding: space.m,
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      {children}
    </View>
  );
}

interface StateCardProps {
  view: Pick<LeaseView, 'line' | 'tip' | 'warnings' | 'protectedUntil'>;
  left: number;
  /** The Steam offer is being sent. */
  isSending: boolean;
}

/** What the lease is waiting for, in the middle of the page's top. */
export function StateCard({ view: { line, tip, warnings, protectedUntil }, left, isSending }: StateCardProps) {
  const colours = useColours();
  const hasLine = !!line && !isIncomplete(line, left) && (!!line.stateText || !!line.countdownText);
  if (!hasLine && !tip && !protectedUntil && !isSending) return null;
  return (
    <StateFrame
      isSending={isSending}
      line={hasLine && <StateLineText line={line} left={left} size="large" align="center" style={{ lineHeight: 24 }} />}
      protectedUntil={protectedUntil}
    >
      {!!tip && (
        <View
          style={{
            padding: space.m,
            gap: space.xs,
            borderWidth: 1,
            borderRadius: corner.m,
            borderColor: colours.borderColor,
          }}
        >
          <AppText size="small" tone="sub" align="center" style={{ lineHeight: 18 }}>
            {tip}
          </AppText>
          {warnings.map((warning) => (
            <AppText key={warning} size="small" tone="price" align="center" style={{ lineHeight: 18 }}>
              {`* ${warning}`}
            </AppText>
          ))}
        </View>
      )}
    </StateFrame>
  );
}

/** The renter's bonuses for a sublet, which they get when the new renter takes the item over. */
export function BonusCard({ bonuses }: { bonuses: NonNullable<ReturnType<typeof bonusesOf>> }) {
  const colours = useColours();
  const t = useTexts();
  const { freeDays, hasVoucher, hasChance } = bonuses;
  const lines = [
    freeDays > 0 && [t('order_renter_for_you'), t('order_free_for_days', { count: freeDays })],
    hasVoucher && [t('kc_platform_subsidy'), t('one_price_voucher')],
    hasChance && [t('platform_give_out'), t('one_free_rent_time')],
  ].filter((line) => !!line);
  if (!lines.length) return null;
  return (
    <Card>
      <View style={{ marginBottom: space.s, flexDirection: 'row', alignItems: 'center', gap: 6 }}>
        <Gift size={16} color={colours.PriceColor} />
        <AppText bold>{t('rent_bonus_title')}</AppText>
      </View>
      {lines.map(([from, what]) => (
        <AppText key={what} size="small" tone="sub" style={{ lineHeight: 21 }}>
          {`· ${from} `}
          <AppText size="small" tone="price">
            {what}
          </AppText>
        </AppText>
      ))}
      <AppText size="small" tone="light" style={{ marginTop: space.xs, lineHeight: 18 }}>
        {`* ${t('rerent_faile_one_free_rent_time')}`}
      </AppText>
    </Card>
  );
}

const SETTLED = 3;

/** The progress of the owner's claim. */
export function CompensateView({ order }: { order: RentOrderRecord }) {
  const t = useTexts();
  const [isExplained, setExplained] = useState(false);
  const status = Number(order.ClaimStatus);
  const isSettled = status === SETTLED;
  const claim = order.ClaimOrder;
  const isByDeposit = claim?.ClaimType === 1;
  return (
    <>
      <OrderDetailView
        header={<ClaimSteps reached={Math.min(status, SETTLED)} lines={status > 1 ? 2 : 1} />}
        itemList={[
          { name: `${t('claim_plan')}${t('colon')}`, value: t(isByDeposit ? 'claim_by_deposit' : 'claim_usual') },
          {
            name: `${t('claim_paid')}${t('colon')}`,
            value: isSettled ? moneyAsGiven(claim?.ClaimAmount) : '--',
            ...(isSettled && { allClickType: 1 }),
          },
        ]}
        allClick={() => setExplained(true)}
      />
      {isExplained && (
        <ClaimDialog
          content={claim?.ClaimDescription}
          imageList={(claim?.ClaimDetail ?? []).flatMap(({ Attachments }) =>
            (Attachments ?? []).filter((address) => !!address).map(String),
          )}
          closeClick={() => setExplained(false)}
        />
      )}
    </>
  );
}

/** How many days the return is overdue. After three days, customer service takes over. */
export function OverTimeView({ day }: { day: number }) {
  const colours = useColours();
  const t = useTexts();
  const reached = Math.min(day, 4);
  return (
    <Card>
      <View style={{ flexDirection: 'row', paddingVertical: space.s }}>
        {[1, 2, 3, 4].map((step) => {
          const Icon = step === 4 ? Headset : step < reached ? CircleCheck : CircleAlert;
          const isReached = step <= reached;
          return (
            <View key={step} style={{ flex: 1, gap: 6, alignItems: 'center' }}>
              {step > 1 && (
                <View
                  style={{
                    position: 'absolute',
                    top: 9,
                    left: '-50%',
                    right: '50%',
                    marginHorizontal: 14,
                    height: 2,
                    backgroundColor: isReached ? colours.ThemeColor : colours.separatorColor,
                  }}
                />
              )}
              <Icon size={20} color={isReached ? colours.ThemeColor : colours.SubLightGrayTitleColor} />
              <AppText size="small" tone={step === reached ? 'theme' : 'main'} align="center" numberOfLines={2}>
                {step === 4 ? t('furnace_server_in') : t('rent_over_time_days', { day: step })}
              </AppText>
            </View>
          );
        })}
      </View>
    </Card>
  );
}

const PriceLine = (props: ComponentProps<typeof Fact>) => (
  <Fact size={13} tone="light" {...props} style={{ minHeight: 30 }} />
);

const BAR = 110;

/** The price of the whole lease with its parts, and how many days have passed. */
export function RentBreakdown({ order, role, passed }: { order: RentOrderRecord; role: number; passed: number }) {
  const colours = useColours();
  const t = useTexts();
  const [isOpen, setOpen] = useState(false);
  const isRenter = Number(role) === LeaseRole.renter;
  const { total, tripleDays, renewedDays, days, price } = rentTotals(order, isRenter);
  const hasRenewed = (order.ReletDay ?? 0) > 0;
  const free = isRenter && order.IsRentFree;
  const waived = hasRenewed || tripleDays ? t('rent_waived_days', { count: order.RentFreeDay ?? 0 }) : t('rent_waived');
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  const share = order.RentDay > 0 ? Math.min(1, passed / order.RentDay) : 0;
  return (
    <Card>
      <Touchable
        label={t('or_rent_price_all')}
        accessibilityState={{ expanded: isOpen }}
        onPress={() => setOpen(!isOpen)}
        style={{ minHeight: 34, gap: space.s, flexDirection: 'row', alignItems: 'center' }}
      >
        <AppText size={13} tone="sub" style={{ flex: 1 }}>
          {t('or_rent_price_all')}
        </AppText>
        <Price amount={total} size="large" tone="main" />
        <Arrow size={16} color={colours.LightGrayTitleColor} />
      </Touchable>
      <View
        style={{
          marginTop: space.xs,
          paddingHorizontal: space.m,
          paddingVertical: space.xs,
          borderRadius: corner.m,
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        {isOpen && (
          <Fragment>
            {tripleDays > 0 && (
              <>
                <PriceLine title={t('or_3_price_price')} tone="price">
                  {t('sale_rmb_one_day', { price: toMoney(accMul(order.Price, 3)) })}
                </PriceLine>
                <PriceLine title={t('or_3_price_day')} tone="price">
                  {t('sale_days', { count: tripleDays })}
                </PriceLine>
                <View style={{ height: 1, marginVertical: space.xs, backgroundColor: colours.separatorColor }} />
              </>
            )}
            <PriceLine title={t('or_rent_price_')}>
              {t('sale_rmb_one_day', { price: toMoney(price) })}
              {free && (
                <AppText size={13} tone="price">
                  {` ${waived}`}
                </AppText>
              )}
            </PriceLine>
            <PriceLine title={t('lease_time')}>{t('sale_days', { count: days })}</PriceLine>
            {renewedDays > 0 && (
              <PriceLine title={t('or_rent_rent_all_day')}>{t('sale_days', { count: renewedDays })}</PriceLine>
            )}
          </Fragment>
        )}
        <View style={{ minHeight: 30, gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
          <AppText size={13} tone="light" style={{ flex: 1 }}>
            {t('or_rent_price_progress')}
          </AppText>
          <View
            style={{
              width: BAR,
              height: 4,
              borderRadius: 2,
              overflow: 'hidden',
              backgroundColor: 'rgba(246, 112, 39, 0.2)',
            }}
          >
            <View style={{ width: BAR * share, height: 4, backgroundColor: colours.PriceColor }} />
          </View>
          <AppText size={13} tone="price" style={tabularNums}>
            {passed}
            <AppText size={13} tone="light" style={tabularNums}>
              {`/${order.RentDay}`}
            </AppText>
          </AppText>
        </View>
      </View>
    </Card>
  );
}
