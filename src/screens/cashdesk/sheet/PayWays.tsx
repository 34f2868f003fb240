import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DelayNotice } from '@/components/states/Delay';
import { FailedView } from '@/components/states/placeholders';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Tick } from '@/components/forms/TickRow';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { sameId } from '@/core/helpers/sameId';
import { PayType } from '@/core/api/payments';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useDelay } from '@/core/net/delays';
import { tryAgain } from '@/core/net/queries';
import { payWayNames } from '@/trade/payment/payWays';
import { Instalments } from './Instalments';
import type { CashDeskSheet } from './useCashDesk';
import { WayIcon } from './WayIcon';

const ROW = 60;
const OPERATION = 44;
/** Once the ways to pay have been visible for this long, the user may be about to tap one, and the list keeps its height. Milliseconds. */
const AIM = 400;

/** The balance, and whether it is enough. */
function BalanceLine({ balance: { total, pending, isLoading, isShort, awaitsMoney } }: Pick<CashDeskSheet, 'balance'>) {
  const t = useTexts();
  if (isLoading) return <Bone width={96} height={10} style={styles.balanceBone} />;
  return (
    <>
      <AppText size="small" tone="light" style={tabularNums}>
        {t('pay_way_yue')}
        {t('colon')}
        {toMoney(total)}
        {t('price_unit')}
        {isShort && (
          <AppText size="small" tone="price">
            {t(awaitsMoney ? 'balance_awaits_money' : 'syt_balance_insufficient')}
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

/** The fee discount of the best number of instalments. */
function BestPeriod({ best }: { best: NonNullable<CashDeskSheet['best']> }) {
  const colours = useColours();
  const t = useTexts();
  const words =
    best.InterestDiscount === 0
      ? t('pay_way_huabei_num_free', { num: best.FQNum })
      : t('pay_way_huabei_num_interest_discount', { num: best.FQNum, interestDiscount: best.InterestDiscount });
  return (
    <View style={[styles.best, { backgroundColor: colours.RemarkBgColor }]}>
      <AppText size="tiny" colour={colours.RemarkColor}>
        {words}
      </AppText>
    </View>
  );
}

/** The payment app's own offers. At most one can be selected, which also selects the payment app. */
function Operations({ sheet: { operations, operationId, setOperation, way } }: { sheet: CashDeskSheet }) {
  const colours = useColours();
  if (!operations.length) return null;
  return (
    <View style={[styles.operations, { backgroundColor: colours.BackGroundColor }]}>
      {operations.map(({ ID, OperationDesc, OperationTip }) => {
        const isOn = way === PayType.alipay && sameId(ID, operationId);
        return (
          <Touchable
            key={ID}
            role="checkbox"
            aria-checked={isOn}
            hitSlop={0}
            onPress={() => setOperation(ID)}
            style={styles.operation}
          >
            <AppText size={13} tone="sub" numberOfLines={1} style={styles.shrinks}>
              {OperationDesc}
            </AppText>
            {!!OperationTip && (
              <AppText
                size="tiny"
                tone="price"
                numberOfLines={1}
                style={[styles.operationTip, { borderColor: colours.PriceColor }]}
              >
                {OperationTip}
              </AppText>
            )}
            <View style={styles.right}>
              <Tick isOn={isOn} />
            </View>
          </Touchable>
        );
      })}
    </View>
  );
}

/**
 * The list of ways to pay. While it loads, it has its largest possible height, so that the sheet doesn't jump. It keeps that height once the
 * user may be about to tap: the sheet is aligned to the bottom, so in a lower list another way would move under the finger.
 */
export function PayWays({ sheet }: { sheet: CashDeskSheet }) {
  const { awaited, offered } = sheet;
  const [kept, setKept] = useState<number>();
  const room = awaited && awaited.ways * ROW + (awaited.hasOperations ? OPERATION + space.m : 0);
  const hasWays = offered.length > 0;
  useEffect(() => {
    if (!room || !hasWays) return;
    const timer = setTimeout(() => setKept(room), AIM);
    return () => clearTimeout(timer);
  }, [room, hasWays]);
  return (
    <View style={{ minHeight: room ?? kept }}>
      <Ways sheet={sheet} />
    </View>
  );
}

function Ways({ sheet }: { sheet: CashDeskSheet }) {
  const colours = useColours();
  const t = useTexts();
  const { ways, offered, way, select, best, onlyInstalments, awaited } = sheet;
  const delay = useDelay(sheet.balance.isLoading || sheet.isLookingForVouchers);
  if (ways.isLoading || (ways.data && !offered.length && sheet.areTermsLoading)) {
    return (
      <Skeleton style={styles.skeleton}>
        {Array.from({ length: awaited?.ways ?? 0 }, (_, row) => (
          <View key={row} style={styles.boneRow}>
            <Bone width={32} height={32} style={styles.iconBone} />
            <Bone width={120} />
          </View>
        ))}
      </Skeleton>
    );
  }
  if (ways.failure) return <FailedView failure={ways.failure} />;
  return (
    <>
      {offered.map((each) => {
        const isOn = each === way;
        return (
          <View key={each}>
            <Touchable
              role="radio"
              aria-checked={isOn}
              label={t(payWayNames[each])}
              hitSlop={0}
              onPress={() => select(each)}
              style={styles.way}
            >
              <WayIcon way={each} />
              <View style={styles.wayTexts}>
                <View style={styles.wayName}>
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
        <AppText tone="light" align="center" style={styles.none}>
          {t('no_pay_way')}
        </AppText>
      )}
      {sheet.failure ? (
        <Touchable onPress={() => tryAgain()} style={styles.retry}>
          <AppText size="small" tone="light" align="center">
            {sheet.failure.message || t('part_failed')}{' '}
            <AppText size="small" colour={colours.ThemeColor}>
              {t('try_again')}
            </AppText>
          </AppText>
        </Touchable>
      ) : (
        delay && (
          <View style={styles.retry}>
            <DelayNotice delay={delay} />
          </View>
        )
      )}
    </>
  );
}

const styles = StyleSheet.create({
  balanceBone: { marginVertical: 3 },
  best: { paddingHorizontal: 6, paddingVertical: 2, borderRadius: corner.s },
  operations: {
    marginHorizontal: space.l,
    marginBottom: space.m,
    paddingHorizontal: space.m,
    borderRadius: corner.m,
  },
  operation: { minHeight: OPERATION, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  operationTip: { paddingHorizontal: 5, paddingVertical: 1, borderWidth: 0.5, borderRadius: corner.s },
  shrinks: { flexShrink: 1 },
  right: { marginLeft: 'auto' },
  skeleton: { paddingHorizontal: space.l },
  boneRow: { height: ROW, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  iconBone: { borderRadius: corner.m },
  way: {
    minHeight: ROW,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
  },
  wayTexts: { flex: 1, gap: 2 },
  wayName: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s, rowGap: 2 },
  none: { padding: space.xl },
  retry: { minHeight: 40, paddingHorizontal: space.l, alignItems: 'center', justifyContent: 'center' },
});
