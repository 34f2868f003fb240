import { useEffect, useState } from 'react';
import { PixelRatio, type StyleProp, type ImageStyle } from 'react-native';
import { SourcePicture } from '@/platform/picture';
import type { SourcePictureProps } from '@/platform/picture/types';
import { connection } from '@/core/net/connection';
import { handleImageUrl } from '@/core/helpers/pictures';

interface PictureProps {
  address: string | null | undefined;
  width: number;
  height: number;
  /** The text for screen readers. Pictures next to their name need none. */
  label?: string;
  fit?: SourcePictureProps['fit'];
  /** Called once the picture has loaded. */
  onLoad?: () => void;
  style?: StyleProp<ImageStyle>;
}

/** A picture from a server, requested in the size it is shown in. Its space is reserved while it loads. */
export function Picture({ address, width, height, label, fit = 'contain', onLoad, style }: PictureProps) {
  const sharpness = Math.min(PixelRatio.get(), 2);
  const [wide, high] = [Math.round(width * sharpness), Math.round(height * sharpness)];
  // Servers crop to the requested size, so a picture that must be seen whole is requested by one side only.
  const isWhole = fit === 'contain';
  const source = handleImageUrl(
    address,
    isWhole && wide * 3 > high * 4 ? undefined : wide,
    isWhole && wide * 3 <= high * 4 ? undefined : high,
  );
  // Pictures that failed while offline load again afterwards.
  const [missing, setMissing] = useState<string>();
  const [attempt, setAttempt] = useState(0);
  useEffect(() => {
    if (!missing || missing !== source) return undefined;
    return connection.onReturn(() => {
      setMissing(undefined);
      setAttempt((last) => last + 1);
    });
  }, [missing, source]);
  return (
    <SourcePicture
      key={attempt}
      source={source || undefined}
      fit={fit}
      label={label}
      onLoad={onLoad}
      onError={() => setMissing(source)}
      style={[{ width, height }, style]}
    />
  );
}
