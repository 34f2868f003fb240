import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Newspaper from 'lucide-react-native/icons/newspaper';
import Share2 from 'lucide-react-native/icons/share-2';
import { Button } from '@/components/buttons/Button';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { FadingPage } from '@/components/layout/FadingPage';
import { gradient, linearGradient } from '@/components/layout/GradientView';
import { FailedView, RowsLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { isPositive, saveNumber } from '@/core/helpers/money';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, mainGradient, space, tabularNums, topBarHeight, useScreen } from '@/core/theme/design';
import { stop } from '@/trade/actions/checks';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { closeTeam, enterTeam, getMemberPictures, getTeam, getTeamRelation, type TeamInfo } from './api';
import { ContainerStrengthPopularityView } from './ContainerStrengthPopularityView';
import { useTeamCreation } from './CreateTeamModal';
import { TeamRateCurveView } from './TeamRateCurveView';
import { TeamVoucherExchangeModal } from './TeamVoucherExchangeModal';
import { bagFill } from './news/bags';

export interface TeamEntryParams {
  /** The team to show. Members of a team always see their own. */
  teamId: string;
  /** The id of the user who has sent the invitation. */
  inviterId?: string;
}

const [LEADER, MEMBER] = [1, 2];

function TeamIncomeInfoView({ team }: { team: TeamInfo | undefined }) {
  const t = useTexts();
  return (
    <View style={{ gap: space.m }}>
      <View style={styles.row}>
        <View style={{ flex: 1, gap: 4 }}>
          <AppText size="large" bold numberOfLines={2}>
            {team?.TeamName || t('spb_win_on_road_outbreak')}
          </AppText>
          <AppText size="small" tone="sub" numberOfLines={1}>
            {team?.LeaderName}
          </AppText>
        </View>
        <View style={{ alignItems: 'center', gap: 2 }}>
          <Avatar address={team?.LeaderImg} size={44} />
          <AppText size="tiny" tone="theme">
            {t('sy_teamleader')}
          </AppText>
        </View>
      </View>
      <View style={{ gap: 4 }}>
        <AppText size="small" tone="sub">
          {t('spb_maximum_amount_of_shelves')}
        </AppText>
        <AppText size={28} bold numberOfLines={1} style={tabularNums}>
          {team ? saveNumber(team.MaxAmount) : '--'}
        </AppText>
      </View>
      <View style={styles.row}>
        {[
          [t('spb_yesterday_rate'), isPositive(team?.GainRatio) ? `${saveNumber(team?.GainRatio, 4)}%` : '--'],
          [t('spb_team_size'), String(team?.TeamSize || '--')],
        ].map(([title, value]) => (
          <View key={title} style={{ flex: 1, gap: 4 }}>
            <AppText size="small" tone="sub">
              {title}
            </AppText>
            <AppText size={18} bold style={tabularNums}>
              {value}
            </AppText>
          </View>
        ))}
      </View>
    </View>
  );
}

const Link = ({ title, onPress }: { title: string; onPress: () => void }) => {
  const colours = useColours();
  return (
    <Touchable onPress={onPress} style={styles.link}>
      <AppText size={13} tone="sub">
        {title}
      </AppText>
      <ChevronRight size={14} color={colours.SubTitleColor} />
    </Touchable>
  );
};

