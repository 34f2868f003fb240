import { useRef } from 'react';
import { AppState } from 'react-native';
import { editUser } from '@/core/account/loaders';
import { isCertified } from '@/core/account/verification';
import { getCertificate, type CertificateStatus } from '@/core/api/verification';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { useAppReturn } from '@/core/navigation/appReturn';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';

/** How often the certificate is checked, and the interval in milliseconds. */
const CHECKS = 5;
const BETWEEN = 2000;

/**
 * Waits for the result of a certification in the payment app, which the server may learn of a little later. Call
 * `expect` when the user goes there. Back on this screen, the certificate is checked at once and then five more times.
 * A payment can take longer, so each further return checks again.
 */
export function useCertificateCheck(onCertified: (info: CertificateStatus) => void) {
  const page = usePage();
  const expected = useRef<'soon' | 'sometime'>(undefined);
  const isHere = () => page.isInFront() && AppState.currentState !== 'background';

  const check = useQuickAction(async () => {
    for (let checks = 0; checks <= CHECKS; checks++) {
      if (checks) await pause(BETWEEN);
      // If the user is elsewhere, the next return starts again. The page in front may also show the certificate.
      if (!isHere()) return reload();
      const isLast = checks === CHECKS;
      const response = callApi(getCertificate, undefined, { quiet: !isLast });
      const info = await (isLast ? response : response.catch(() => undefined));
      if (info && isCertified(info)) {
        // The user's record may take seconds to load. Until then, the next tap would ask for the name again.
        editUser({ CardCert: true });
        reload();
        if (!isHere()) return;
        expected.current = undefined;
        onCertified(info);
        return;
      }
    }
    if (expected.current === 'soon') expected.current = undefined;
    ToastUtil.showLongText(t('set_real_name_authen_error'));
  });
  const resume = () => void (expected.current && isHere() && !check.isBusy && check.run());
  useOnReturn(resume);
  useAppReturn(resume);

  return {
    isBusy: check.isBusy,
    expect: () => void (expected.current = 'soon'),
    forget: () => void (expected.current = undefined),
    /** For returns without leaving the app. */
    check: (hasPaid = false) => {
      expected.current = hasPaid ? 'sometime' : 'soon';
      void check.run();
    },
  };
}
