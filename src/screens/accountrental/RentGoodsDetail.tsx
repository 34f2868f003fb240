import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Download from 'lucide-react-native/icons/download';
import Clock from 'lucide-react-native/icons/clock';
import Gamepad2 from 'lucide-react-native/icons/gamepad-2';
import KeyRound from 'lucide-react-native/icons/key-round';
import LogIn from 'lucide-react-native/icons/log-in';
import MonitorDown from 'lucide-react-native/icons/monitor-down';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { CommonListViewFooter, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getTip } from '@/core/api/tips';
import { compareMoney, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { accountTags, itemsOf } from './account';
import { getRentableAccount, type RentAccountListing } from './api';
import { AccountTags, Heat, HourPrice, TermsStrip } from './parts';
import { RentAccountItemsHeader } from './RentAccountItemsHeader';
import { RentAccountScreenshots } from './RentAccountScreenshots';
import { rentAccount } from './renting';

export interface RentGoodsDetailParams {
  /** The account from the list, shown until its full record has loaded. */
  goodsInfo: RentAccountListing;
}

const RENTAL_QUESTIONS = 41;

const steps = [
  [ShoppingBag, 'ra_step_order'],
  [KeyRound, 'ra_step_code'],
  [Download, 'ra_step_tool'],
  [LogIn, 'ra_step_login'],
  [Gamepad2, 'ra_step_play'],
] as const;

/** The page of a game account for rent: its items, its terms, and how to log in. */
export default function RentGoodsDetail() {
  const { goodsInfo } = useParams('/RentGoodsDetail');
  const { KLVId } = goodsInfo;
  const page = usePage();
  const t = useTexts();
  const colours = useColours();
  const { width } = useScreen();
  const details = useApiQuery(getRentableAccount, { KLVId });
  const account = details.data ?? goodsInfo;
  const questions = useApiQuery(getTip, { tipType: RENTAL_QUESTIONS }, { quiet: true }).data?.tipContent;
  const rent = useAction(() => rentAccount(page, KLVId));

  const [at, setAt] = useState(0);
  const items = itemsOf(account);
  const shown = Math.min(at, items.length - 1);
  useHeader({ title: items[shown]!.GoodName });

  const { MinRentHours: minHours, Discount: offers, Hot, HourRentMoney } = account.KLVListInfo;
  const pictures = account.GoodsImage ?? [];
  return (
    <View style={{ flex: 1 }}>
      <ScrollView contentContainerStyle={{ paddingBottom: space.xl, gap: space.m }}>
        <RentAccountItemsHeader items={items} index={shown} onChange={setAt} />
        <View style={[styles.inset, { gap: space.xs }]}>
          <View style={styles.line}>
            <HourPrice amount={HourRentMoney} size={26} />
            <Heat hot={Hot} />
          </View>
          <AppText size={13} tone="sub" style={tabularNums}>
            {t('ra_account_value')} {RMB}
            {toMoney(account.TotalPrice)}
          </AppText>
        </View>
        <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          <TermsStrip account={account} />
          <View style={{ flexDirection: 'row' }}>
            <AppText size="small" tone="sub" style={{ lineHeight: 17 }}>
              {t('ra_offers')}
            </AppText>
            <AccountTags
              tags={accountTags({ minHours, offers, deposit: account.BondMoney, isLong: true, namesDeposit: true }, t)}
              style={{ flex: 1 }}
            />
          </View>
          <View style={[styles.features, { borderColor: colours.separatorColor }]}>
            <Feature icon={MonitorDown} text={t('ra_login_by_tool')} />
            <Feature icon={Clock} text={t('ra_rent_account_pre_hours', { count: minHours })} />
            {compareMoney(account.BondMoney, 0) <= 0 && <Feature icon={ShieldCheck} text={t('ra_free_deposit')} />}
          </View>
        </View>
        {/* The height of the content below is unknown until it has loaded. */}
        {details.isLoading ? (
          <PageLoading />
        ) : (
          <>
            {details.failure && (
              <CommonListViewFooter state="failed" height={40} onRetry={() => void details.refresh()} />
            )}
            {!!account.Description && (
              <AppText numberOfLines={3} style={[styles.inset, { lineHeight: 21 }]}>
                {account.Description}
              </AppText>
            )}
            {pictures.length > 0 && <RentAccountScreenshots pictures={pictures} />}
            <Section title={t('ra_login_steps')}>
              <View style={[styles.card, styles.steps, { backgroundColor: colours.ItemBackGroundColor }]}>
                {steps.map(([Icon, text]) => (
                  <View key={text} style={styles.step}>
                    <Icon size={22} strokeWidth={1.6} color={colours.AgreementColor} />
                    <AppText size={11} tone="sub" align="center">
                      {t(text)}
                    </AppText>
                  </View>
                ))}
              </View>
            </Section>
            {!!questions && (
              <Section title={t('ra_questions')}>
                <View style={styles.inset}>
                  <ServerHtml html={questions} width={width - 2 * space.l} />
                </View>
              </Section>
            )}
          </>
        )}
      </ScrollView>
      <BottomBar>
        <View style={{ flex: 1 }}>
          <HourPrice amount={HourRentMoney} size={22} />
        </View>
        <Button
          title={t('ra_order_now')}
          height={36}
          isBusy={rent.isBusy}
          onPress={() => void rent.run()}
          style={{ minWidth: 112 }}
        />
      </BottomBar>
    </View>
  );
}

function Feature({ icon: Icon, text }: { icon: typeof Clock; text: string }) {
  const colours = useColours();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.xs }}>
      <Icon size={14} color={colours.PublicityColor} />
      <AppText size="small" tone="sub">
        {text}
      </AppText>
    </View>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={{ gap: space.s }}>
    <AppText size="large" bold accessibilityRole="header" style={styles.inset}>
      {title}
    </AppText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  inset: { paddingHorizontal: space.l },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  card: { marginHorizontal: space.m, padding: space.m, gap: space.m, borderRadius: corner.l },
  features: {
    paddingTop: space.m,
    columnGap: space.l,
    rowGap: space.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    borderTopWidth: 0.5,
  },
  steps: { paddingHorizontal: space.xs, gap: 0, flexDirection: 'row' },
  step: { flex: 1, gap: 6, alignItems: 'center' },
});
