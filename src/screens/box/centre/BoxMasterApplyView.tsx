import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import FileText from 'lucide-react-native/icons/file-text';
import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import ShieldQuestion from 'lucide-react-native/icons/shield-question-mark';
import Wallet from 'lucide-react-native/icons/wallet';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AgreementRow } from '@/components/forms/AgreementRow';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getArticleByNumber } from '@/core/api/help';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { useApiQuery } from '@/core/net/queries';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { CashDeskType } from '@/trade/payment/payable';
import { PayButton } from '@/trade/payment/PayButton';
import type { BoxMasterInfo } from '../api';
import { accent, orange } from '../colours';
import { OwnerMenu } from './BoxMasterCenteInfo';
import { DEPOSIT } from './deposit';
import type { ApplyStep, IntegrityPayStatus } from './application';

const AGREEMENT = 170;
const titles: TextKey[] = ['box_apply_integrity', 'box_apply_deposit', 'box_apply_agreement'];

const states: Record<IntegrityPayStatus, { icon: typeof Wallet; colour: string; text: TextKey; action: TextKey }> = {
  ENABLED: { icon: ShieldCheck, colour: '#7FD08A', text: 'box_activated_dudirEdir', action: 'sy_nextstep' },
  ERROR: { icon: ShieldAlert, colour: orange, text: 'box_dudirEdir_error', action: 'box_handle' },
  DISABLED: { icon: ShieldQuestion, colour: accent, text: 'box_not_yet_activated_dudirEdir', action: 'apply_opening' },
};

interface BoxMasterApplyViewProps {
  step: ApplyStep;
  /** Whether the deposit still has to be paid. */
  showPaydeposit: boolean;
  integrityPayStatus: IntegrityPayStatus;
  /** Set for owners whose trust programme isn't active. They still need the menu, to deliver sold cases. */
  owner?: BoxMasterInfo;
  isBusy: boolean;
  /** Opens the trust programme. */
  onIntegrity: () => void;
  /** Goes to the next or previous step. */
  onMove: (by: 1 | -1) => void;
  onPay: () => void;
  onCashOut: () => void;
  onApply: () => void;
}

/** The application to sell cases, in three steps. */
export function BoxMasterApplyView({
  step,
  showPaydeposit,
  integrityPayStatus,
  owner,
  isBusy,
  onIntegrity,
  onMove,
  onPay,
  onCashOut,
  onApply,
}: BoxMasterApplyViewProps) {
  const t = useTexts();
  const { insets } = useScreen();
  const [isAgreed, setAgreed] = useState(false);
  const look = { isBusy, style: { flex: 1 } };
  const button = (title: string, onPress: () => void) => <Button title={title} onPress={onPress} {...look} />;
  const next = () => onMove(1);
  const giveUpDeposit = (
    <Button
      commits
      title={t('box_give_up_deposit')}
      isMain={false}
      isBusy={isBusy}
      onPress={onCashOut}
      titleStyle={{ fontSize: 13 }}
      style={{ flex: 1.4, paddingHorizontal: space.s }}
    />
  );
  const { icon: StateIcon, colour, text, action } = states[integrityPayStatus];

  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom: space.xl + insets.bottom }]}>
      <Steps step={step} />
      {step === 0 && (
        <>
          <Card icon={StateIcon} colour={colour} title={t('box_apply_integrity')}>
            <AppText tone="sub" align="center">
              {t('box_apply_integrity_about')}
            </AppText>
            <AppText bold colour={colour} align="center">
              {t(text)}
            </AppText>
          </Card>
          <View style={styles.buttons}>
            {!owner && !showPaydeposit && integrityPayStatus !== 'ENABLED' && giveUpDeposit}
            {button(t(action), integrityPayStatus === 'ENABLED' ? next : onIntegrity)}
          </View>
          {owner && <OwnerMenu info={owner} />}
        </>
      )}
      {step === 1 && (
        <>
          <Card icon={Wallet} colour={accent} title={t('box_apply_deposit')}>
            <AppText tone="sub" align="center">
              {t('box_apply_deposit_about')}
            </AppText>
            <Price amount={DEPOSIT} size={30} align="center" />
            {!showPaydeposit && (
              <AppText size="small" colour="#7FD08A">
                {t('box_deposit_paid')}
              </AppText>
            )}
          </Card>
          <View style={styles.buttons}>
            {showPaydeposit ? (
              <PayButton
                purpose={{ type: CashDeskType.caseOwnerDeposit }}
                title={t('box_pay_deposit')}
                onPress={onPay}
                {...look}
              />
            ) : (
              <>
                {giveUpDeposit}
                <Button title={t('sy_nextstep')} isDisabled={isBusy} onPress={next} style={{ flex: 1 }} />
              </>
            )}
          </View>
        </>
      )}
      {step === 2 && (
        <>
          <Card icon={FileText} colour={accent} title={t('box_apply_agreement')}>
            <Agreement />
          </Card>
          <View style={{ alignItems: 'center' }}>
            <AgreementRow
              isOn={isAgreed}
              onChange={setAgreed}
              links={[
                {
                  title: t('login_user_agreement_with_bracket'),
                  onOpen: () => openAgreement(t('box_owner_agreement')),
                },
              ]}
            />
          </View>
          <View style={styles.buttons}>
            {button(t('box_become_owner'), () => (isAgreed ? onApply() : ToastUtil.showText(t('box_agree_first'))))}
          </View>
        </>
      )}
      {step > 0 && (
        <Touchable disabled={isBusy} onPress={() => onMove(-1)} style={styles.back}>
          <AppText tone="theme">{t('box_step_back')}</AppText>
        </Touchable>
      )}
    </ScrollView>
  );
}