/** A team: its income, its top members, and the viewer's actions. */
export default function IncomePlusView() {
  const { teamId, inviterId = '' } = useParams('/IncomePlusView');
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  // Reloads the relation: after creating a team, a cached one could still name the previous team, and the user would
  // invite people to that.
  const relation = useApiQuery(getTeamRelation, undefined, { fresh: true });
  const { JoinTeam: isMember = false, TeamId: ownTeam = '', Role = 0 } = relation.data ?? {};
  const shown = isMember ? ownTeam : teamId;
  const info = useApiQuery(getTeam, { TeamId: shown }, { when: !!relation.data });
  const team = info.data;
  const pictures = useApiQuery(getMemberPictures, undefined, {
    quiet: true,
    empty: [],
    when: !!relation.data && !isMember,
  }).data;
  const [open, setOpen] = useState<'share' | 'vouchers'>();
  const close = () => setOpen(undefined);
  const creation = useTeamCreation();

  const getJoinTeam = useAction(() => callApi(enterTeam, { TeamId: shown, InviterId: inviterId }));
  const applyExitTeam = useAction(async () => {
    if (!(await page.ask({ title: t('spb_leader_redemption_tip') }))) return;
    if (!(await ToastUtil.showLoading(callApi(closeTeam)))) stop('spb_logout_failed');
    page.close();
  });

  const failure = relation.failure ?? info.failure;
  const card = [styles.card, { backgroundColor: colours.ItemBackGroundColor }];
  return (
    <View style={{ flex: 1 }}>
      <FadingPage
        title={t('spb_zel_income_plus')}
        onRefresh={relation.refresh}
        rightButton={(colour) =>
          team && (
            <ClickImageView icon={Share2} label={t('share')} tintColor={colour} onPress={() => setOpen('share')} />
          )
        }
        top={
          <View
            style={[styles.header, { paddingTop: insets.top + topBarHeight }, gradient(linearGradient(mainGradient))]}
          >
            <AppText size="large" align="center" colour="rgba(255, 255, 255, 0.9)">
              {t('spb_win_on_road_outbreak')}
            </AppText>
          </View>
        }
      >
        <View style={[styles.content, { paddingBottom: insets.bottom + space.xl }]}>
          <View style={card}>
            {failure ? (
              <FailedView failure={failure} />
            ) : relation.data ? (
              <>
                <TeamIncomeInfoView team={team} />
                {isMember ? (
                  <>
                    <View style={styles.row}>
                      <Button
                        title={t('spb_invite')}
                        isDisabled={!team}
                        onPress={() => setOpen('share')}
                        style={{ flex: 1 }}
                      />
                      <Button
                        title={t('spb_add_goods_shelves')}
                        isMain={false}
                        onPress={() => page.navigate('/StockContainer')}
                        style={{ flex: 1 }}
                      />
                    </View>
                    <View style={styles.links}>
                      {Role === MEMBER && <Link title={t('spb_I_want_leader')} onPress={creation.goCreateTeam} />}
                      {Role === LEADER && (
                        <Link title={t('spb_exchange_benefits')} onPress={() => setOpen('vouchers')} />
                      )}
                      {team?.CanClose && (
                        <Link title={t('spb_unregister_team')} onPress={() => void applyExitTeam.run()} />
                      )}
                    </View>
                  </>
                ) : (
                  <>
                    <View style={styles.people}>
                      {pictures?.map((address, at) => (
                        <View key={at} style={{ marginLeft: at ? -8 : 0 }}>
                          <Avatar address={address} size={26} />
                        </View>
                      ))}
                      <AppText size="small" tone="sub" style={{ flexShrink: 1, marginLeft: space.s }}>
                        {t('spb_lore_than_10wan_join')}
                      </AppText>
                    </View>
                    <Button
                      commits
                      title={t('spb_join_now_increase_income')}
                      isBusy={getJoinTeam.isBusy}
                      onPress={() => void getJoinTeam.run()}
                    />
                  </>
                )}
              </>
            ) : (
              <RowsLoading count={3} />
            )}
          </View>
          {isMember && (
            <Touchable onPress={() => page.push('/SPBTeamNews')} style={[styles.news, bagFill]}>
              <Newspaper size={28} strokeWidth={1.6} color={CommonWhite} />
              <View style={{ flex: 1, gap: 2 }}>
                <AppText size="large" bold colour={CommonWhite}>
                  {t('spb_team_news')}
                </AppText>
                <AppText size="small" colour={CommonWhite}>
                  {t('spb_team_news_about')}
                </AppText>
              </View>
              <ChevronRight size={18} color={CommonWhite} />
            </Touchable>
          )}
          {relation.data && !failure?.isGone && (
            <>
              <View style={card}>
                <AppText size="large" bold accessibilityRole="header">
                  {t('spb_past_rate')}
                </AppText>
                <TeamRateCurveView teamId={shown} />
              </View>
              <View style={[card, { paddingHorizontal: 0, paddingTop: 4 }]}>
                <ContainerStrengthPopularityView teamId={shown} />
              </View>
            </>
          )}
        </View>
      </FadingPage>
      <ShareGoodsModal
        visible={open === 'share'}
        tapClose={close}
        goodsName={team?.TeamName}
        imgUrl={team?.LeaderImg}
        codeWord={team?.TeamId}
        codeType={3}
      />
      {open === 'vouchers' && <TeamVoucherExchangeModal teamId={shown} onClose={close} />}
      {creation.dialog}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 20, paddingBottom: 66 },
  content: { marginTop: -50, paddingHorizontal: 15, gap: space.m },
  card: { padding: 15, gap: space.m, borderRadius: corner.l },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  links: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: space.l },
  link: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  people: { flexDirection: 'row', alignItems: 'center' },
  news: { padding: 15, gap: space.m, flexDirection: 'row', alignItems: 'center', borderRadius: corner.l },
});
