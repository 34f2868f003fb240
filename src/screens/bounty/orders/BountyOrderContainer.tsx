import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { getSteamProfile, type TradePartnerSteamProfile } from '@/core/api/tradeOffers';
import { moneyText } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { timed, usePagedList } from '@/core/net/pagedList';
import { RMB } from '@/core/settings';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { MakeSureDialog } from '@/trade/orders/MakeSureDialog';
import { findBountyOrders } from '../api';
import { BountyCard, Fact } from '../BountyCard';
import { BountyList } from '../lists';
import { BountyRole, type BountyOrder } from '../records';
import { isCovered, stepOf, tagOf } from '../states';
import { StepLine } from '../StepLine';
import { BountyTabs } from './BountyTabs';

const titles: readonly TextKey[] = ['cloud_replace_wait_replace', 'furnace_publicly', 'os_completed'];

interface BountyOrderItemViewProps {
  item: BountyOrder;
  makeSure: (item: BountyOrder) => void;
  isBusy: boolean;
}

function BountyOrderItemView({ item, makeSure, isBusy }: BountyOrderItemViewProps) {
  const page = usePage();
  const t = useTexts();
  const { ID, SteamId, State, ReplaceFailReason } = item;
  const [tag, colour] = tagOf(State);
  const money = (amount: number) => `${RMB} ${moneyText(amount)}`;
  return (
    <BountyCard
      item={item}
      fee={item.AllMatRefPrice}
      chance={item.SynthesisRate}
      isCovered={isCovered(item)}
      onPress={() => page.navigate('/BountryFurnaceInfnDetailView', { SJId: ID, steamId: SteamId })}
      style={item.IsCalculate && String(item.FurnaceState) === '100' ? { opacity: 0.5 } : undefined}
      foot={
        <StepLine
          step={stepOf(BountyRole.worker, State, ReplaceFailReason)}
          timeLeft={item.LeftTime}
          since={item.answeredAt}
          onPress={() => makeSure(item)}
          isBusy={isBusy}
        />
      }
    >
      <View style={styles.top}>
        <View style={{ flexShrink: 1 }}>
          <AppText size="tiny" tone="light" numberOfLines={1}>
            {t('bounty_fee')}
          </AppText>
          <Price amount={item.AllMatRefPrice} size={16} />
        </View>
        <AppText size="small" bold colour={colour} numberOfLines={1}>
          {t(tag)}
        </AppText>
      </View>
      <View style={styles.facts}>
        <Fact label={t('bounty_reward_label')} value={money(item.RewardMoney)} />
        <Fact label={t('bounty_deposit_label')} value={money(item.Deposit)} />
        <Fact label={t('bounty_item_label')} value={t(item.IsRetrieve ? 'bounty_retrieved' : 'bounty_not_retrieved')} />
      </View>
    </BountyCard>
  );
}

interface BountyOrderViewProps {
  type: number;
  searchText: string;
}

function BountyOrderView({ type, searchText }: BountyOrderViewProps) {
  const list = usePagedList(
    findBountyOrders,
    { SearchValue: searchText, SJOrderRecordType: type, GameId: CS2 },
    { idOf: ({ ID }) => ID, enrich: timed },
  );
  const [employer, setEmployer] = useState<{ steamId: string; profile: TradePartnerSteamProfile }>();
  // The worker checks the employer's profile before confirming the offer on Steam.
  const look = useRowAction(async (_id, { EmploySteamId: steamId }: BountyOrder) => {
    const profile = await ToastUtil.showLoading(callApi(getSteamProfile, { steamId }));
    setEmployer({ steamId, profile });
  });
  const renderRow = (item: BountyOrder) => (
    <BountyOrderItemView item={item} makeSure={(row) => void look.run(row.ID, row)} isBusy={look.isBusy(item.ID)} />
  );
  return (
    <>
      <BountyList list={list} renderRow={renderRow} searchText={searchText} empty="bounty_none_here" />
      {employer && (
        <MakeSureDialog
          profile={employer.profile}
          of={{ steamId: employer.steamId }}
          sureClick={() => setEmployer(undefined)}
        />
      )}
    </>
  );
}

/** The bounties that the user has taken. */
export const BountyOrderContainer = () => (
  <BountyTabs
    titles={titles}
    canSwipe
    renderList={(type, searchText) => <BountyOrderView type={type} searchText={searchText} />}
  />
);

const styles = StyleSheet.create({
  top: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: space.xs },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s, rowGap: 4 },
});
