import { useEffect, useEffectEvent, useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useDialog } from '@/components/overlays/useDialog';
import { confirmFaceCheck, openFaceCheck, passFaceCheck } from '@/core/account/faceVerification';
import { isCertified } from '@/core/account/verification';
import { getCertificate, type CertificateStatus } from '@/core/api/verification';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { usePage } from '@/core/navigation/page';
import { hasFaceCertificate } from './api';

/** Checks the applicant's identity: first the certified name, then the face. */
export function useApplicant() {
  const page = usePage();
  const t = useTexts();
  const certificate = useApiQuery(getCertificate, undefined, { fresh: true });
  const info = certificate.data;
  const isKnown = !!info && isCertified(info);
  /** The response after which the user didn't want to prove their name. */
  const [declined, setDeclined] = useState<CertificateStatus>();
  const question = useDialog<'face'>();

  /** Whether the face is certified, or needn't be. If not, a dialog leads to the check. */
  const needFace = async () => {
    if (await callApi(hasFaceCertificate)) return true;
    const { IsFace } = await openFaceCheck(page, { Source: 2 });
    if (IsFace) question.show('face');
    return !IsFace;
  };
  const prepare = useQuickAction(needFace);
  const arrive = useEffectEvent(() => void prepare.run());
  useEffect(() => {
    if (isKnown) arrive();
  }, [isKnown]);
  const checkFace = useAction(async () => {
    // One that has failed can't be used again.
    const check = await openFaceCheck(page, { Source: 2 });
    if (check.IsFace && !(await passFaceCheck(check))) return ToastUtil.showLongText(t('face_auth_fail'));
    if (!check.IsFace || (await confirmFaceCheck())) question.close();
  });

  const dialogs = (
    <>
      <CommonAlert
        visible={!!question.open}
        title={t('fact_auth')}
        message={t('fact_auth_tip_for_cxt')}
        cancel={t('cancel')}
        sure={t('mine_go_to_verify')}
        isBusy={checkFace.isBusy}
        closeClick={question.close}
        sureClick={() => void checkFace.run()}
      />
      <CommonAlert
        visible={!!info && !isKnown && declined !== info}
        message={t('spb_real_name_auth_alert_title')}
        sure={t('spb_auth_name')}
        closeClick={() => setDeclined(info)}
        sureClick={() => {
          setDeclined(info);
          Router.navigate('/RealNameAuth');
        }}
      />
    </>
  );
  return {
    certificate,
    /** The certificate; undefined if the user has none. */
    known: isKnown ? info : undefined,
    /** Opens the dialog that leads to the certification, or loads the certificate again where that has failed. */
    askForName: async () => {
      setDeclined(undefined);
      if (!info) await certificate.refresh();
    },
    needFace,
    dialogs,
  };
}
