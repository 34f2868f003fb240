import { useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import Info from 'lucide-react-native/icons/info';
import { Segments } from '@/components/buttons/Segments';
import { Touchable } from '@/components/buttons/Touchable';
import { LineChart } from '@/components/charts/LineChart';
import { useHeader } from '@/components/layout/useHeader';
import { HomeChangeGame } from '@/components/overlays/HomeChangeGame';
import { Floating, measure, type Anchor } from '@/components/overlays/Floating';
import { DelayOverlay } from '@/components/states/Delay';
import { ChartLoading, FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { toMoney } from '@/core/helpers/money';
import { serverClock } from '@/core/helpers/timeTexts';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useAppReturn } from '@/core/navigation/appReturn';
import { ShowsDelay, useDelay } from '@/core/net/delays';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space, tabularNums, useScreen } from '@/core/theme/design';
import { RightSeleteGameView } from '@/trade/accounts/RightSeleteGameView';
import { getIncome, getIncomeCurves, type IncomeSummary } from './api';
import { axisLabel, curvesOf, labelOf, periodRange, periods } from './income';

/** The income from the user's sales and rents. */
export default function IncomeStatistics() {
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const game = useGame();
  const [isChangingGame, setChangingGame] = useState(false);
  const [{ period, now }, setPeriod] = useState(() => ({ period: 0, now: serverClock() }));
  // Updates the current time, since the page may have been open overnight.
  const choose = (index: number) => setPeriod({ period: index, now: serverClock() });
  useAppReturn(() => choose(period));
  const { data, failure, isLoading } = useApiQuery(getIncome, {
    SteamGameID: game,
    ...periodRange(period, now),
  });
  const delay = useDelay(isLoading);
  useHeader({ right: <RightSeleteGameView onImgPress={() => setChangingGame(true)} /> });
  const card = { borderRadius: corner.l, backgroundColor: colours.ItemBackGroundColor };

  return (
    <ScrollView contentContainerStyle={{ padding: space.m, gap: space.m, paddingBottom: insets.bottom + space.xl }}>
      <Segments titles={periods.map(({ title }) => t(title))} index={period} onChange={choose} />
      <View style={[card, { minHeight: 176 }]}>
        {failure ? (
          <FailedView failure={failure} />
        ) : (
          <>
            <Summary kind="wallet_flow_sale" income={data && (data.SellingInCome ?? {})} hasProfit />
            <View style={{ height: 0.5, marginHorizontal: space.l, backgroundColor: colours.separatorColor }} />
            <Summary kind="wallet_flow_rent" income={data && (data.RentInCome ?? {})} />
            <DelayOverlay delay={delay} />
          </>
        )}
      </View>
      <View style={[card, { padding: space.m }]}>
        {/* While the figures load too, only they show the "still loading" text, and not the chart. */}
        <ShowsDelay value={!isLoading}>
          <IncomeEcharts />
        </ShowsDelay>
      </View>
      <HomeChangeGame
        visible={isChangingGame}
        tapGame={() => setChangingGame(false)}
        closeClick={() => setChangingGame(false)}
      />
    </ScrollView>
  );
}

interface SummaryProps {
  kind: TextKey;
  /** `undefined` until it has loaded. */
  income: Partial<IncomeSummary> | undefined;
  hasProfit?: boolean;
}

function Summary({ kind, income, hasProfit = false }: SummaryProps) {
  const t = useTexts();
  const money = (amount: number | undefined) => (income ? `${RMB}${toMoney(amount)}` : '--');
  return (
    <View style={{ padding: space.l, gap: space.m }}>
      <AppText bold accessibilityRole="header">
        {t(kind)}
      </AppText>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Fact title={t('mine_total_trade_amount')} value={money(income?.TransAmount)} />
        <Fact title={t('mine_total_trade_count')} value={income ? String(income.TransCount ?? 0) : '--'} />
        {hasProfit ? (
          <Fact title={t('mine_profit')} value={money(income?.Profit)} hasTip />
        ) : (
          <View style={{ flex: 1 }} />
        )}
      </View>
    </View>
  );
}

function Fact({ title, value, hasTip = false }: { title: string; value: string; hasTip?: boolean }) {
  const colours = useColours();
  const icon = useRef<View>(null);
  const [tipAt, setTipAt] = useState<Anchor>();
  return (
    <View style={{ flex: 1, gap: space.xs }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.xs }}>
        <AppText size="small" tone="light">
          {title}
        </AppText>
        {hasTip && (
          <Touchable ref={icon} label={title} hitSlop={14} onPress={() => void measure(icon.current).then(setTipAt)}>
            <Info size={13} color={colours.LightGrayTitleColor} />
          </Touchable>
        )}
      </View>
      <AppText size={15} bold fits style={tabularNums}>
        {value}
      </AppText>
      {tipAt && <PopInComeView at={tipAt} onClose={() => setTipAt(undefined)} />}
    </View>
  );
}

/** Explains the profit in a bubble below its icon. */
function PopInComeView({ at, onClose }: { at: Anchor; onClose: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Floating onClose={onClose} role="dialog" label={t('mine_profit')} style={{ top: at.y + at.height + 8, right: 33 }}>
      <View
        style={[
          floating,
          { width: 230, padding: space.m, borderRadius: corner.m, backgroundColor: colours.FloatingColor },
        ]}
      >
        <AppText size="small" style={{ lineHeight: 18 }}>
          {t('kc_profit_rule_tip')}
        </AppText>
      </View>
    </Floating>
  );
}

const HEIGHT = 320;

/** A chart of the income by day. At first it shows the last week. */
function IncomeEcharts() {
  const t = useTexts();
  const [kind, setKind] = useState(0);
  const { data, failure } = useApiQuery(getIncomeCurves, undefined);
  const points = (kind === 0 ? data?.SellCurves : data?.RentCurves) ?? [];
  return (
    <View style={{ gap: space.m }}>
      <Segments titles={[t('wallet_flow_sale'), t('wallet_flow_rent')]} index={kind} onChange={setKind} />
      <View style={{ minHeight: HEIGHT + 40 }}>
        {failure ? (
          <FailedView failure={failure} />
        ) : data ? (
          <LineChart
            key={kind}
            height={HEIGHT}
            series={curvesOf(points, t, kind === 0)}
            labels={points.map(labelOf)}
            formatAxis={axisLabel}
            firstPoints={7}
            canHide
          />
        ) : (
          <ChartLoading height={HEIGHT} />
        )}
      </View>
    </View>
  );
}
