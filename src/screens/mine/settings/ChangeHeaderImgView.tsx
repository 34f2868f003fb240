import { View } from 'react-native';
import { ActionRow, RowGroup } from '@/components/forms/SettingRows';
import { usePictureSource } from '@/components/forms/usePictureSource';
import { Sheet } from '@/components/overlays/Dialog';
import { emit } from '@/core/events';
import { Router, useScreenKey } from '@/core/navigation/router';
import { showFailure } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { uploadImageWithPaths } from '@/core/net/upload';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { space } from '@/core/theme/design';
import { offersCameraItself, pickFiles, takeFile, type PickedFile } from '@/platform/picker';
import { modifyHeadAvatar } from '../api';

const options = { crop: { width: 400, height: 400 }, quality: 0.5 };

/** Makes the picked picture the user's, also when they have left the settings meanwhile. */
async function change(picking: Promise<PickedFile | undefined>, done: string): Promise<void> {
  try {
    const picture = await picking;
    if (!picture) return;
    const [url = ''] = await uploadImageWithPaths([picture.uri]);
    const onMessage = (said: string) => ToastUtil.showText(said || done);
    await callApi(modifyHeadAvatar, { headAvatar: url }, { onMessage });
    emit('UerIconUploadSuccessNotice', { url });
  } catch (error) {
    showFailure(error);
  }
}

/** What can be done with the user's picture: look at it, pick another one, or take one. */
export default function ChangeHeaderImgView() {
  const t = useTexts();
  const key = useScreenKey();
  const { withPermission, prompt } = usePictureSource();
  const close = () => Router.close(key);
  return (
    <Sheet label={t('setting_user_img')} onClose={close}>
      <View style={{ padding: space.m, gap: space.s }}>
        <RowGroup>
          <ActionRow
            title={t('setting_changeuserimg_lookimg')}
            onPress={() => {
              emit('checkBigImg');
              close();
            }}
          />
          <ActionRow
            title={t('setting_selectimg_fromalbum')}
            onPress={() =>
              void withPermission('library', () => {
                close();
                void change(
                  pickFiles(options).then(([picture]) => picture),
                  t('picture_changed'),
                );
              })
            }
          />
          {!offersCameraItself && (
            <ActionRow
              title={t('setting_take_photos')}
              onPress={() =>
                void withPermission('camera', () => {
                  close();
                  void change(takeFile(options), t('picture_changed'));
                })
              }
            />
          )}
        </RowGroup>
        <RowGroup>
          <ActionRow title={t('cancel')} onPress={close} />
        </RowGroup>
      </View>
      {prompt}
    </Sheet>
  );
}
