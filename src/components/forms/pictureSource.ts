import { t, type TextKey } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';
import { openSettings } from '@/platform/album';
import { requestCamera } from '@/platform/camera';
import { requestLibrary } from '@/platform/picker';

const texts = {
  camera: { title: 'setting_on_camera_permissions', inSettings: 'camera_in_settings', why: 'setting_on_camera_tip' },
  library: { title: 'allow_album', inSettings: 'album_in_settings', why: 'album_wanted_for' },
} as const satisfies Record<string, Record<string, TextKey>>;

/**
 * Opens the camera or the album once they are allowed. After a refusal it says what they are wanted for, and asks again or leads to the phone's
 * settings. `why`: what the camera is wanted for, unless that is a photo.
 */
export async function withPermission(
  page: OpenPage,
  from: keyof typeof texts,
  open: () => void,
  why: TextKey = texts[from].why,
): Promise<void> {
  const answer = await (from === 'camera' ? requestCamera() : requestLibrary());
  if (answer === 'granted') return open();
  const isBlocked = answer === 'blocked';
  const message = t(isBlocked ? texts[from].inSettings : why);
  if (!(await page.ask({ title: t(texts[from].title), message }))) return undefined;
  if (!isBlocked) return withPermission(page, from, open, why);
  await openSettings();
  return undefined;
}
