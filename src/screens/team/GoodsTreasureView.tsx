import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import BookOpen from 'lucide-react-native/icons/book-open';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import Users from 'lucide-react-native/icons/users';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient, linearGradient } from '@/components/layout/GradientView';
import { Floating } from '@/components/overlays/Floating';
import { FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getUserInfo, useLatestUser } from '@/core/account/loaders';
import { programmeOf, storedTeamOf } from '@/core/account/programme';
import { accMul, formatNumberMoney, formatNumberMoney1, saveNumber } from '@/core/helpers/money';
import { showFailure } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { ProgrammePage } from '@/core/settings';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { ToastUtil } from '@/core/ToastUtil';
import { Common2F3043, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, mainGradient, space, tabularNums, useScreen } from '@/core/theme/design';
import { getSpbAction, getSpbConfig, getSpbIncome, getTeamRelation } from './api';
import { OpenGoodsTreasurePropModal } from './OpenGoodsTreasurePropModal';

/** A small question mark. A tap opens the explanation of the figure beside it. */
function HelpTip({ text, width }: { text: TextKey; width: number }) {
  const colours = useColours();
  const t = useTexts();
  const { width: window } = useScreen();
  const mark = useRef<View>(null);
  const [place, setPlace] = useState<{ top: number; left: number }>();
  const show = () =>
    mark.current?.measureInWindow((x, y) =>
      setPlace({ top: y + 20, left: Math.max(8, Math.min(x - 7, window - width - 8)) }),
    );
  return (
    <>
      <Touchable ref={mark} label={t('spb_about')} onPress={show}>
        <CircleHelp size={14} color={colours.LightGrayTitleColor} />
      </Touchable>
      {place && (
        <Floating role="dialog" label={t(text)} onClose={() => setPlace(undefined)} style={{ ...place, width }}>
          <View style={styles.tip}>
            <AppText size="small" colour={CommonWhite} style={{ lineHeight: 18 }}>
              {t(text)}
            </AppText>
          </View>
        </Floating>
      )}
    </>
  );
}

function Figure({
  title,
  tip,
  width,
  value,
  size,
}: {
  title: TextKey;
  tip: TextKey;
  width: number;
  value: string;
  size: number;
}) {
  const t = useTexts();
  return (
    <View style={{ flex: 1, gap: 4 }}>
      <View style={styles.label}>
        <AppText size="small" tone="sub" style={{ flexShrink: 1 }}>
          {t(title)}
        </AppText>
        <HelpTip text={tip} width={width} />
      </View>
      <AppText size={size} bold fits style={tabularNums}>
        {value}
      </AppText>
    </View>
  );
}

