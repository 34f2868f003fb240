import { askOutsidePage } from '@/core/navigation/outsidePages';
import { serviceOrigin } from '@/core/settings';
import { t } from '@/core/i18n/texts';

/** The local service plays the camera: on its page the person at the screen chooses what lies in front of it. */
export async function loadScanViewWithResult(): Promise<string | undefined> {
  const said = await askOutsidePage(`${serviceOrigin}/play/camera`, t('title_scan'));
  return typeof said?.text === 'string' ? said.text : undefined;
}
