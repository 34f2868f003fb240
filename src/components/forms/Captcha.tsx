import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { isEmpty } from '@/core/helpers/checks';
import { CaptchaScript } from '@/core/settings';
import { type Language, useLanguage, useTexts } from '@/core/i18n/texts';
import { useIsDark } from '@/core/theme/colours';
import { ToastUtil } from '@/core/ToastUtil';
import { PageDialog } from '@/components/overlays/PageDialog';

/** The captcha service's response. Only these two are sent to the server. */
export interface CaptchaResult {
  ticket: string;
  randstr: string;
}

/**
 * The page in which the service's script shows the captcha. It is transparent only in the colour scheme of what is around it. The result is
 * empty when the script can't be loaded.
 */
const pageFor = (appId: string, isDark: boolean, language: Language) => `<!doctype html>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=0.85, user-scalable=no">
<style>:root { color-scheme: ${isDark ? 'dark' : 'light'}; background: transparent }</style>
<body>
<script src="${CaptchaScript}"></script>
<script>
  const tell = (result) => {
    const text = JSON.stringify(result);
    window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*');
  };
  try {
    new TencentCaptcha(${JSON.stringify(String(appId)).replace(/</g, '\\u003c')}, tell, { userLanguage: '${language === 'zh' ? 'zh-cn' : 'en'}' }).show();
  } catch {
    tell({});
  }
</script>`;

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
  const isDark = useIsDark();
  const language = useLanguage();
  useEffect(() => {
    if (visible) Keyboard.dismiss();
  }, [visible]);
  if (!visible) return null;
  return (
    <PageDialog
      html={pageFor(tencentCodeAppID, isDark, language)}
      title={t('captcha_title')}
      onMessage={(result) => {
        const { ticket, randstr } = result;
        if (ticket && randstr) return success({ ticket: String(ticket), randstr: String(randstr) });
        if (isEmpty(result)) ToastUtil.showText(t('net_failed'));
        return cancel();
      }}
      onClose={cancel}
    />
  );
}
