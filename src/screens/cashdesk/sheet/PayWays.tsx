import { View } from 'react-native';
import { FailedView } from '@/components/states/placeholders';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Tick } from '@/components/forms/TickRow';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { PayType } from '@/core/api/payments';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { payWayNames } from '@/trade/payment/payWays';
import { Instalments } from './Instalments';
import type { CashDeskSheet } from './useCashDesk';
import { WayIcon } from './WayIcon';

const ROW = 60;

/** The balance, under the name of its way. */
function BalanceLine({ balance: { total, pending, isLoading, isShort } }: Pick<CashDeskSheet, 'balance'>) {
  const t = useTexts();
  if (isLoading) return <Bone width={96} height={10} style={{ marginVertical: 3 }} />;
  return (
    <>
      <AppText size="small" tone="light" style={tabularNums}>
        {t('pay_way_yue')}
        {t('colon')}
        {toMoney(total)}
        {t('price_unit')}
        {isShort && (
          <AppText size="small" tone="price">
            {t('syt_balance_insufficient')}
          </AppText>
        )}
      </AppText>
      {pending > 0 && (
        <AppText size="tiny" tone="light" style={tabularNums}>
          {t('balance_pending', { money: toMoney(pending) })}
        </AppText>
      )}
    </>
  );
}

/** What the best number of instalments saves. */
function BestPeriod({ best }: { best: NonNullable<CashDeskSheet['best']> }) {
  const colours = useColours();
  const t = useTexts();
  const words =
    best.InterestDiscount === 0
      ? t('pay_way_huabei_num_free', { num: best.FQNum })
      : t('pay_way_huabei_num_interest_discount', { num: best.FQNum, interestDiscount: best.InterestDiscount });
  return (
    <View
      style={{
        paddingHorizontal: 6,
        paddingVertical: 2,
        borderRadius: corner.s,
        backgroundColor: colours.RemarkBgColor,
      }}
    >
      <AppText size="tiny" colour={colours.RemarkColor}>
        {words}
      </AppText>
    </View>
  );
}

/** What the payment app offers besides. At most one holds, and only when it is paid there. */
function Operations({ sheet: { operations, operationId, setOperation, way } }: { sheet: CashDeskSheet }) {
  const colours = useColours();
  if (!operations.length) return null;
  return (
    <View
      style={{
        marginHorizontal: space.l,
        marginBottom: space.m,
        paddingHorizontal: space.m,
        borderRadius: corner.m,
        backgroundColor: colours.BackGroundColor,
      }}
    >
      {operations.map(({ ID, OperationDesc, OperationTip }) => {
        const isOn = way === PayType.alipay && ID === operationId;
        return (
          <Touchable
            key={ID}
            kind="plain"
            role="checkbox"
            aria-checked={isOn}
            hitSlop={0}
            onPress={() => setOperation(ID)}
            style={{ minHeight: 44, gap: space.s, flexDirection: 'row', alignItems: 'center' }}
          >
            <AppText size={13} tone="sub" numberOfLines={1} style={{ flexShrink: 1 }}>
              {OperationDesc}
            </AppText>
            {!!OperationTip && (
              <AppText
                size="tiny"
                tone="price"
                numberOfLines={1}
                style={{
                  paddingHorizontal: 5,
                  paddingVertical: 1,
                  borderWidth: 0.5,
                  borderRadius: corner.s,
                  borderColor: colours.PriceColor,
                }}
              >
                {OperationTip}
              </AppText>
            )}
            <View style={{ marginLeft: 'auto' }}>
              <Tick isOn={isOn} />
            </View>
          </Touchable>
        );
      })}
    </View>
  );
}

/** The ways to pay, one under the other. */
export function PayWays({ sheet }: { sheet: CashDeskSheet }) {
  const colours = useColours();
  const t = useTexts();
  const { ways, offered, way, select, best, onlyInstalments } = sheet;
  if (ways.isLoading || (ways.data && !offered.length && sheet.areTermsLoading)) {
    return (
      <Skeleton style={{ paddingHorizontal: space.l }}>
        {[0, 1].map((row) => (
          <View key={row} style={{ height: ROW, gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
            <Bone width={32} height={32} style={{ borderRadius: corner.m }} />
            <Bone width={120} />
          </View>
        ))}
      </Skeleton>
    );
  }
  if (ways.failure) return <FailedView failure={ways.failure} onRetry={() => void ways.refresh()} />;
  return (
    <>
      {offered.map((each) => {
        const isOn = each === way;
        return (
          <View key={each}>
            <Touchable
              kind="plain"
              role="radio"
              aria-checked={isOn}
              label={t(payWayNames[each])}
              hitSlop={0}
              onPress={() => select(each)}
              style={{
                minHeight: ROW,
                paddingHorizontal: space.l,
                paddingVertical: space.s,
                gap: space.m,
                flexDirection: 'row',
                alignItems: 'center',
              }}
            >
              <WayIcon way={each} />
              <View style={{ flex: 1, gap: 2 }}>
                <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
                  <AppText size={15}>{t(payWayNames[each])}</AppText>
                  {each === PayType.instalments && best && best.InterestDiscount < 10 && !onlyInstalments && (
                    <BestPeriod best={best} />
                  )}
                </View>
                {each === PayType.balance && <BalanceLine balance={sheet.balance} />}
              </View>
              <Tick isOn={isOn} size={20} />
            </Touchable>
            {each === PayType.instalments && isOn && <Instalments sheet={sheet} />}
            {each === PayType.alipay && <Operations sheet={sheet} />}
          </View>
        );
      })}
      {!offered.length && (
        <AppText tone="light" align="center" style={{ padding: space.xl }}>
          {t('no_pay_way')}
        </AppText>
      )}
      {sheet.hasFailed && (
        <Touchable onPress={sheet.loadAgain} style={{ minHeight: 40, alignItems: 'center', justifyContent: 'center' }}>
          <AppText size="small" tone="light">
            {t('part_failed')}{' '}
            <AppText size="small" colour={colours.ThemeColor}>
              {t('try_again')}
            </AppText>
          </AppText>
        </Touchable>
      )}
    </>
  );
}
