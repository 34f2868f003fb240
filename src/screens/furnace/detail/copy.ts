import { t, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { copyText } from '@/platform/clipboard';

/** Copies a text, and says so. */
export const copy = async (text: string, done: TextKey): Promise<void> =>
  ToastUtil.showText(t((await copyText(text)) ? done : 'copy_failed'));
