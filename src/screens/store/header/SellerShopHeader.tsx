import { StyleSheet, View } from 'react-native';
import Clock from 'lucide-react-native/icons/clock';
import PackageCheck from 'lucide-react-native/icons/package-check';
import { Button } from '@/components/buttons/Button';
import { SearchButton } from '@/components/buttons/SearchButton';
import { Avatar } from '@/components/images/Avatar';
import { linearGradient } from '@/components/layout/GradientView';
import { TryAgain } from '@/components/states/Delay';
import { AppText } from '@/components/text/AppText';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { deliveryMinutes, deliveryRate } from '@/trade/listings/delivery';
import type { StoreParams } from '../params';
import { shopNameOf } from '../seller';
import type { Team } from '../useTeam';
import { Backdrop } from './Backdrop';
import { SellerMarks } from './SellerMarks';

/** The height of the header's dark part, without the bar above it. */
const DARK = 132;
const TEAM = 44;

/** The height of the dark background, which spans the bar and the header. */
export const backdropHeightOf = (hasTeam: boolean, statusBarHeight: number): number =>
  statusBarHeight + topBarHeight + DARK + (hasTeam ? TEAM : 0);

interface HeaderProps {
  seller: StoreParams['userInfo'];
  team: Team | undefined;
  hasTeamRow: boolean;
  isLoading: boolean;
  /** The seller's record couldn't be loaded, so there are no delivery figures. */
  hasFailed: boolean;
  onSearch: () => void;
}

const memberGradient = linearGradient(['rgba(211, 95, 0, 0.4)', 'rgba(255, 153, 0, 0.4)']);
const joinGradient = linearGradient(['#D35F00', '#FF9900']);

/** The shop's header: the seller, their delivery figures, their team, and the search. */
export function SellerShopHeader({ seller, team, hasTeamRow, isLoading, hasFailed, onSearch }: HeaderProps) {
  const colours = useColours();
  const t = useTexts();
  const { statusBarHeight } = useScreen();
  const none = (figure: unknown) => (isLoading ? ' ' : figure ? t('zanwu') : '-');
  const [rate, minutes] = [deliveryRate(seller.AvgFahuoRate), deliveryMinutes(seller.AvgFaHuoTime)];
  const figures = [
    {
      icon: PackageCheck,
      value: rate ?? none(seller.AvgFahuoRate),
      unit: rate && ' %',
      caption: t('fahuochenggong') + t('sy_perweek'),
    },
    {
      icon: Clock,
      value: minutes ?? none(seller.AvgFaHuoTime),
      unit: minutes && ` ${t('sy_minute').trim()}`,
      caption: t('fahuoshijian') + t('sy_perweek'),
    },
  ];
  return (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      <View style={[styles.dark, hasTeamRow && { height: DARK + TEAM }]}>
        <Backdrop
          avatar={seller.Head}
          height={backdropHeightOf(hasTeamRow, statusBarHeight)}
          top={statusBarHeight + topBarHeight}
        />
        <View style={styles.frame}>
          <Avatar address={seller.Head} size={56} />
        </View>
        <View style={styles.name}>
          <AppText size="large" bold colour={CommonWhite} numberOfLines={1} style={styles.shrinks}>
            {shopNameOf(seller)}
          </AppText>
          <SellerMarks seller={seller} />
        </View>
        {team && (
          <View style={styles.team}>
            <AppText size="small" colour={CommonWhite} numberOfLines={1} style={styles.shrinks}>
              {t('sy_spbteam')}
              {team.name}
            </AppText>
            <Button
              title={t(team.isMember ? 'sy_joinedteam' : 'sy_jointeam')}
              height={24}
              isBusy={team.isBusy}
              gradientString={team.isMember ? memberGradient : joinGradient}
              onPress={team.join}
              style={styles.join}
              titleStyle={styles.joinTitle}
            />
          </View>
        )}
      </View>
      <View style={[styles.sheet, { backgroundColor: colours.ItemBackGroundColor }]}>
        {hasFailed ? (
          <TryAgain style={{ ...styles.retry, backgroundColor: colours.TagBackGroundColor }} />
        ) : (
          <View style={styles.tiles}>
            {figures.map(({ icon: Icon, value, unit, caption }) => (
              <View key={caption} style={[styles.tile, { backgroundColor: colours.TagBackGroundColor }]}>
                <Icon size={22} strokeWidth={1.6} color={colours.SubLightGrayTitleColor} style={styles.picture} />
                <AppText size="title" bold style={tabularNums}>
                  {value}
                  {!!unit && (
                    <AppText size="small" tone="sub">
                      {unit}
                    </AppText>
                  )}
                </AppText>
                <AppText size="tiny" tone="light" numberOfLines={1}>
                  {caption}
                </AppText>
              </View>
            ))}
          </View>
        )}
        <SearchButton
          placeholder={t('sy_input_key')}
          onPress={onSearch}
          style={{ flex: undefined, backgroundColor: colours.TagBackGroundColor }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  dark: { height: DARK, alignItems: 'center', gap: space.s },
  frame: { borderRadius: 30, borderWidth: 2, borderColor: CommonWhite },
  name: { maxWidth: '86%', gap: 6, flexDirection: 'row', alignItems: 'center' },
  shrinks: { flexShrink: 1 },
  team: { maxWidth: '92%', height: 32, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  join: { minWidth: 64, paddingHorizontal: space.s, borderRadius: 12 },
  joinTitle: { fontSize: 12 },
  sheet: {
    marginTop: -corner.l,
    padding: space.m,
    gap: space.m,
    borderTopLeftRadius: corner.l,
    borderTopRightRadius: corner.l,
  },
  tiles: { gap: space.m, flexDirection: 'row' },
  tile: { flex: 1, height: 60, paddingHorizontal: space.m, justifyContent: 'center', gap: 2, borderRadius: corner.m },
  retry: { height: 60, alignItems: 'center', justifyContent: 'center', borderRadius: corner.m },
  picture: { position: 'absolute', right: space.s, top: space.s },
});