/** The progress of the application. */
function Steps({ step }: { step: ApplyStep }) {
  const t = useTexts();
  const colours = useColours();
  return (
    <View style={{ flexDirection: 'row' }}>
      {titles.map((title, at) => {
        const isReached = at <= step;
        return (
          <View key={title} style={{ flex: 1, alignItems: 'center', gap: 6 }}>
            {at > 0 && <View style={[styles.line, { backgroundColor: isReached ? accent : colours.borderColor }]} />}
            <View
              style={[
                styles.dot,
                { borderColor: isReached ? accent : colours.borderColor },
                isReached && { backgroundColor: at === step ? accent : '#0C4A78' },
              ]}
            >
              <AppText size="small" bold colour={isReached ? CommonWhite : colours.LightGrayTitleColor}>
                {at + 1}
              </AppText>
            </View>
            <AppText size="small" align="center" tone={at === step ? 'main' : 'light'} bold={at === step}>
              {t(title)}
            </AppText>
          </View>
        );
      })}
    </View>
  );
}

interface CardProps {
  icon: typeof Wallet;
  colour: string;
  title: string;
  children: ReactNode;
}

const Card = ({ icon: Icon, colour, title, children }: CardProps) => (
  <View style={styles.card}>
    <View style={[styles.icon, { borderColor: colour }]}>
      <Icon size={30} strokeWidth={1.6} color={colour} />
    </View>
    <AppText size="title" bold accessibilityRole="header">
      {title}
    </AppText>
    {children}
  </View>
);

const openAgreement = (title: string) => frontPage().push('/HelpByTypeDetails', { title, contentNo: AGREEMENT });

/** The agreement scrolls in its own area, so that the buttons stay visible. */
function Agreement() {
  const { width } = useScreen();
  const article = useApiQuery(getArticleByNumber, { contentNo: AGREEMENT, isAppUsed: true }, { quiet: true });
  return (
    <View style={styles.agreement}>
      {article.data ? (
        <ScrollView nestedScrollEnabled contentContainerStyle={{ padding: space.m }}>
          <ServerHtml html={article.data.Content ?? ''} width={width - 4 * space.l - 2 * space.m} fontSize={13} />
        </ScrollView>
      ) : article.failure ? (
        <FailedView failure={article.failure} />
      ) : (
        <LoadingView />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: space.l, gap: space.l },
  line: { position: 'absolute', top: 13, left: '-50%', right: '50%', marginHorizontal: 18, height: 2, borderRadius: 1 },
  dot: { width: 28, height: 28, borderRadius: 14, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  card: {
    padding: space.l,
    paddingTop: space.xl,
    alignItems: 'center',
    gap: space.m,
    borderRadius: corner.l,
    borderWidth: 1,
    borderColor: 'rgba(0, 174, 255, 0.25)',
    backgroundColor: 'rgba(16, 35, 58, 0.82)',
  },
  icon: { width: 64, height: 64, borderRadius: 32, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  agreement: {
    alignSelf: 'stretch',
    height: 280,
    borderRadius: corner.s,
    overflow: 'hidden',
    backgroundColor: 'rgba(6, 15, 27, 0.6)',
  },
  buttons: { flexDirection: 'row', gap: space.m },
  back: { minHeight: 40, alignSelf: 'center', justifyContent: 'center' },
});
