import { ActivityIndicator } from 'react-native';
import { VerifyCodeView, type CaptchaResult } from '@/components/forms/Captcha';
import { ModalContainer } from '@/components/overlays/Dialog';
import { liftLimit } from '@/core/api/login';
import { useAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { CommonWhite } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

/** The captcha after too many requests. Blocked requests wait until it is solved or closed. */
export default function TCaptchaView() {
  const { TCodeAppID, guid, onEnd } = useParams('/TCaptchaView');
  const page = usePage();
  const t = useTexts();

  const { run, isBusy } = useAction(async ({ ticket, randstr }: CaptchaResult) => {
    const isLifted = await callApi(liftLimit, { Guid: guid, Ticket: ticket, Randstr: randstr }, { quiet: true }).catch(
      () => false,
    );
    if (isLifted) {
      onEnd(true);
      page.close();
      return;
    }
    ToastUtil.showText(t('hk_refresh_and_retry'));
  });

  // `VerifyCodeView` unmounts during the request, so that a new captcha appears if the server rejects the solution.
  if (isBusy)
    return (
      <ModalContainer
        onClose={page.close}
        animationType="none"
        label={t('captcha_title')}
        style={{ alignItems: 'center', justifyContent: 'center' }}
      >
        <ActivityIndicator color={CommonWhite} />
      </ModalContainer>
    );
  return (
    <VerifyCodeView visible tencentCodeAppID={TCodeAppID} success={(result) => void run(result)} cancel={page.close} />
  );
}
