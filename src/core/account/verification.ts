import { getTip } from '@/core/api/tips';
import { getCertificate, getCertified, type CertificateStatus } from '@/core/api/verification';
import { callApi, Failure, shownFailure } from '@/core/net/callApi';
import { Router } from '@/core/navigation/router';

export const checkRealName = async (): Promise<boolean> => !!(await callApi(getCertified)).IsCertificate;

/** 0 or nothing: not certified. */
export const isCertified = (info: CertificateStatus): boolean => !!Number(info.IsCertificate ?? 0);

/** Opens the next step of the real-name certification: the form, the application that needs it, or its state. */
export async function getCertificateStatus(): Promise<void> {
  const info = await callApi(getCertificate);
  if (!isCertified(info)) Router.navigate('/RealNameAuth');
  else if (info.State === '审核成功') Router.navigate('/ApplyIntegrityPassage');
  else Router.navigate('/RealNameAuthResult', { info });
}

/** Loads an explanation. Code 3002, there is none, shows no message. */
export const getTips = (tipType: number): Promise<{ tipContent: string }> =>
  callApi(getTip, { tipType }).catch((error: unknown) => {
    throw error instanceof Failure && error.isGone ? shownFailure(error.envelope) : error;
  });
