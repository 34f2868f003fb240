import { Image, View } from 'react-native';
import Barcode from 'lucide-react-native/icons/barcode';
import Download from 'lucide-react-native/icons/download';
import QrCode from 'lucide-react-native/icons/qr-code';
import Share2 from 'lucide-react-native/icons/share-2';
import { PictureLayer } from '@/components/images/PictureLayer';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { Touchable } from '@/components/buttons/Touchable';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { CommonWhite } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { savePicture } from '@/core/helpers/permissions';
import { stored, useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { shareTo } from '@/platform/share';
import { getLargePicture } from './api';
import type { Goods } from './useGoods';

interface ControlProps {
  icon: typeof Download;
  label: string;
  isDisabled?: boolean;
  onPress: () => void;
}

const Control = ({ icon: Icon, label, isDisabled, onPress }: ControlProps) => (
  <Touchable
    label={label}
    disabled={isDisabled}
    onPress={onPress}
    style={{
      width: 44,
      height: 44,
      borderRadius: 22,
      alignItems: 'center',
      justifyContent: 'center',
      opacity: isDisabled ? 0.4 : 1,
      backgroundColor: '#ffffff26',
    }}
  >
    <Icon size={20} color={CommonWhite} />
  </Touchable>
);

/** The picture's address. Some responses contain a complete data URL. */
const addressOf = (base64: string) => (base64.startsWith('data:') ? base64 : `data:image/jpeg;base64,${base64}`);

/** Both sides of the item in one picture, with a code that opens the item in the app. It can be zoomed, saved and shared. */
export function LargePicture({ goods: { game, asset, code }, onClose }: { goods: Goods; onClose: () => void }) {
  const t = useTexts();
  const { width, height, insets } = useScreen();
  const isBarcode = useStored('UserSelectQRCodeTypeKey') === '1';
  const codeType = isBarcode ? '1' : '0';
  const answer = useApiQuery(
    getLargePicture,
    { gameId: game, assetId: asset, type: code.type, flag: code.word, codeType },
    { keep: true },
  );
  const picture = answer.data?.Base64 && addressOf(answer.data.Base64);
  const save = useAction(async () => picture && savePicture(picture));
  const share = useAction(async () => {
    if (picture && !(await shareTo('weixin', { picture }))) ToastUtil.showText(t('share_picture_instead'));
  });
  return (
    <PictureLayer onClose={onClose}>
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
        {picture ? (
          <Image
            source={{ uri: picture }}
            accessibilityLabel={t('pictures')}
            resizeMode="contain"
            style={{ width, height: height - insets.top - insets.bottom }}
          />
        ) : answer.data || answer.failure ? (
          <FailedView failure={answer.failure} onRetry={() => void answer.refresh()} />
        ) : (
          <LoadingView />
        )}
      </View>
      <View
        style={{
          position: 'absolute',
          left: 0,
          right: 0,
          bottom: insets.bottom + 28,
          flexDirection: 'row',
          justifyContent: 'center',
          gap: 40,
        }}
      >
        <Control
          icon={Download}
          label={t('save_picture')}
          isDisabled={!picture || save.isBusy}
          onPress={() => void save.run()}
        />
        <Control
          icon={Share2}
          label={t('share')}
          isDisabled={!picture || share.isBusy}
          onPress={() => void share.run()}
        />
        <Control
          icon={isBarcode ? QrCode : Barcode}
          label={t(isBarcode ? 'code_qr' : 'sy_big_image_barcode')}
          onPress={() => stored.set('UserSelectQRCodeTypeKey', isBarcode ? '0' : '1')}
        />
      </View>
    </PictureLayer>
  );
}
