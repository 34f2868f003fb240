import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import Clock from 'lucide-react-native/icons/clock';
import { AppText } from '@/components/text/AppText';
import type { OrderClaim, OrderRecord } from '@/core/api/orders';
import { money, sum, toMoney } from '@/core/helpers/money';
import { handleImageUrl } from '@/core/helpers/pictures';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { ClaimDialog } from '@/trade/orders/ClaimDialog';
import { ClaimSteps } from '@/trade/orders/ClaimSteps';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { isIncomplete } from '@/trade/orders/stateLine';
import { type OrderView } from '@/trade/orders/viewOrder';
import { StateFrame } from '@/trade/orders/StateFrame';
import { StateLineText } from '@/trade/orders/StateLineText';
import { FactLink } from './facts';

const Centred = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5 }}>{children}</View>
);

/** What the order is waiting for, at the top of the page. */
export function StateCard({
  view,
  left,
  isSending,
}: {
  view: Pick<OrderView, 'line' | 'protectionExpiry' | 'payoutQueued' | 'pendingTip'>;
  left: number;
  /** The offer is on its way to Steam. */
  isSending?: boolean;
}) {
  const colours = useColours();
  const t = useTexts();
  const { line, protectionExpiry, payoutQueued, pendingTip } = view;
  const hasLine = (!!line.stateText || !!line.countdownText || !!line.countdownSeconds) && !isIncomplete(line, left);
  if (!hasLine && !isSending) return null;
  return (
    <StateFrame
      isSending={isSending}
      line={<StateLineText line={line} left={left} size="large" align="center" style={{ lineHeight: 24 }} />}
      protectedUntil={protectionExpiry}
    >
      {payoutQueued && (
        <Centred>
          <Clock size={14} color={colours.SubTitleColor} />
          <AppText size="small" tone="sub" style={{ flexShrink: 1 }}>
            {t('order_line_up_waite_pay')}
          </AppText>
        </Centred>
      )}
      {pendingTip && (
        <View style={{ padding: space.m, borderWidth: 1, borderRadius: corner.m, borderColor: colours.borderColor }}>
          <AppText size="small" tone="sub" align="center" style={{ lineHeight: 18 }}>
            {t('ob_order_pending_tip')}
          </AppText>
        </View>
      )}
    </StateFrame>
  );
}

/** The server's numbers at which the steps of a claim begin. */
const steps = [0, 100, 900];
const SETTLED = 900;

/** How far the platform is with compensating the buyer. */
export function ClaimCard({ claim }: { claim: OrderClaim }) {
  const t = useTexts();
  const [isExplained, setExplained] = useState(false);
  const isSettled = claim.Status >= SETTLED;
  return (
    <>
      <OrderDetailView
        itemList={[
          { name: `${t('goods_protection')}${t('colon')}`, value: 'duv' },
          {
            name: `${t('claim_amount')}${t('colon')}`,
            value: isSettled ? money(claim.CompensationMoney) : '--',
            ...(isSettled && { allClickType: FactLink.claim }),
          },
        ]}
        allClick={() => setExplained(true)}
        header={
          <ClaimSteps reached={steps.filter((from) => claim.Status >= from).length} lines={claim.Status > 1 ? 2 : 0} />
        }
      />
      {isExplained && (
        <ClaimDialog
          content={claim.ReMark}
          imageList={claim.UpImg ? [handleImageUrl(claim.UpImg)!] : []}
          closeClick={() => setExplained(false)}
        />
      )}
    </>
  );
}

/** What the buyer of a running lease pays: the price of the lease, and the fee. */
export function TransferTotal({ order: { TotalMoney, BuyerFee } }: { order: OrderRecord }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ padding: space.m, gap: 4, borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor }}>
      <AppText size={13} bold style={tabularNums}>
        {`${t('total_merchandise')} ${RMB} ${toMoney(sum(TotalMoney, BuyerFee))}`}
      </AppText>
      {(
        [
          ['transfer_fee', TotalMoney],
          ['extra_fee', BuyerFee],
        ] as const
      ).map(([name, amount]) => (
        <AppText key={name} size="small" tone="sub" style={tabularNums}>
          {`${t(name)} ${RMB}${toMoney(amount)}`}
        </AppText>
      ))}
    </View>
  );
}
