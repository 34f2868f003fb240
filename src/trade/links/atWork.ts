import { showFailure } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';

/** Does something that no button on the screen stands for: the app itself shows that it is at work, and a failure once. */
export async function atWork(work: () => unknown): Promise<void> {
  ToastUtil.showLoading();
  try {
    await work();
  } catch (error) {
    showFailure(error);
  } finally {
    ToastUtil.hideLoading();
  }
}
