import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { Touchable } from '@/components/buttons/Touchable';
import { FadingPage } from '@/components/layout/FadingPage';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { money } from '@/core/helpers/money';
import type { Id } from '@/core/helpers/sameId';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction, useRowAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { corner } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { getSteamProfile, type TradePartnerSteamProfile } from '@/core/api/tradeOffers';
import { shortPercentage } from '@/trade/formulas/records';
import { Section } from '@/trade/formulas/Section';
import { MakeSureDialog } from '@/trade/orders/MakeSureDialog';
import { confirmBounty, getBounty, inviteWorker } from '../api';
import { BountyHead, explain, HeadFigure } from '../BountyHead';
import { BountyRole, BountyState, type BountyDetail } from '../records';
import { badgeOf, sectionsOf, type SectionName } from '../states';
import { takeBounty } from '../take/takeBounty';
import { BountyDetailFooterView } from './BountyDetailFooterView';
import { Candidates, ItemGrid, RealResults } from './items';

export interface BountyDetailParams {
  SJId: string;
  /** The user's Steam account that fits the bounty best. */
  steamId?: string;
}

const titles: Record<SectionName, TextKey> = {
  workers: 'sj_hiredthugs',
  real: 'bounty_real_result',
  materials: 'materials_detail_title',
  outcomes: 'replace_simulation_results',
};

function Summary({ bounty }: { bounty: BountyDetail }) {
  const page = usePage();
  const t = useTexts();
  const badge = badgeOf(bounty.State);
  return (
    <BountyHead number={bounty.SJNum} badge={badge && [badge[2], badge[3]]}>
      <HeadFigure title={t('sj_paid_material_fee')} value={money(bounty.AllMatRefPrice)} isMain />
      <View style={{ flexDirection: 'row' }}>
        <HeadFigure title={t('bounty_best_value')} value={money(bounty.SimulaMaxResultPrice)} />
        <HeadFigure
          title={t('bounty_reward')}
          value={money(bounty.SJPrice)}
          help={{ label: t('bounty_money_title'), onPress: () => void explain(page, 'money') }}
        />
        {bounty.SJRole !== BountyRole.employer && (
          <HeadFigure title={t('bounty_material_match')} value={`${bounty.CapCount ?? 0}/10`} />
        )}
        <HeadFigure
          title={t('bounty_item')}
          value={t(bounty.IsRetrieve ? 'bounty_retrieved' : 'bounty_not_retrieved')}
          help={{ label: t('bounty_item_title'), onPress: () => void explain(page, 'item') }}
        />
      </View>
    </BountyHead>
  );
}

/** The page of a bounty, for its employer, its worker and other users. */
export default function BountryFurnaceInfnDetailView() {
  const { SJId, steamId = '' } = useParams('/BountryFurnaceInfnDetailView');
  const page = usePage();
  const t = useTexts();
  const colours = useColours();
  const query = useApiQuery(getBounty, { SJId, GameId: CS2 });
  const bounty = query.data ?? undefined;
  const [partner, setPartner] = useState<TradePartnerSteamProfile>();

  const take = useAction(() => takeBounty(page, SJId, steamId));
  const confirm = useAction(() => callApi(confirmBounty, { sjNum: SJId }));
  const invite = useRowAction(async (HandyManId: Id) => {
    await callApi(inviteWorker, { HandyManId, SJNum: SJId });
    ToastUtil.showText(t('bounty_invitation_sent'));
  });
  // The worker checks the other user's profile before confirming the offer on Steam.
  const partnerId = bounty?.SJReplaceSteamInfo?.SteamId ?? '';
  const look = useAction(async () => {
    const profile = await callApi(getSteamProfile, { steamId: partnerId });
    setPartner(profile);
  });
  const title = t('bounty_replacement_title');
  if (!bounty)
    return (
      <FadingPage title={title} top={null} isLoading={query.isLoading}>
        {query.failure ? <FailedView failure={query.failure} /> : <PageLoading />}
      </FadingPage>
    );

  const bodies: Record<SectionName, () => ReactNode> = {
    workers: () => (
      <Candidates
        workers={bounty.SJHiredThugs ?? []}
        onInvite={(id) => void invite.run(id)}
        isBeingInvited={invite.isBusy}
      />
    ),
    real: () => <RealResults items={bounty.SJRealResult ?? []} />,
    materials: () => <ItemGrid items={bounty.SJMaterials ?? []} showsWear={bounty.State === BountyState.waiting} />,
    outcomes: () => <ItemGrid items={bounty.SJResult ?? []} />,
  };
  const marks: Partial<Record<SectionName, ReactNode>> = {
    real: <TrendingUp size={16} color={CommonE6432D} />,
    outcomes: (
      <View style={[styles.tag, { borderColor: colours.PriceColor }]}>
        <AppText size="tiny" tone="price" numberOfLines={1}>
          {`${t('trade_up_break_even_rate')}: ${shortPercentage(bounty.CapitalPreservationRate)}`}
        </AppText>
      </View>
    ),
  };
  const formula = (
    <Touchable
      label={t('see_furnace_info')}
      onPress={() => page.push('/RecipeDetails', { FormulaID: bounty.FormulaId, isShowBottom: false })}
      hitSlop={0}
      style={{ height: 44, justifyContent: 'center' }}
    >
      <AppText size="small" tone="theme" numberOfLines={1}>
        {t('see_furnace_info')}
      </AppText>
    </Touchable>
  );

  return (
    <View style={{ flex: 1 }}>
      <FadingPage title={title} top={<Summary bounty={bounty} />} onRefresh={query.refresh}>
        {sectionsOf(bounty.State, bounty.SJRole).map(([name, isOpen]) => (
          <Section
            key={`${bounty.State} ${name}`}
            title={t(titles[name])}
            mark={marks[name]}
            isOpenFirst={isOpen}
            button={name === 'materials' && formula}
          >
            {bodies[name]()}
          </Section>
        ))}
      </FadingPage>
      <BountyDetailFooterView
        bounty={bounty}
        since={query.answeredAt}
        onTake={() => void take.run()}
        onConfirm={() => void confirm.run()}
        onToken={() => void look.run()}
        isBusy={take.isBusy || confirm.isBusy || look.isBusy}
      />
      {partner && <MakeSureDialog profile={partner} of={{ steamId: partnerId }} sureClick={page.close} />}
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { height: 17, paddingHorizontal: 5, borderWidth: 0.5, borderRadius: corner.s, justifyContent: 'center' },
});
