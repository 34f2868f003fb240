import { askOutsidePage } from '@/core/navigation/outsidePages';
import { serviceOrigin } from '@/core/settings';
import { t } from '@/core/i18n/texts';

/** The local service stands in for the camera: on its page the user chooses what to scan. */
export async function loadScanViewWithResult(): Promise<string | undefined> {
  const said = await askOutsidePage(`${serviceOrigin}/play/camera`, t('title_scan'));
  return typeof said?.text === 'string' ? said.text : undefined;
}
