import { StyleSheet, View, type ViewStyle } from 'react-native';
import Cloud from 'lucide-react-native/icons/cloud';
import Globe from 'lucide-react-native/icons/globe';
import Lock from 'lucide-react-native/icons/lock';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import TrendingDown from 'lucide-react-native/icons/trending-down';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Avatar } from '@/components/images/Avatar';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { FunaceSquareTimeView } from '@/components/text/FunaceSquareTimeView';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { accMul, moneyText } from '@/core/helpers/money';
import { type OpenPage, usePage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { Common359B13, CommonE6432D, CommonWhite, useColours, useIsDark } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { GradeBadge } from '@/trade/formulas/GradeBadge';
import { gradeOfOutcome } from '@/trade/furnace/grades';
import { HiddenResult } from '@/trade/furnace/HiddenResult';
import { createFurnace } from '@/trade/furnace/createFurnace';
import { IncomeStrip } from '@/trade/furnace/IncomeStrip';
import { FurnaceState, type FurnaceListItem } from '@/trade/furnace/records';
import { isPrivate, isPublic } from '@/trade/furnace/rules';
import { withLoading } from '@/trade/links/withLoading';
import { PayButton } from '@/trade/payment/PayButton';
import { figuresOf } from './figures';

export interface FunaceSquareItemProps {
  item: FurnaceListItem;
  /** Whether the card is in the list of the user's own furnaces. */
  isMyFunace?: boolean;
  /** The state by which that list is filtered. */
  type?: '' | '100' | '200' | '300' | '400';
  timerClose?: (furnaceId: string) => void;
  checkFurnaceResult?: (item: FurnaceListItem) => void;
  furnaceConfirm?: (furnaceId: string) => void;
  payDeposit?: (item: FurnaceListItem) => void;
  /** Whether its confirmation or payment is in progress. */
  isBusy?: boolean;
  /** Replaces the default margins. */
  style?: ViewStyle;
}

const [WIDTH, HEIGHT] = [139, 87];

/** Opens the form for a new furnace with the same formula and terms. */
const createAgain = (page: OpenPage, item: FurnaceListItem) =>
  withLoading(() =>
    createFurnace(page, {
      formulaID: item.FormulaId,
      openRate: item.FurnaceOpenRate,
      tepmPublishState: item.PublishState,
      des: item.Title,
    }),
  );

const stateTags: Record<string, TextKey> = {
  [FurnaceState.inReview]: 'furnace_server_in',
  [FurnaceState.failed]: 'furnace_fail',
  [FurnaceState.rejected]: 'trade_up_review_fali',
};

function StateTag({ state }: { state: string }) {
  const colours = useColours();
  const t = useTexts();
  const tag = stateTags[state];
  if (!tag) return null;
  const isInReview = state === FurnaceState.inReview;
  return (
    <View
      style={[
        styles.tag,
        { backgroundColor: isInReview ? colours.CustomerServiceInBGColor : colours.SubLightGrayTitleColor },
      ]}
    >
      <AppText size="tiny" colour={isInReview ? colours.CustomerServiceInColor : CommonWhite} numberOfLines={1}>
        {t(tag)}
      </AppText>
    </View>
  );
}

/** The actual gain or loss of the trade-up, or the possible ones. */
function Figures({ item }: { item: FurnaceListItem }) {
  const isDark = useIsDark();
  const figures = figuresOf(item);
  if (!figures)
    return <IncomeStrip loss={item.MinIncome} gain={item.MaxIncome} chance={item.SynthesisRate} width={WIDTH} />;
  const [gain, loss] = isDark ? ['#FF7A66', '#7BCB5E'] : [CommonE6432D, Common359B13];
  return (
    <View style={[styles.figures, { backgroundColor: isDark ? 'rgba(30, 32, 35, 0.8)' : 'rgba(255, 255, 255, 0.8)' }]}>
      <AppText size="tiny" style={[tabularNums, styles.figure]}>
        {figures.materials}
        <AppText size="tiny" tone="light">
          {' / '}
        </AppText>
      </AppText>
      <AppText size="tiny" colour={figures.isLoss ? loss : gain} style={[tabularNums, styles.figure]}>
        {figures.result}
      </AppText>
    </View>
  );
}

function Marks({ item, type }: FunaceSquareItemProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const label = isPublic(item) ? 'furnace_open_label' : isPrivate(item) ? 'furnace_secret_label' : undefined;
  const Icon = isPublic(item) ? Globe : Lock;
  return (
    <>
      {item.IsFreeOpenFee && (
        <Touchable
          label={t('free_open_fee')}
          onPress={() => void page.tell({ message: t('is_free_open_fee_tip') })}
          hitSlop={12}
        >
          <ShieldCheck size={16} color="#2FAD3C" />
        </Touchable>
      )}
      {item.IsYunReplace && <Cloud accessibilityLabel={t('cloud_furnace')} size={16} color={colours.AgreementColor} />}
      <AppText bold numberOfLines={1} style={styles.shrinks}>
        {item.Title}
      </AppText>
      <StateTag state={item.FurnaceState} />
      {item.IsFurnaceUser && type === '100' && label && (
        <View style={[styles.tag, styles.withIcon, { backgroundColor: colours.SubBackGroundColor }]}>
          <Icon size={9} color={colours.ThemeColor} />
          <AppText size="tiny" tone="theme" numberOfLines={1}>
            {t(label)}
          </AppText>
        </View>
      )}
    </>
  );
}

/** The maximum number of users' pictures in the row, on the smallest phones and on others. */
const [FEW, HEADS] = [5, 8];

function People({ item }: { item: FurnaceListItem }) {
  const t = useTexts();
  const { isNarrow } = useScreen();
  const heads = item.AddUserHeads ?? [];
  const count = isNarrow ? FEW : HEADS;
  return (
    <>
      <View style={styles.line}>
        <Avatar address={item.UserProfile} size={16} />
        <AppText size="small" tone="sub" numberOfLines={1} style={styles.shrinks}>
          {item.FurnaceMasterName}
        </AppText>
        <GradeBadge level={item.Level} size={16} />
      </View>
      <View
        style={styles.heads}
        accessible={heads.length > 0}
        accessibilityLabel={heads.length ? t('furnace_added_by', { count: heads.length }) : undefined}
      >
        {heads.slice(0, count).map((address, at) => (
          <Avatar key={`${at} ${address}`} address={address} size={16} />
        ))}
        {heads.length > count && (
          <AppText size="tiny" tone="light">
            +{heads.length - count}
          </AppText>
        )}
      </View>
    </>
  );
}

/** The buttons to confirm a result, with the remaining time, and to open a similar furnace. */
function EndButtons({ item, type, furnaceConfirm, isBusy, timerClose }: FunaceSquareItemProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const again = (
    <Button
      title={t('again_one_furnace')}
      height={36}
      isMain={type === '300'}
      onPress={() => void createAgain(page, item)}
      titleStyle={type === '400' && { color: colours.ThemeColor }}
      style={[styles.grows, type === '400' && { borderWidth: 0, backgroundColor: colours.BtCustomsColor }]}
    />
  );
  if (type === '400') return <View style={styles.buttons}>{again}</View>;
  if (type !== '300') return null;
  const isDone = !!item.IsConfirm;
  const colour = isDone ? colours.BtIsAlreadyColor : colours.ThemeColor;
  return (
    <View style={styles.buttons}>
      {item.HL_FurnaceState === FurnaceState.onDisplay && (
        <Button
          commits
          title={t(isDone ? 'is_already_sure_wait' : 'sy_confirm')}
          height={36}
          isMain={false}
          isDisabled={isDone}
          isBusy={isBusy}
          onPress={() => furnaceConfirm?.(item.FurnaceID)}
          titleStyle={{ color: colour }}
          style={[
            styles.grows,
            {
              borderWidth: 0,
              opacity: 1,
              backgroundColor: isDone ? colours.TagBackGroundColor : colours.BtCustomsColor,
            },
          ]}
        >
          <FunaceSquareTimeView item={item} since={item.answeredAt} textColor={colour} timerClose={timerClose} />
        </Button>
      )}
      {again}
    </View>
  );
}

function DepositRow({ item, payDeposit, isBusy }: FunaceSquareItemProps) {
  const t = useTexts();
  const isCalculating = !!item.IsCalculate;
  const note = isCalculating
    ? t('acc_furnace_price_tip')
    : item.IsSpecialStyleDeposit
      ? t('deposit_pay_special_template')
      : '';
  return (
    <View style={[styles.deposit, isCalculating && { opacity: 0.5 }]}>
      <AppText size={11} tone="price" numberOfLines={2} style={styles.grows}>
        {note}
      </AppText>
      <AppText size="small" style={tabularNums}>
        {`${t('yajin')}: `}
        <AppText bold tone="price">
          {`${RMB}${isCalculating ? '-' : moneyText(item.SimulaMaxResultPrice)}`}
        </AppText>
      </AppText>
      <PayButton
        purpose={{ orderIds: [item.FurnaceID] }}
        title={t(isCalculating ? 'calculating_value' : 'pay_a_deposit')}
        height={28}
        isDisabled={isCalculating}
        isBusy={isBusy}
        gradientString="linear-gradient(90deg, #FD8B00, #F67027)"
        onPress={() => payDeposit?.(item)}
        style={{ minWidth: 80 }}
      />
    </View>
  );
}

/** The card of a furnace, for all lists. */
export function FunaceSquareItem(props: FunaceSquareItemProps) {
  const page = usePage();
  const { item, isMyFunace = false, type = '' } = props;
  const colours = useColours();
  const isDark = useIsDark();
  const t = useTexts();
  const isPooling = item.FurnaceState === FurnaceState.pooling;
  const isWaiting = !!item.IsCalculate && isPooling;
  const isHidden = !item.Checked && type === '300';
  const hasEnded = item.FurnaceState === FurnaceState.completed;
  const tint = gradeOfOutcome(item.Rarity).tint[isDark ? 'dark' : 'light'];

  const open = () => {
    if (isHidden) ToastUtil.showText(t('look_at_result_first'));
    else if (item.FurnaceState === FurnaceState.rejected) void createAgain(page, item);
    else page.push('/FurnaceInfnDetailView', { FurnaceID: item.FurnaceID });
  };
  const Trend = item.IsMakeMoney ? TrendingUp : TrendingDown;
  const trend = item.IsMakeMoney ? CommonE6432D : Common359B13;

  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }, props.style]}>
      <Touchable
        label={[item.Title, item.FurnaceMasterName].filter(Boolean).join(', ')}
        onPress={open}
        disabled={isWaiting}
        hitSlop={0}
        pressedOpacity={0.8}
        style={[styles.body, gradient(`linear-gradient(180deg, ${tint}, transparent)`), isWaiting && { opacity: 0.5 }]}
      >
        {hasEnded && (
          <View style={styles.trend}>
            <Trend size={44} color={trend} opacity={0.16} />
          </View>
        )}
        {!!item.ReplaceTime && (
          <View style={styles.line}>
            <AppText size="tiny" tone="light" numberOfLines={1} style={[tabularNums, styles.grows]}>
              {t('replace_time', { time: item.ReplaceTime })}
            </AppText>
            {hasEnded && (
              <AppText size="tiny" bold colour={trend}>
                {t(item.IsMakeMoney ? 'furnace_profit' : 'furnace_loss')}
              </AppText>
            )}
          </View>
        )}
        <View style={styles.main}>
          {isHidden ? (
            <HiddenResult
              rarity={item.Rarity}
              width={WIDTH}
              height={HEIGHT}
              onPress={() => props.checkFurnaceResult?.(item)}
            />
          ) : (
            <CommonSKUImg
              width={WIDTH}
              height={HEIGHT}
              from="funace"
              goodsPic={item.GoodsImage}
              propertyList={item.Property}
              probabilityTextShow
              probability={accMul(item.CapitalPreservationRate, 100)}
              child={<Figures item={item} />}
            />
          )}
          <View style={styles.facts}>
            <View style={[styles.line, styles.wraps]}>
              <Marks {...props} />
            </View>
            <People item={item} />
          </View>
        </View>
      </Touchable>
      <EndButtons {...props} />
      {isMyFunace && !!item.Announcement && !item.IsAutoBestResult && type !== '300' && (
        <Touchable
          onPress={open}
          disabled={isWaiting}
          hitSlop={0}
          style={[styles.notice, { backgroundColor: colours.RemarkBgColor }]}
        >
          <AppText size="small" tone="price">
            {item.Announcement}
            <FunaceSquareTimeView
              item={item}
              since={item.answeredAt}
              textColor={colours.PriceColor}
              timerClose={props.timerClose}
            />
          </AppText>
        </Touchable>
      )}
      {(item.CanPayment || item.IsCalculate) && isPooling && <DepositRow {...props} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: space.m, marginBottom: space.s, borderRadius: corner.m, overflow: 'hidden' },
  body: { padding: 10, gap: space.s },
  main: { flexDirection: 'row', gap: 10 },
  trend: { position: 'absolute', top: 24, right: 10 },
  // Long amounts wrap, so that none is cut off.
  figures: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    minHeight: 15,
    paddingHorizontal: 3,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  figure: { lineHeight: 14 },
  facts: { flex: 1, gap: space.s, justifyContent: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  wraps: { flexWrap: 'wrap' },
  shrinks: { flexShrink: 1 },
  grows: { flex: 1 },
  heads: { height: 16, flexDirection: 'row', alignItems: 'center', gap: 3 },
  tag: { paddingHorizontal: 4, paddingVertical: 1, borderRadius: 2 },
  withIcon: { gap: 2, flexDirection: 'row', alignItems: 'center' },
  buttons: { flexDirection: 'row', gap: space.s, paddingHorizontal: 10, paddingBottom: 10 },
  notice: {
    marginHorizontal: 10,
    marginBottom: 10,
    paddingHorizontal: space.s,
    paddingVertical: 6,
    borderRadius: corner.s,
  },
  deposit: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: 10, paddingBottom: 10 },
});
