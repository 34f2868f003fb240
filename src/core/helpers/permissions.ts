import { askForAlbum, openSettings, saveFromAddress, saveToAlbum } from '@/platform/album';
import { handleImageUrl } from './pictures';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';

export { mayUseCamera as checkCameraScan } from '@/platform/camera';
export { mayLocate as checkLocation } from '@/platform/location';

/** Saves a picture, given as a data URL, to the phone's album and shows the result as a toast. */
export async function downloadImage(picture: string): Promise<void> {
  const [, data] = picture.split('base64,');
  if (!data) return;
  const isSaved = await saveToAlbum(data).then(
    () => true,
    () => false,
  );
  ToastUtil.showBottomToast(t(isSaved ? 'mine_save_success' : 'mine_save_fail'));
}

async function isAlbumAllowed(): Promise<boolean> {
  if (await askForAlbum()) return true;
  ToastUtil.showText(t('allow_storage_first'));
  setTimeout(openSettings, 1000);
  return false;
}

/** Like `downloadImage`, but asks for the permission first. If it is refused, this opens the settings. */
export async function savePicture(picture: string): Promise<void> {
  if (await isAlbumAllowed()) await downloadImage(picture);
}

/** The same for a picture's address on a server. Returns whether it was saved; a failure is shown. */
export async function savePictureFrom(address: string): Promise<boolean> {
  if (!(await isAlbumAllowed())) return false;
  const isSaved = await saveFromAddress(handleImageUrl(address) ?? '').then(
    () => true,
    () => false,
  );
  if (!isSaved) ToastUtil.showBottomToast(t('mine_save_fail'));
  return isSaved;
}
