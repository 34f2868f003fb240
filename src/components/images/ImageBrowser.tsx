import { useEffect, useEffectEvent, useState, type ComponentType } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { ToastUtil } from '@/core/ToastUtil';
import type { ImagePagerProps } from './ImagePager';
import { PictureLayer } from './PictureLayer';

interface ImageBrowserProps {
  visible: boolean;
  imageUrls: readonly { url: string }[];
  /** The index of the first picture to show. */
  index?: number;
  onClose: () => void;
}

const loadPager = () => import('./ImagePager');

/** Shows pictures over the whole screen. The gesture code is loaded when it is first needed. */
export function ImageBrowser({ visible, imageUrls, index = 0, onClose }: ImageBrowserProps) {
  const t = useTexts();
  const [Pager, setPager] = useState<ComponentType<ImagePagerProps>>();
  // A browser without a connection doesn't get the code.
  const onFailure = useEffectEvent(() => {
    ToastUtil.showText(t('load_failed'));
    onClose();
  });
  useEffect(() => {
    if (!visible) return undefined;
    let isGone = false;
    void loadPager().then(
      (loaded) => isGone || setPager(() => loaded.ImagePager),
      () => isGone || onFailure(),
    );
    return () => void (isGone = true);
  }, [visible]);
  if (!visible) return null;
  return (
    <PictureLayer onClose={onClose}>
      <View style={{ flex: 1 }}>
        {Pager ? (
          <Pager addresses={imageUrls.map(({ url }) => url)} start={index} onClose={onClose} />
        ) : (
          <ActivityIndicator color={CommonWhite} style={{ flex: 1 }} />
        )}
      </View>
    </PictureLayer>
  );
}
