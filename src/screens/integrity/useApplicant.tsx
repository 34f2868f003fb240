import { useEffect, useEffectEvent } from 'react';
import { confirmFaceCheck, openFaceCheck, passFaceCheck } from '@/core/account/faceVerification';
import { isCertified } from '@/core/account/verification';
import { getCertificate } from '@/core/api/verification';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { usePage } from '@/core/navigation/page';
import { hasFaceCertificate } from './api';

/** Checks the applicant's identity: first the certified name, then the face. */
export function useApplicant() {
  const page = usePage();
  const t = useTexts();
  const certificate = useApiQuery(getCertificate, undefined, { fresh: true });
  const info = certificate.data;
  const isKnown = info && isCertified(info);

  /** Opens the certification, or reloads the certificate if loading it has failed. */
  const askForName = async () => {
    if (!info) return certificate.refresh();
    const message = { message: t('spb_real_name_auth_alert_title'), sure: t('spb_auth_name') };
    if (await page.tell(message)) page.navigate('/RealNameAuth');
  };
  /** Resolves to `true` if the face is certified, or if that isn't required. Otherwise starts the check. */
  const needFace = async () => {
    if (await callApi(hasFaceCertificate)) return true;
    const check = await openFaceCheck(page, { Source: 2 });
    if (!check.IsFace) return true;
    const question = { title: t('fact_auth'), message: t('fact_auth_tip_for_cxt'), sure: t('mine_go_to_verify') };
    if (!(await page.ask(question))) return false;
    if (await passFaceCheck(check)) await confirmFaceCheck();
    else ToastUtil.showLongText(t('face_auth_fail'));
    // After passing the check, the user submits the application again.
    return false;
  };
  const prepare = useQuickAction(async () => (isKnown ? needFace() : askForName()));
  const arrive = useEffectEvent(() => void prepare.run());
  useEffect(() => {
    if (isKnown !== undefined) arrive();
  }, [isKnown]);
  return {
    certificate,
    /** The certificate; undefined if the user has none. */
    known: isKnown ? info : undefined,
    askForName,
    needFace,
    /** Whether the check is in progress. */
    isBusy: prepare.isBusy,
  };
}
