import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import Copy from 'lucide-react-native/icons/copy';
import TrendingDown from 'lucide-react-native/icons/trending-down';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { money } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Common359B13, CommonE6432D, CommonF67027, CommonWhite } from '@/core/theme/colours';
import { space, tabularNums, topBarHeight, useScreen } from '@/core/theme/design';
import { GradeBadge } from '@/trade/formulas/GradeBadge';
import { FurnaceStateText, type FurnaceDetailInfo } from '@/trade/furnace/records';
import { canPublish, isPrivate, isPublic } from '@/trade/furnace/rules';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { Label } from './widgets';

interface FurnaceDetailHeaderProps {
  furnace: FurnaceDetailInfo;
  onTapShowFurnaceCost: () => void;
  /** Called when the owner says that they have traded up in the game. */
  onTapShowOverFurnace: () => void;
  /** Called when the owner wants to trade up with one click. */
  onTapIsShowSteamVer: () => void;
  onTapShowChangePublic: () => void;
}

const badges: Record<string, [text: TextKey, colour: string]> = {
  [FurnaceStateText.unpaid]: ['furnace_state_unpaid', '#C7553D'],
  [FurnaceStateText.pooling]: ['furnace_state_pooling', '#3F6BF0'],
  [FurnaceStateText.tradingUp]: ['furnace_state_tradingUp', '#D9701F'],
  [FurnaceStateText.onDisplay]: ['furnace_state_onDisplay', '#2E9B4F'],
  [FurnaceStateText.inReview]: ['furnace_state_inReview', '#C7553D'],
  [FurnaceStateText.completed]: ['furnace_state_completed', '#5A6378'],
  [FurnaceStateText.failed]: ['furnace_state_failed', '#5A6378'],
};

const faint = 'rgba(255, 255, 255, 0.6)';

interface FurnaceHeadFigureProps {
  title: string;
  value: string;
  onHelp?: () => void;
}

function FurnaceHeadFigure({ title, value, onHelp }: FurnaceHeadFigureProps) {
  const t = useTexts();
  return (
    <View style={styles.figure}>
      <View style={styles.line}>
        <AppText size="small" colour={faint} numberOfLines={1} style={{ flexShrink: 1 }}>
          {title}
        </AppText>
        {onHelp && (
          <Touchable label={t('open_fee_help')} onPress={onHelp} hitSlop={14}>
            <CircleHelp size={13} color={faint} />
          </Touchable>
        )}
      </View>
      <AppText size="large" bold colour={CommonF67027} numberOfLines={1} style={tabularNums}>
        {value}
      </AppText>
    </View>
  );
}

function Owner({ furnace }: { furnace: FurnaceDetailInfo }) {
  const page = usePage();
  const t = useTexts();
  const { UserID, UserNickName, UserProfile } = furnace;
  const count = (title: TextKey, value: number | null | undefined) => (
    <View style={styles.count}>
      <AppText size="tiny" colour={faint} numberOfLines={1}>
        {t(title)}
      </AppText>
      <AppText size={13} bold colour={CommonWhite} style={tabularNums}>
        {value ?? 0}
      </AppText>
    </View>
  );
  return (
    <View style={styles.owner}>
      <Touchable
        label={UserNickName}
        onPress={() =>
          page.push('/UserDiagnosisDetails', { userId: UserID, userName: UserNickName, userImg: UserProfile })
        }
        onLongPress={() => void copyAndTell(UserNickName, t('sy_copy_nikename_success'))}
        style={[styles.line, { flexShrink: 1, minHeight: 30 }]}
      >
        <Avatar address={UserProfile} size={20} />
        <AppText size={13} colour={CommonWhite} numberOfLines={1} style={{ flexShrink: 1, maxWidth: 132 }}>
          {UserNickName}
        </AppText>
        <GradeBadge level={furnace.Level} size={18} />
      </Touchable>
      <View style={{ flex: 1 }} />
      {count('furnace_capital_count', furnace.CapitalPreservationCount)}
      {count('furnace_total_amount', furnace.FurnaceCount)}
    </View>
  );
}

