import { askOutsidePage } from '@/core/navigation/outsidePages';
import { serviceOrigin } from '@/core/settings';
import { t } from '@/core/i18n/texts';

/** The local service simulates the camera: its page lets the user choose the code. */
export async function loadScanViewWithResult(): Promise<string | undefined> {
  const said = await askOutsidePage(`${serviceOrigin}/play/camera`, t('title_scan'));
  return typeof said?.text === 'string' ? said.text : undefined;
}
