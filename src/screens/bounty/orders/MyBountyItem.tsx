import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { NamedPrice } from '@/components/text/NamedPrice';
import { Price } from '@/components/text/Price';
import { moneyText } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { space, useScreen } from '@/core/theme/design';
import { GradeBadge } from '@/trade/formulas/GradeBadge';
import { useIsBeingPaid } from '@/trade/payment/openPayments';
import { BountyCard, Fact, Pair } from '../BountyCard';
import { unpaidBounty } from '../rate';
import { BountyRole, BountyState, type OwnBounty } from '../records';
import { isCovered, isOpen, stepOf, type Step } from '../states';
import { StepLine } from '../StepLine';

/** The details of a bounty that no worker has taken yet. */
function OpenFacts({ item }: { item: OwnBounty }) {
  const t = useTexts();
  const isUnpaid = item.Status === BountyState.unpaid;
  return (
    <>
      <View style={styles.top}>
        <View style={{ flexShrink: 1 }}>
          <AppText size="tiny" tone="light" numberOfLines={1}>
            {t(isUnpaid ? 'bounty_fee_due' : 'bounty_fee_paid')}
          </AppText>
          <Price amount={item.MatsPrice} size={16} />
        </View>
        <AppText size="small" bold tone="price" colour={isUnpaid ? '#E85F4C' : undefined} numberOfLines={1}>
          {t(isUnpaid ? 'bounty_state_unpaid' : 'bounty_state_waiting')}
        </AppText>
      </View>
      <View style={styles.facts}>
        <Fact label={t('bounty_reward_label')} value={`${RMB} ${moneyText(item.RewardMoney)}`} />
        <Fact label={t('bounty_item_label')} value={t(item.IsRetrieve ? 'bounty_retrieved' : 'bounty_not_retrieved')} />
      </View>
    </>
  );
}

function WorkerFacts({ item }: { item: OwnBounty }) {
  const t = useTexts();
  const { isNarrow } = useScreen();
  const deposit = (
    <AppText size={11} tone="light" numberOfLines={1}>
      {`${t('bounty_deposit_label')}${RMB} ${moneyText(item.Deposite)}`}
    </AppText>
  );
  return (
    <>
      <View style={styles.worker}>
        <Avatar address={item.ReceivingUserHead} size={32} />
        <View style={{ flex: 1 }}>
          <View style={styles.name}>
            <AppText size="small" bold numberOfLines={1} style={{ flexShrink: 1 }}>
              {item.ReceivingUserName}
            </AppText>
            <GradeBadge level={item.Level} size={16} />
          </View>
          {!isNarrow && deposit}
        </View>
      </View>
      {isNarrow && deposit}
      <Pair
        texts={[
          t('bounty_money', { price: moneyText(item.RewardMoney) }),
          t(item.IsRetrieve ? 'bounty_retrieve' : 'bounty_unretrieve'),
        ]}
      />
      <NamedPrice name={t('bounty_fee_paid')} nameSize={11} nameTone="light" amount={item.MatsPrice} size={15} />
    </>
  );
}

interface MyBountyItemProps {
  item: OwnBounty;
  payClick: (item: OwnBounty) => void;
  makeSure: (item: OwnBounty) => void;
  checkFurnaceResult: (item: OwnBounty) => void;
  isBusy: boolean;
}

const confirming: Step = { text: 'pay_confirming' };

/** A bounty that the user has created. */
export function MyBountyItem({ item, payClick, makeSure, checkFurnaceResult, isBusy }: MyBountyItemProps) {
  const page = usePage();
  const { ID, SteamId, Status } = item;
  const isUnpaid = Status === BountyState.unpaid;
  const isBeingPaid = useIsBeingPaid({ orderIds: [ID], alias: unpaidBounty(item.RewardMoney) });
  const step = isUnpaid && isBeingPaid ? confirming : stepOf(BountyRole.employer, Status);
  const isClosed = isUnpaid || isCovered(item);
  return (
    <BountyCard
      item={item}
      fee={item.MatsPrice}
      chance={item.MaxOutRate}
      partner={item.ReceivingUserName}
      isCovered={isCovered(item)}
      onPress={
        isClosed ? undefined : () => page.navigate('/BountryFurnaceInfnDetailView', { SJId: ID, steamId: SteamId })
      }
      onCover={() => checkFurnaceResult(item)}
      style={{ marginHorizontal: 0, marginBottom: 0 }}
      foot={
        <StepLine
          step={step}
          timeLeft={item.RemainingTime}
          since={item.answeredAt}
          onPress={() => (step?.action === 'pay' ? payClick : makeSure)(item)}
          isBusy={isBusy}
        />
      }
    >
      {isOpen(Status) ? <OpenFacts item={item} /> : <WorkerFacts item={item} />}
    </BountyCard>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: space.xs },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.l, rowGap: 4 },
  worker: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
