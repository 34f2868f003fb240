import { t } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { getPosition, openLocationSettings, type Position } from '@/platform/location';

/** Reads where the phone is, for identity checks. Resolves with nothing when there is no position: the user has been told why. */
export async function locate(page: OpenPage): Promise<Position | undefined> {
  const found = await getPosition();
  if (typeof found === 'object') return found;
  if (found === 'off') ToastUtil.showLongText(t('turn_on_location'));
  else if (found === 'late') ToastUtil.showText(t('position_late'));
  else {
    const isDenied = found === 'denied';
    const message = t(isDenied ? 'sak_open_local_persion' : 'open_local_persion_in_setting');
    if (!(await page.ask({ title: t('open_local_persion'), message }))) return undefined;
    if (isDenied) return locate(page);
    openLocationSettings();
  }
  return undefined;
}
