import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { CaptchaPage } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { PageDialog } from '@/components/overlays/PageDialog';

/** The captcha service's response. Only these two are sent to the server. */
export interface CaptchaResult {
  ticket: string;
  randstr: string;
}

interface VerifyCodeViewProps {
  visible: boolean;
  /** From the server's captcha configuration. */
  tencentCodeAppID: string;
  success: (result: CaptchaResult) => void;
  /** Closed or failed. The owner hides the view in both cases. */
  cancel: () => void;
}

/** The captcha before a code is sent or a request limit is lifted. */
export function VerifyCodeView({ visible, tencentCodeAppID, success, cancel }: VerifyCodeViewProps) {
  const t = useTexts();
  useEffect(() => {
    if (visible) Keyboard.dismiss();
  }, [visible]);
  if (!visible) return null;
  return (
    <PageDialog
      address={`${CaptchaPage}?appId=${encodeURIComponent(tencentCodeAppID)}`}
      title={t('captcha_title')}
      onMessage={({ ticket, randstr }) =>
        ticket && randstr ? success({ ticket: String(ticket), randstr: String(randstr) }) : cancel()
      }
      onClose={cancel}
    />
  );
}
