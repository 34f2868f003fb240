import { useEffect, useState } from 'react';
import { PixelRatio, type StyleProp, type ImageStyle } from 'react-native';
import { SourcePicture } from '@/platform/picture';
import type { SourcePictureProps } from '@/platform/picture/types';
import { connection } from '@/core/net/connection';
import { handleImageUrl } from '@/core/helpers/pictures';

export interface PictureProps {
  address: string | null | undefined;
  width: number;
  height: number;
  /** What a screen reader says; pictures beside their name say nothing. */
  label?: string;
  fit?: SourcePictureProps['fit'];
  /** Called once it is there to be seen. */
  onLoad?: () => void;
  style?: StyleProp<ImageStyle>;
}

/** A picture from a server, asked for in the size that it is drawn in. Its place is kept while it loads. */
export function Picture({ address, width, height, label, fit = 'contain', onLoad, style }: PictureProps) {
  const sharpness = Math.min(PixelRatio.get(), 2);
  const [wide, high] = [Math.round(width * sharpness), Math.round(height * sharpness)];
  // Servers cut a picture to the size that they are asked for. What is to be seen whole is asked for by one side.
  const isWhole = fit === 'contain';
  const source = handleImageUrl(
    address,
    isWhole && wide * 3 > high * 4 ? undefined : wide,
    isWhole && wide * 3 <= high * 4 ? undefined : high,
  );
  // What a lost network has cost comes with its return.
  const [missing, setMissing] = useState<string>();
  useEffect(() => (missing ? connection.onReturn(() => setMissing(undefined)) : undefined), [missing]);
  return (
    <SourcePicture
      key={missing && missing === source ? 'missing' : 'there'}
      source={source || undefined}
      fit={fit}
      label={label}
      onLoad={onLoad}
      onError={() => setMissing(source)}
      style={[{ width, height }, style]}
    />
  );
}
