import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Mail from 'lucide-react-native/icons/mail';
import Settings from 'lucide-react-native/icons/settings';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { AdBannerCarousel } from '@/components/images/AdBannerCarousel';
import { Tint } from '@/components/layout/Tint';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { unread, unreadInAll, useCounts, waiting } from '@/core/account/counts';
import { announceDefaultedOrder, getUserInfo } from '@/core/account/loaders';
import { CS2, useGame } from '@/core/account/selectedGame';
import { getAdverts } from '@/core/api/notices';
import { ShowsDelay } from '@/core/net/delays';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, topBarHeight, useScreen } from '@/core/theme/design';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { withLoading } from '@/trade/links/withLoading';
import { openURL } from '@/trade/links/links';
import { ScanButton } from '@/trade/links/ScanButton';
import { getTradeState, type AbnormalSteamAccount } from './api';
import { exclusiveContact, MineCSTradeDatas, MineDotaTradeDatas, MineServerDatas, type MineEntry } from './tab/entries';
import { MineGridItem, MineSection } from './tab/EntryGrid';
import { useExclusiveContact } from './tab/ExclusiveContact';
import { Funds } from './tab/Funds';
import { Profile } from './tab/Profile';
import { TradeStateCheckModal } from './tab/TradeStateCheckModal';

const quiet = { quiet: true };
const MOST_BANNERS = 5;

/** Opens the check of an account that can't trade, or the list of accounts if there are several. */
function openAccounts(abnormal: readonly AbnormalSteamAccount[]): void {
  const [first] = abnormal;
  if (first && abnormal.length === 1)
    frontPage().navigate('/SteamAccountCheck', { id: first.SteamID, header: first.Head, name: first.SteamName });
  else if (first) frontPage().navigate('/MoreSteamAccountManager', { failIds: abnormal.map(({ SteamID }) => SteamID) });
  else frontPage().navigate('/MoreSteamAccountManager');
}

/** The "Mine" tab: the user's profile, funds, orders and services. */
export default function Mine() {
  const page = usePage();
  const colours = useColours();
  const { width, insets } = useScreen();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const user = useUser();
  const isCS2 = useGame() === CS2;
  const { counts, isChanging } = useCounts();
  const trade = useApiQuery(getTradeState, null, { when: isSignedIn, ...quiet });
  const adverts = useApiQuery(getAdverts, { adTypes: '7' }, quiet);
  const banners = adverts.data?.ADList?.MobileTerminalList?.slice(0, MOST_BANNERS) ?? [];
  const banner = [styles.banners, { height: Math.max(80, (width - 2 * space.m) * 0.256) }];
  const [check, setCheck] = useState<'icon' | 'text'>();
  const contact = useExclusiveContact();
  useOnReturn(() => {
    if (!isSignedIn) return;
    // The server sends no push when a rental becomes overdue.
    getUserInfo(quiet).then(announceDefaultedOrder, () => undefined);
  });

  // Hides the counts while the game changes, since these would belong to orders of the other game.
  const countOf = ({ waiting: kind }: MineEntry) => (kind && counts && !isChanging ? waiting[kind](counts) : 0);
  const drawEntry = (entry: MineEntry) => (
    <MineGridItem
      key={entry.title}
      {...entry}
      count={countOf(entry)}
      onPress={() => (isSignedIn || entry.isOpenToGuests ? void entry.open(countOf(entry)) : Router.login())}
    />
  );
  const services: readonly MineEntry[] =
    isSignedIn && user?.IsExclusiveKeFu
      ? [...MineServerDatas, { ...exclusiveContact, open: () => withLoading(contact.open) }]
      : MineServerDatas;
  const openMessages = () =>
    page.navigate('/TransInformationNew', {
      tradeNumber: counts ? unread.trade(counts) : 0,
      systemNum: counts ? unread.system(counts) : 0,
      groupNumber: counts ? unread.team(counts) : 0,
      groupStatus: String(user?.SpbInfo?.Status ?? ''),
    });

  return (
    <View style={[styles.page, { paddingTop: insets.top }]}>
      <Tint height={220} />
      <View style={styles.icons}>
        <ScanButton size={24} tintColor={colours.MainTitleColor} />
        <ClickImageView
          icon={Mail}
          size={24}
          label={t('mine_messages')}
          count={counts && unreadInAll(counts)}
          onPress={openMessages}
        />
        <ClickImageView
          icon={Settings}
          size={24}
          label={t('setting_title')}
          onPress={() => page.navigate('/Setting')}
        />
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <Profile
          trade={{
            state: trade.data,
            isChecking: check === 'icon',
            onCheck: (turns) => setCheck(turns ? 'icon' : 'text'),
          }}
        />
        <Funds />
        <MineSection title={t('mine_trade')}>
          {(isCS2 ? MineCSTradeDatas : MineDotaTradeDatas).map(drawEntry)}
        </MineSection>
        {adverts.isLoading && (
          <ShowsDelay value={false}>
            <Skeleton>
              <Bone style={banner} />
            </Skeleton>
          </ShowsDelay>
        )}
        {banners.length > 0 && (
          <AdBannerCarousel bannerData={banners} openLink={(address) => void openURL(address)} style={banner} />
        )}
        <MineSection title={t('mine_service')}>{services.map(drawEntry)}</MineSection>
      </ScrollView>
      {contact.frame}
      {check && (
        <TradeStateCheckModal
          goToAccountManage={(abnormal) => {
            setCheck(undefined);
            openAccounts(abnormal);
          }}
          closeClick={() => setCheck(undefined)}
          updateTradeState={() => void trade.refresh()}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  icons: {
    height: topBarHeight,
    paddingRight: space.s,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    alignItems: 'center',
    gap: space.xs,
  },
  content: { paddingHorizontal: space.m, paddingBottom: 10, gap: space.m },
  banners: { borderRadius: corner.m, overflow: 'hidden' },
});
