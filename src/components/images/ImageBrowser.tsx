import { useEffect, useState, type ComponentType } from 'react';
import { ActivityIndicator, View } from 'react-native';
import X from 'lucide-react-native/icons/x';
import { CommonBlack, CommonWhite } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { ImagePagerProps } from './ImagePager';
import { Floating } from '@/components/overlays/Layer';
import { Touchable } from '@/components/buttons/Touchable';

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
  const { insets } = useScreen();
  const [Pager, setPager] = useState<ComponentType<ImagePagerProps>>();
  useEffect(() => {
    if (!visible) return undefined;
    let isGone = false;
    void loadPager().then((loaded) => {
      if (!isGone) setPager(() => loaded.ImagePager);
    });
    return () => void (isGone = true);
  }, [visible]);
  if (!visible) return null;
  return (
    <Floating
      role="dialog"
      label={t('pictures')}
      onClose={onClose}
      style={{ top: 0, left: 0, right: 0, bottom: 0, backgroundColor: CommonBlack }}
    >
      <View style={{ flex: 1 }}>
        {Pager ? (
          <Pager addresses={imageUrls.map(({ url }) => url)} start={index} onClose={onClose} />
        ) : (
          <ActivityIndicator color={CommonWhite} style={{ flex: 1 }} />
        )}
      </View>
      <Touchable
        kind="plain"
        label={t('close')}
        onPress={onClose}
        style={{
          position: 'absolute',
          top: insets.top + space.s,
          right: space.s,
          width: 44,
          height: 44,
          borderRadius: 22,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: '#00000077',
        }}
      >
        <X size={20} color={CommonWhite} />
      </Touchable>
    </Floating>
  );
}
