import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { showFailure } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { uploadImageWithPaths } from '@/core/net/upload';
import { ToastUtil } from '@/core/ToastUtil';
import type { PickedFile } from '@/platform/picker';
import { modifyHeadAvatar } from '../api';

/** Uploads the chosen picture and sets it as the user's, even if they have left the settings meanwhile. */
export async function changePicture(picking: Promise<PickedFile | undefined>): Promise<void> {
  const { login } = session;
  try {
    const picture = await picking;
    if (!picture) return;
    const [headAvatar = ''] = await uploadImageWithPaths([picture.uri]);
    // Another user may have logged in meanwhile.
    if (login !== session.login) return;
    const say = (said: string) => ToastUtil.showText(said || t('picture_changed'));
    await callApi(modifyHeadAvatar, { headAvatar }, { onMessage: say });
    emit('UerIconUploadSuccessNotice');
  } catch (error) {
    showFailure(error);
  }
}
