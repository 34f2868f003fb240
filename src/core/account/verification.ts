import { getTip } from '@/core/api/tips';
import { getCertificate, getCertified, type CertificateStatus } from '@/core/api/verification';
import { callApi, Failure, shownFailure } from '@/core/net/callApi';
import { Router } from '@/core/navigation/router';

export const checkRealName = async (): Promise<boolean> => !!(await callApi(getCertified)).IsCertificate;

export const isCertified = (info: CertificateStatus | null): info is CertificateStatus => !!info?.IsCertificate;

/** Opens the next step of the real-name certification: the form, the application that needs it, or its state. */
export async function getCertificateStatus(): Promise<void> {
  const info = await callApi(getCertificate);
  if (!isCertified(info)) Router.navigate('/RealNameAuth');
  else if (info.State === '审核成功') Router.navigate('/ApplyIntegrityPassage');
  else Router.navigate('/RealNameAuthResult', { info });
}

/** Loads an explanation. Where there is none, which servers say with code 3002 or no data, no message shows. */
export async function getTips(tipType: number): Promise<{ tipContent: string }> {
  const tip = await callApi(getTip, { tipType }).catch((error: unknown) => {
    if (error instanceof Failure && error.isGone) return null;
    throw error;
  });
  if (!tip) throw shownFailure();
  return tip;
}
