import { useEffect, useState } from 'react';
import { Image } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { ImageBrowser } from '@/components/images/ImageBrowser';
import { Picture } from '@/components/images/Picture';
import { handleImageSize, handleImageUrl } from '@/core/helpers/pictures';
import { useTexts } from '@/core/i18n/texts';
import { useScreen } from '@/core/theme/design';
import { additionOf } from './content';

interface Size {
  width: number;
  height: number;
}

const LARGEST = { width: 175, height: 253 };

/** The size of the picture at an address, once it is known. */
function usePictureSize(address: string | undefined): Size | undefined {
  const [found, setFound] = useState<Size & { address: string }>();
  useEffect(() => {
    let isGone = false;
    if (address)
      Image.getSize(
        address,
        (width, height) => !isGone && setFound({ address, width, height }),
        // A failed picture gets a square, in which it loads once the phone is online again.
        () => !isGone && setFound({ address, width: LARGEST.width, height: LARGEST.width }),
      );
    return () => void (isGone = true);
  }, [address]);
  return found?.address === address ? found : undefined;
}

interface TappablePictureProps extends Size {
  address: string;
  corner: number;
}

function TappablePicture({ address, width, height, corner }: TappablePictureProps) {
  const t = useTexts();
  const [isShown, setShown] = useState(false);
  return (
    <>
      <Touchable label={t('pictures')} hitSlop={0} onPress={() => setShown(true)}>
        <Picture address={address} width={width} height={height} fit="cover" style={{ borderRadius: corner }} />
      </Touchable>
      <ImageBrowser
        visible={isShown}
        imageUrls={[{ url: handleImageUrl(address) ?? '' }]}
        onClose={() => setShown(false)}
      />
    </>
  );
}

/** A picture in a message. Its size comes from the message, or else from the picture itself. */
export function ChatMessageBigImage({ message, additionContent }: { message: string; additionContent: string }) {
  const screen = useScreen();
  const { imageWidth, imageHeight } = additionOf({ AdditionContent: additionContent });
  const given = Number(imageWidth) > 0 && Number(imageHeight) > 0;
  const own = usePictureSize(given ? undefined : handleImageUrl(message));
  const size = given ? { width: Number(imageWidth), height: Number(imageHeight) } : own;
  if (!size) return null;
  return <TappablePicture address={message} corner={5} {...handleImageSize(size.width, size.height, screen.width)} />;
}

const EMOJI = 128;

/** A picture in an HTML message. */
export function ChatHtmlPicture({ address }: { address: string }) {
  const isEmoji = address.includes('emoji');
  const size = usePictureSize(isEmoji ? undefined : handleImageUrl(address));
  if (isEmoji) return <Picture address={address} width={EMOJI} height={EMOJI} />;
  if (!size) return null;
  const scale = Math.min(1, LARGEST.width / size.width, LARGEST.height / size.height);
  return <TappablePicture address={address} corner={10} width={size.width * scale} height={size.height * scale} />;
}
