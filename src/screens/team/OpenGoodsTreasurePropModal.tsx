import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Gem from 'lucide-react-native/icons/gem';
import { Button } from '@/components/buttons/Button';
import { AgreementRow } from '@/components/forms/AgreementRow';
import { gradient, linearGradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { activateProgramme } from '@/core/account/programme';
import { Failure } from '@/core/net/callApi';
import { showFailure, useAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { useIsSignedIn } from '@/core/login/session';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, mainGradient, space } from '@/core/theme/design';

interface ActivationProps {
  visible: boolean;
  onCloseSpb: () => void;
  /** Called once the programme is active. */
  OpenSpbCallBack: () => void;
}

const UNCERTIFIED = 500010;

/**
 * Activates the goods-treasure programme. It has no close button, so it only covers the screen's content: the back
 * arrow and the tabs of home stay usable.
 */
export const OpenGoodsTreasurePropModal = ({ visible, ...others }: ActivationProps) =>
  visible && <Activation {...others} />;

function Activation({ onCloseSpb, OpenSpbCallBack }: Omit<ActivationProps, 'visible'>) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const [isAgreed, setAgreed] = useState(false);
  const activate = useAction(async () => {
    try {
      await activateProgramme();
    } catch (error) {
      if (!(error instanceof Failure) || error.isUnreached) throw error;
      if (!error.is(UNCERTIFIED)) showFailure(error);
      else page.navigate('/TipRealAuth', { type: 0 });
      onCloseSpb();
      return;
    }
    OpenSpbCallBack();
  });
  const submit = () => {
    if (!isAgreed) ToastUtil.showBottomToast(t('spb_read_and_agree_service'));
    else if (isSignedIn) void activate.run();
    else Router.login(true);
  };
  return (
    <View style={styles.mask}>
      <View
        role="dialog"
        aria-label={t('spb_activate_headline')}
        style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}
      >
        <View style={[styles.picture, gradient(linearGradient(mainGradient))]}>
          <Gem size={54} strokeWidth={1.2} color={CommonWhite} />
        </View>
        <AppText size="large" bold align="center" style={{ paddingHorizontal: space.l }}>
          {t('spb_activate_headline')}
        </AppText>
        <View style={styles.agreement}>
          <AgreementRow
            isOn={isAgreed}
            onChange={setAgreed}
            links={[
              {
                title: t('spb_spb_agreement_with_bracket'),
                onOpen: () => {
                  onCloseSpb();
                  page.push('/AggrementWeb', { title: t('spb_spb_agreement'), id: '401' });
                },
              },
            ]}
          />
        </View>
        <Button
          title={t('spb_activate_now')}
          isBusy={activate.isBusy}
          onPress={submit}
          style={{ margin: space.l, marginTop: 0 }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  mask: {
    ...StyleSheet.absoluteFill,
    padding: 40,
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: { width: '100%', maxWidth: 340, gap: space.m, borderRadius: corner.l, overflow: 'hidden' },
  picture: { height: 120, alignItems: 'center', justifyContent: 'center' },
  agreement: { paddingHorizontal: space.l, alignItems: 'center' },
});