/** The income from the user's items on sale, with a link to the teams. */
export default function GoodsTreasureView() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { width, insets } = useScreen();
  const isSignedIn = useIsSignedIn();
  useLatestUser();
  const user = useUser();
  const programme = isSignedIn ? programmeOf(user) : 'guest';
  const isActive = programme === 'active';
  const income = useApiQuery(getSpbIncome, undefined, { when: isActive });
  const relation = useApiQuery(getTeamRelation, undefined, { when: isSignedIn, quiet: true });
  const config = useApiQuery(getSpbConfig, undefined, { quiet: true }).data;
  const action = useApiQuery(getSpbAction, undefined, { quiet: true }).data?.ActionText;
  const [isAsking, setAsking] = useState(false);

  const { JoinTeam: hasTeam, TeamId: teamId, Role } = relation.data ?? storedTeamOf(isSignedIn ? user : undefined);
  /** Calls `go` for members of the programme. Others see what they are missing. */
  const withProgramme = (go: () => void) => () => {
    if (programme === 'guest') Router.login(true);
    else if (programme === 'unknown') getUserInfo().catch(showFailure);
    else if (programme === 'inactive') setAsking(true);
    else if (programme === 'disabled')
      ToastUtil.showText(t('spb_disable_remark', { remark: user?.SpbInfo?.Remark ?? '' }));
    else go();
  };
  const openTeam = withProgramme(() => {
    if (hasTeam || Role === 1) page.push('/IncomePlusView', { teamId });
    else page.push('/CreateTeamView');
  });
  const figure = (value: number | string | undefined, write: (value: number | string) => string) =>
    isActive && value !== undefined ? write(value) : '--';
  const ratio = config && saveNumber(accMul(config.IncomeConfig?.FixedRatio ?? 0, 100), 4);

  return (
    <View style={{ flex: 1 }}>
      <ScrollView contentContainerStyle={{ padding: 15, paddingBottom: insets.bottom + space.xl, gap: space.m }}>
        <View
          aria-hidden={ratio === undefined}
          style={[styles.pill, gradient(linearGradient(mainGradient)), ratio === undefined && { opacity: 0 }]}
        >
          <AppText size="small" colour={CommonWhite} align="center">
            {t('spb_listing_gift_income', { fixedRatio: ratio ?? '' })}
          </AppText>
        </View>
        <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          {!isSignedIn && (
            <Touchable onPress={() => Router.login(true)} style={styles.login}>
              <AppText colour={colours.PriceColor} style={{ flex: 1 }}>
                {t('spb_login_to_view')}
              </AppText>
              <AppText tone="theme">{t('login_now')}</AppText>
              <ChevronRight size={16} color={colours.ThemeColor} />
            </Touchable>
          )}
          {income.failure ? (
            <FailedView failure={income.failure} />
          ) : (
            <>
              <Figure
                title="spb_shelves_goods_reference_price"
                tip="spb_transaction_amount_nothat_30_days"
                width={200}
                value={figure(income.data?.Amount, saveNumber)}
                size={30}
              />
              <View style={styles.columns}>
                <Figure
                  title="spb_daily_income"
                  tip="spb_income_delayed_profit_tip"
                  width={220}
                  value={figure(income.data?.YesterDayIncome, formatNumberMoney)}
                  size={18}
                />
                <Figure
                  title="spb_estimated_revenue"
                  tip="spb_profit_online_stata_tip"
                  width={220}
                  value={figure(income.data?.EstimatedIncome, formatNumberMoney1)}
                  size={18}
                />
                <Touchable
                  label={t(hasTeam ? 'sy_tuanduishouyi' : 'spb_my_team')}
                  onPress={openTeam}
                  style={styles.team}
                >
                  <Users size={22} color={colours.ThemeColor} />
                </Touchable>
              </View>
            </>
          )}
          <View style={styles.columns}>
            {isActive ? (
              <>
                <Button
                  title={t('spb_settlement_income')}
                  isMain={false}
                  onPress={() => page.push('/IncomeDetailView')}
                  style={{ flex: 1 }}
                />
                <Button
                  title={t('spb_add_goods_shelves')}
                  onPress={() => page.navigate('/StockContainer')}
                  style={{ flex: 1 }}
                />
              </>
            ) : (
              <Button
                title={t(programme === 'unknown' ? 'try_again' : 'spb_activate_now')}
                onPress={withProgramme(() => undefined)}
                style={{ flex: 1 }}
              />
            )}
          </View>
        </View>
        <Touchable
          onPress={() =>
            page.push('/CommonWebView', {
              title: t('spb_guide'),
              url: ProgrammePage,
            })
          }
          style={[styles.guide, gradient('linear-gradient(90deg, #5566E8, #7C4FDB)')]}
        >
          <BookOpen size={28} strokeWidth={1.6} color={CommonWhite} />
          <View style={{ flex: 1, gap: 2 }}>
            <AppText size="large" bold colour={CommonWhite}>
              {t('spb_guide')}
            </AppText>
            <AppText size="small" colour={CommonWhite}>
              {t('spb_guide_about')}
            </AppText>
          </View>
          <ChevronRight size={18} color={CommonWhite} />
        </Touchable>
        <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          <AppText size="large" bold accessibilityRole="header">
            {t('spb_welfare')}
          </AppText>
          <AppText tone="sub">{t('spb_welfare_about')}</AppText>
          <Button
            title={t(hasTeam ? 'sy_tuanduishouyi' : 'spb_my_team')}
            isMain={false}
            isDisabled={isSignedIn && relation.isLoading}
            onPress={openTeam}
          />
        </View>
        {!!action && (
          <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
            <ServerHtml
              html={action}
              width={width - 60}
              onLink={(url) => page.push('/CommonWebView', { title: '', url })}
            />
          </View>
        )}
      </ScrollView>
      <OpenGoodsTreasurePropModal
        visible={isAsking && !isActive}
        onCloseSpb={() => setAsking(false)}
        OpenSpbCallBack={() => setAsking(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'center', paddingHorizontal: space.m, paddingVertical: 6, borderRadius: 16 },
  card: { padding: 15, gap: space.m, borderRadius: corner.l },
  guide: { padding: 15, gap: space.m, flexDirection: 'row', alignItems: 'center', borderRadius: corner.l },
  login: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  columns: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  team: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  tip: { padding: space.m, borderRadius: corner.s, backgroundColor: Common2F3043 },
});
