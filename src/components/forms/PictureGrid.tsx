import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Plus from 'lucide-react-native/icons/plus';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import X from 'lucide-react-native/icons/x';
import { Touchable } from '@/components/buttons/Touchable';
import { ImageBrowser } from '@/components/images/ImageBrowser';
import { Picture } from '@/components/images/Picture';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import type { FileInfoType } from '@/core/api/upload';
import { handleImageUrl } from '@/core/helpers/pictures';
import { useTexts } from '@/core/i18n/texts';
import { useEntered } from '@/core/navigation/leaving';
import { useUploading } from '@/core/navigation/sending';
import { showFailure, useQuickAction } from '@/core/net/actions';
import { orderUploadImage } from '@/core/net/upload';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { askForCamera } from '@/platform/camera';
import { discardFile } from '@/platform/files';
import { offersCameraItself, pickFiles, takeFile, type PickedFile } from '@/platform/picker';
import { ActionRow, RowGroup } from './SettingRows';
import { usePickedFiles } from './usePickedFiles';

interface PictureGridProps {
  /** The addresses of the uploaded pictures. */
  pictures: readonly string[];
  /** A state setter: the pictures may change while others are uploaded. */
  onChange: (change: (pictures: readonly string[]) => string[]) => void;
  maximum: number;
  /** A larger picture is refused, with all that were picked together with it. */
  maxMegabytes: number;
  /** The purpose of the upload: 9, evidence, unless set. */
  fileInfoType?: FileInfoType;
  columns?: number;
}

/** Pictures that belong to a form: picked or taken, uploaded at once, shown large by a tap, and removed by their cross. */
export function PictureGrid({
  pictures,
  onChange,
  maximum,
  maxMegabytes,
  fileInfoType,
  columns = 3,
}: PictureGridProps) {
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const [isChoosing, setChoosing] = useState(false);
  const [shown, setShown] = useState<number>();
  const count = maximum - pictures.length;
  const side = Math.round(width / columns);
  const waiting = [styles.picture, styles.add, { backgroundColor: colours.TagBackGroundColor }];
  const cell = [styles.cell, { width: `${100 / columns}%` as const }];

  /** Pictures that are being uploaded, or whose upload has failed. */
  const [picked, setPicked] = usePickedFiles();
  const stop = useRef<AbortController>(undefined);
  const upload = useQuickAction(async (files: readonly PickedFile[]) => {
    stop.current = new AbortController();
    const addresses = await orderUploadImage([...files], fileInfoType, stop.current);
    onChange((now) => [...now, ...addresses].slice(0, maximum));
    setPicked([]);
  });
  useUploading(picked.length > 0);
  useEntered(pictures.length > 0 || picked.length > 0);

  const add = (files: readonly PickedFile[]) => {
    if (files.some(({ bytes = 0 }) => bytes > maxMegabytes * 1024 * 1024)) {
      files.forEach(({ uri }) => discardFile(uri));
      return ToastUtil.showText(t('picture_too_large', { count: maxMegabytes }));
    }
    if (!files.length) return undefined;
    setPicked(files);
    return void upload.run(files);
  };
  // Not part of the action: some browsers never report that their file dialog was cancelled.
  const pick = () => {
    setChoosing(false);
    void pickFiles({ count }).then(add, showFailure);
  };
  const take = async () => {
    setChoosing(false);
    if (!(await askForCamera())) return ToastUtil.showText(t('allow_camera_first'));
    return takeFile().then((file) => add(file ? [file] : []), showFailure);
  };
  const giveUp = () => {
    stop.current?.abort();
    setPicked([]);
  };

  return (
    <View style={styles.grid}>
      {pictures.map((address, index) => (
        <View key={address} style={cell}>
          <Touchable
            label={t('picture_of', { index: index + 1, count: pictures.length })}
            hitSlop={0}
            onPress={() => setShown(index)}
          >
            <Picture address={address} width={side} height={side} fit="cover" style={styles.picture} />
          </Touchable>
          <Cross
            label={t('remove_picture', { index: index + 1 })}
            onPress={() => onChange((now) => now.filter((each) => each !== address))}
          />
        </View>
      ))}
      {picked.length > 0 && (
        <View style={cell}>
          {upload.isBusy ? (
            <View style={waiting}>
              <ActivityIndicator color={colours.ThemeColor} />
              <AppText size="small" tone="light">
                {t('uploading')}
              </AppText>
            </View>
          ) : (
            <Touchable hitSlop={0} onPress={() => void upload.run(picked)} style={waiting}>
              <RotateCw size={22} color={colours.ThemeColor} />
              <AppText size="small" tone="theme">
                {t('try_again')}
              </AppText>
            </Touchable>
          )}
          <Cross label={t('stop_upload')} onPress={giveUp} />
        </View>
      )}
      {count > 0 && !picked.length && !upload.isBusy && (
        <View style={cell}>
          <Touchable
            label={t('add_picture')}
            hitSlop={0}
            onPress={() => (offersCameraItself ? void pick() : setChoosing(true))}
            style={waiting}
          >
            <Plus size={26} color={colours.LightGrayTitleColor} />
            <AppText size="small" tone="light">
              {pictures.length}/{maximum}
            </AppText>
          </Touchable>
        </View>
      )}
      {isChoosing && (
        <Sheet label={t('add_picture')} onClose={() => setChoosing(false)}>
          <RowGroup>
            <ActionRow title={t('take_picture')} onPress={() => void take()} />
            <ActionRow title={t('choose_from_album')} onPress={() => void pick()} />
            <ActionRow title={t('cancel')} onPress={() => setChoosing(false)} />
          </RowGroup>
        </Sheet>
      )}
      <ImageBrowser
        visible={shown !== undefined}
        imageUrls={pictures.map((address) => ({ url: handleImageUrl(address) ?? '' }))}
        index={shown}
        onClose={() => setShown(undefined)}
      />
    </View>
  );
}

const Cross = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Touchable
    isInput
    label={label}
    hitSlop={{ top: 8, right: 8, bottom: 12, left: 12 }}
    onPress={onPress}
    style={styles.remove}
  >
    <X size={14} color={CommonWhite} />
  </Touchable>
);

const styles = StyleSheet.create({
  grid: { margin: -space.xs, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { padding: space.xs },
  picture: { width: '100%', height: undefined, aspectRatio: 1, borderRadius: corner.m },
  add: { gap: space.xs, alignItems: 'center', justifyContent: 'center' },
  remove: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000099',
  },
});
