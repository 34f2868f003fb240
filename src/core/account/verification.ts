import { getTip } from '@/core/api/tips';
import { getCertificate, getCertified } from '@/core/api/verification';
import { callApi, Failure, shownFailure } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';

export const checkRealName = async (): Promise<boolean> => !!(await callApi(getCertified)).IsCertificate;

/** Opens what comes next for the user's certificate: the form, the application that needs it, or how it stands. */
export async function getCertificateStatus(): Promise<void> {
  const info = await callApi(getCertificate);
  if (Number(info.IsCertificate) === 0) {
    // Where to go when the user has proved who he is.
    stored.set('SpecialSkipNameKey', Router.getCurrentRouteName() ?? '');
    Router.navigate('/RealNameAuth');
  } else if (info.State === '审核成功') Router.navigate('/ApplyIntegrityPassage');
  else Router.navigate('/RealNameAuthResult', { info });
}

/** A text that explains something. That there is none (3002) is nothing to tell the user. */
export const getTips = (tipType: number): Promise<{ tipContent: string }> =>
  callApi(getTip, { tipType }).catch((error: unknown) => {
    throw error instanceof Failure && error.is(3002) ? shownFailure(error.envelope) : error;
  });
