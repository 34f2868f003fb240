import { useState } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { ImageBrowser } from '@/components/images/ImageBrowser';
import { Picture } from '@/components/images/Picture';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { handleImageUrl } from '@/core/helpers/pictures';
import { useTexts } from '@/core/i18n/texts';
import { corner, space } from '@/core/theme/design';

const SIZE = 80;

interface ClaimDialogProps {
  content?: string;
  imageList?: readonly string[];
  closeClick: () => void;
}

/** Why the platform pays compensation, with the pictures of the claim. Mount it only while it is open. */
export function ClaimDialog({ content, imageList = [], closeClick }: ClaimDialogProps) {
  const t = useTexts();
  const [enlarged, setEnlarged] = useState<number>();
  return (
    <>
      <CommonAlert
        visible
        title={t('claim_explained')}
        message={content}
        textAlign="left"
        sure={t('got_it')}
        closeClick={closeClick}
        custom={
          imageList.length ? (
            <View
              style={{
                marginTop: space.m,
                marginHorizontal: space.xl,
                gap: space.s,
                flexDirection: 'row',
                flexWrap: 'wrap',
              }}
            >
              {imageList.map((address, index) => (
                <Touchable
                  key={address}
                  label={t('picture_of', { index: index + 1, count: imageList.length })}
                  onPress={() => setEnlarged(index)}
                  style={{ borderRadius: corner.s, overflow: 'hidden' }}
                >
                  <Picture address={address} width={SIZE} height={SIZE} fit="cover" />
                </Touchable>
              ))}
            </View>
          ) : undefined
        }
      />
      <ImageBrowser
        visible={enlarged !== undefined}
        index={enlarged}
        imageUrls={imageList.map((address) => ({ url: handleImageUrl(address)! }))}
        onClose={() => setEnlarged(undefined)}
      />
    </>
  );
}
