import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { copyText } from '@/platform/clipboard';

/** Copies a text, and says so or that it can't be done. Returns whether it is copied. */
export async function copyAndTell(value: string | Promise<string>, said = t('sy_copy_success')): Promise<boolean> {
  const isCopied = await copyText(value);
  ToastUtil.showText(isCopied ? said : t('copy_failed'));
  return isCopied;
}
