import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import BadgePercent from 'lucide-react-native/icons/badge-percent';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Gift from 'lucide-react-native/icons/gift';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import UserPlus from 'lucide-react-native/icons/user-plus';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient, linearGradient } from '@/components/layout/GradientView';
import { CommonLoadingEmptyView, FailedPart, FailedView, RowsLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { useLatestUser } from '@/core/account/loaders';
import { storedTeamOf } from '@/core/account/programme';
import { getTip } from '@/core/api/tips';
import { formatNumberMoney } from '@/core/helpers/money';
import { useApiQuery } from '@/core/net/queries';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { WEBSITE } from '@/core/settings';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, mainGradient, space, tabularNums, useScreen } from '@/core/theme/design';
import { getJoinedSubsidies, getSubsidyNews, getTeamRelation, getTotalIncome } from './api';
import { OpenGoodsTreasurePropModal } from './OpenGoodsTreasurePropModal';
import { SubsidyFeed } from './SubsidyFeed';

export interface TreasureParams {
  /** "home" if the page is part of the home tab. */
  from?: 'home';
}

const ABOUT = 19;

const openIncome = () => frontPage().push('/GoodsTreasureView');
const openLink = (url: string) => frontPage().push('/CommonWebView', { title: '', url });

interface EntryProps {
  icon: typeof Gift;
  title: TextKey;
  isOn: boolean;
  onPress: () => void;
}

function Entry({ icon: Icon, title, isOn, onPress }: EntryProps) {
  const colours = useColours();
  const t = useTexts();
  const colour = isOn ? '#C17C32' : '#848B9E';
  return (
    <Touchable
      label={isOn ? `${t(title)}, ${t('subsidy_taking_part')}` : t(title)}
      onPress={onPress}
      style={[styles.entry, { backgroundColor: isOn ? 'rgba(233, 170, 96, 0.16)' : colours.TagBackGroundColor }]}
    >
      <Icon size={26} strokeWidth={1.6} color={colour} />
      <AppText size={13} colour={colour} numberOfLines={2} style={{ flex: 1 }}>
        {t(title)}
      </AppText>
    </Touchable>
  );
}

/** The goods-treasure programme: the user's income, the subsidies, and the income of others. */
export default function NewGoodsTreasureView() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { width, insets } = useScreen();
  const isSignedIn = useIsSignedIn();
  // Waits for the latest user record, since the user may have joined on another phone.
  const isLatest = useLatestUser();
  const user = useUser();
  const isOutside = !isSignedIn || (isLatest && !!user && !user.IsOpenSpb);
  const own = { when: isSignedIn, quiet: true };
  const total = useApiQuery(getTotalIncome, undefined, { ...own, empty: 0 });
  const joined = useApiQuery(getJoinedSubsidies, undefined, own);
  const relation = useApiQuery(getTeamRelation, undefined, own);
  const news = useApiQuery(getSubsidyNews, undefined, { quiet: true, empty: [] });
  const about = useApiQuery(getTip, { tipType: ABOUT }, { quiet: true });

  const [isHidden, setHidden] = useState(false);
  useOnReturn(() => setHidden(false));

  const { JoinTeam: hasTeam, TeamId: teamId } = relation.data ?? storedTeamOf(isSignedIn ? user : undefined);
  const subsidies = joined.data;

  return (
    <View style={{ flex: 1 }}>
      <ScrollView contentContainerStyle={[styles.page, { paddingBottom: insets.bottom + space.xl }]}>
        <View style={[styles.income, gradient(linearGradient(mainGradient))]}>
          <Touchable onPress={openIncome} hitSlop={0} style={{ flex: 1, gap: 6 }}>
            <AppText size="small" colour="rgba(255, 255, 255, 0.8)">
              {t('new_goods_treasure_total')}
            </AppText>
            {total.failure ? (
              <FailedPart colour={CommonWhite} />
            ) : (
              <AppText size={30} bold colour={CommonWhite} fits style={tabularNums}>
                {formatNumberMoney(total.data)}
              </AppText>
            )}
          </Touchable>
          <Touchable onPress={() => page.push('/IncomeDetailView')} style={styles.details}>
            <AppText size="small" colour={CommonWhite}>
              {t('new_goods_treasure_income_details')}
            </AppText>
            <ChevronRight size={14} color={CommonWhite} />
          </Touchable>
        </View>
        <View style={[styles.card, styles.entries, { backgroundColor: colours.ItemBackGroundColor }]}>
          <Entry
            icon={UserPlus}
            title="new_goods_treasure_visit_award"
            isOn={!!subsidies?.InvitationRewards}
            onPress={() => page.push('/InviteFriends')}
          />
          <Entry
            icon={Gift}
            title="new_goods_treasure_team_gift"
            isOn={hasTeam}
            onPress={() => (hasTeam ? page.push('/IncomePlusView', { teamId }) : openIncome())}
          />
          <Entry
            icon={ShoppingBag}
            title="new_goods_treasure_askbuy_subsidy"
            isOn={!!subsidies?.PurchaseSubsidies}
            onPress={() =>
              page.push('/CommonTitleWebView', {
                url: `${WEBSITE}/resale_subsidy`,
                title: t('pre_resell_web_title'),
                isNativeTitle: true,
              })
            }
          />
          <Entry
            icon={BadgePercent}
            title="new_goods_treasure_sell_subsidy"
            isOn={!!subsidies?.FreeWithdrawal}
            onPress={() => page.push('/WithdrawalFeeFree')}
          />
        </View>
        <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          <AppText bold align="center" accessibilityRole="header">
            {t('today_subsidy_income')}
          </AppText>
          {news.failure ? (
            <FailedView failure={news.failure} />
          ) : !news.data ? (
            <RowsLoading count={4} />
          ) : news.data.length ? (
            <SubsidyFeed rows={news.data} />
          ) : (
            <CommonLoadingEmptyView />
          )}
        </View>
        {!!about.data?.tipContent && (
          <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
            <ServerHtml html={about.data.tipContent} width={width - 60} onLink={openLink} />
          </View>
        )}
      </ScrollView>
      <OpenGoodsTreasurePropModal
        visible={isOutside && !isHidden}
        onCloseSpb={() => setHidden(true)}
        OpenSpbCallBack={() => setHidden(true)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: 15, gap: space.m },
  income: { padding: space.l, gap: space.m, borderRadius: corner.l, flexDirection: 'row', alignItems: 'center' },
  details: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  card: { padding: 15, gap: space.s, borderRadius: corner.l },
  entries: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: space.s },
  entry: {
    flexGrow: 1,
    flexBasis: '46%',
    minHeight: 62,
    padding: space.m,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.m,
  },
});
