import { Failure } from '@/core/net/callApi';
import { showFailure } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';

/**
 * Runs an action that has no button on the screen, with a loading indicator over the app. Shows a failure once. Returns
 * false if the servers couldn't be reached, so that it can be tried again.
 */
export async function withLoading(work: () => unknown): Promise<boolean> {
  try {
    await ToastUtil.showLoading(async () => work());
    return true;
  } catch (error) {
    showFailure(error);
    return !(error instanceof Failure && error.isUnreached);
  }
}
