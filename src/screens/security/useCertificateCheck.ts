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

/** How often, and how far apart, the certificate is asked for again. */
const CHECKS = 5;
const BETWEEN = 2000;

/**
 * Certification ends in the payment app, and the server may learn of it a little later. `expect` says that the user is on the way there;
 * back on this screen, the certificate is asked for: at once, then five times. After a payment it may take longer, so each return asks again.
 */
export function useCertificateCheck(onCertified: (info: CertificateStatus) => void) {
  const page = usePage();
  const expected = useRef<'soon' | 'sometime'>(undefined);
  const isHere = () => page.isInFront() && AppState.currentState !== 'background';

  const check = useQuickAction(async () => {
    for (let checks = 0; checks <= CHECKS; checks++) {
      if (checks) await pause(BETWEEN);
      // The next return starts over. What is in front now may show the certificate, too.
      if (!isHere()) return reload();
      const isLast = checks === CHECKS;
      const response = callApi(getCertificate, undefined, { quiet: !isLast });
      const info = await (isLast ? response : response.catch(() => undefined));
      if (info && isCertified(info)) {
        // The user's record may take seconds to load, and the next tap would ask for the name again.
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
    /** For whoever comes back without leaving the app. */
    check: (hasPaid = false) => {
      expected.current = hasPaid ? 'sometime' : 'soon';
      void check.run();
    },
  };
}