/** The top of a furnace's page, below the screen's header, with state, deposit, fee and owner. */
export function FurnaceDetailHeader({ furnace, ...on }: FurnaceDetailHeaderProps) {
  const page = usePage();
  const t = useTexts();
  const { insets } = useScreen();
  const badge = badges[furnace.FurnaceState];
  const isCompleted = furnace.FurnaceState === FurnaceStateText.completed;
  const Trend = furnace.IsMakeMoney ? TrendingUp : TrendingDown;
  const canTradeUp = furnace.FurnaceState === FurnaceStateText.tradingUp && furnace.IsSelf && !furnace.IsYunReplace;
  const deposit = money(furnace.SimulaResultMaxPrice);
  return (
    <View
      style={[
        styles.head,
        { paddingTop: insets.top + topBarHeight + space.xs },
        gradient(
          'radial-gradient(ellipse 90% 80% at 80% 0%, #5A3320, rgba(20, 28, 44, 0)), linear-gradient(#141C2C, #141C2C)',
        ),
      ]}
    >
      {isCompleted && (
        <View
          accessible
          accessibilityLabel={t(furnace.IsMakeMoney ? 'furnace_profit' : 'furnace_loss')}
          style={[styles.trend, { top: insets.top + topBarHeight + 22 }]}
        >
          <Trend size={80} color={furnace.IsMakeMoney ? CommonE6432D : '#4FBF2B'} opacity={0.45} />
        </View>
      )}
      {!!furnace.FurnaceNum && (
        <View style={styles.number}>
          <Touchable
            label={`${t('copy')} ${furnace.FurnaceNum}`}
            onPress={() => void copyAndTell(furnace.FurnaceNum)}
            style={[styles.line, { flex: 1, minHeight: 30 }]}
          >
            <AppText size="small" colour={faint} numberOfLines={1} style={[tabularNums, { flexShrink: 1 }]}>
              {t('furnace_number', { num: furnace.FurnaceNum })}
            </AppText>
            <Copy size={12} color={faint} />
          </Touchable>
          {badge && (
            <Label
              text={t(badge[0])}
              background={badge[1]}
              style={{ height: 22, paddingHorizontal: 10, borderRadius: 11 }}
            />
          )}
        </View>
      )}
      {!!furnace.Title && (
        <AppText size="head" bold colour={CommonWhite} role="heading" numberOfLines={2}>
          {furnace.Title}
        </AppText>
      )}
      <View style={styles.labels}>
        {furnace.IsSelf && <Label text={t('my_furnace_label')} background="#3959DC" />}
        {furnace.IsFreeOpenFee && (
          <Touchable
            label={t('free_open_fee')}
            onPress={() => void page.tell({ message: t('is_free_open_fee_tip') })}
            hitSlop={12}
          >
            <Label text={t('free_open_fee')} background={Common359B13} />
          </Touchable>
        )}
        {furnace.IsSelf && isPublic(furnace) && <Label text={t('furnace_open_label')} background={Common359B13} />}
        {furnace.IsSelf && isPrivate(furnace) && <Label text={t('furnace_secret_label')} background={CommonE6432D} />}
      </View>
      <View style={styles.band}>
        <FurnaceHeadFigure title={t('furnace_pay_deposit')} value={deposit} />
        <View style={styles.split} />
        <FurnaceHeadFigure title={t('furnace_all_price')} value={deposit} />
        <View style={styles.split} />
        <FurnaceHeadFigure
          title={t('furnace_open_rate')}
          value={`${furnace.FurnaceOpenRate || 0}%`}
          onHelp={on.onTapShowFurnaceCost}
        />
      </View>
      <Owner furnace={furnace} />
      {canTradeUp && (
        <View style={styles.buttons}>
          <Button title={t('furnace_over')} height={36} onPress={on.onTapShowOverFurnace} style={{ flex: 1 }} />
          <Button
            title={t('one_key_trade_up')}
            height={36}
            gradientString="linear-gradient(90deg, #F67027, #FD8B00)"
            onPress={on.onTapIsShowSteamVer}
            style={{ flex: 1 }}
          />
        </View>
      )}
      {canPublish(furnace) && <Button title={t('sy_release_square')} height={36} onPress={on.onTapShowChangePublic} />}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 15, paddingBottom: space.l, gap: space.s },
  trend: { position: 'absolute', right: 12 },
  number: { minHeight: 30, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  line: { gap: 5, flexDirection: 'row', alignItems: 'center' },
  labels: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  band: {
    paddingVertical: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
    backgroundColor: 'rgba(255, 255, 255, 0.07)',
  },
  figure: { flex: 1, paddingHorizontal: 4, gap: 3, alignItems: 'center' },
  split: { width: StyleSheet.hairlineWidth, height: 32, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  owner: { minHeight: 34, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  count: { alignItems: 'center', gap: 1 },
  buttons: { flexDirection: 'row', gap: space.s },
});
