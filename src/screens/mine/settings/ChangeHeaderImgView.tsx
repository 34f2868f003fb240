import { View } from 'react-native';
import { ActionRow, RowGroup } from '@/components/forms/SettingRows';
import { withPermission } from '@/components/forms/pictureSource';
import { Sheet } from '@/components/overlays/Dialog';
import { emit } from '@/core/events';
import { useUser } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { offersCameraItself, pickFiles, takeFile, type PickedFile } from '@/platform/picker';
import { changePicture } from './changePicture';

const options = { crop: { width: 400, height: 400 }, quality: 0.5 };

/** Options for the user's picture: view it, choose another one, or take one. */
export default function ChangeHeaderImgView() {
  const t = useTexts();
  const page = usePage();
  const user = useUser();
  // Closes the sheet only after the picker, since iOS would close both.
  const changeTo = (picking: Promise<PickedFile | undefined>) => void changePicture(picking.finally(page.close));
  return (
    <Sheet label={t('setting_user_img')} onClose={page.close}>
      <View style={{ padding: space.m, gap: space.s }}>
        <RowGroup>
          {!!user?.UserHead && (
            <ActionRow
              title={t('setting_changeuserimg_lookimg')}
              onPress={() => {
                emit('checkBigImg');
                page.close();
              }}
            />
          )}
          <ActionRow
            title={t('setting_selectimg_fromalbum')}
            onPress={() =>
              void withPermission(page, 'library', () => changeTo(pickFiles(options).then(([picture]) => picture)))
            }
          />
          {!offersCameraItself && (
            <ActionRow
              title={t('setting_take_photos')}
              onPress={() => void withPermission(page, 'camera', () => changeTo(takeFile(options)))}
            />
          )}
        </RowGroup>
        <RowGroup>
          <ActionRow title={t('cancel')} onPress={page.close} />
        </RowGroup>
      </View>
    </Sheet>
  );
}
