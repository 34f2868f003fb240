import type { TextStyle } from 'react-native';
import { useColours } from '@/core/colours';
import { hexToRgba } from '@/core/tags';
import { Box } from '@/platform/drawing';
import { GradientView } from './GradientView';
import { Words, type WordsProps } from './Words';

/** One line that fades out at its end, where it is too long. `ground` is the colour behind it, in six hex digits. */
export function FadingWords({ ground, style, ...words }: WordsProps & { ground?: string }) {
  const colours = useColours();
  const behind = ground ?? colours.ItemBackGroundColor;
  return (
    <Box style={[{ overflow: 'hidden' }, style]}>
      {/* A browser would write three dots under the fade. */}
      <Words {...words} numberOfLines={1} ellipsizeMode="clip" style={{ textOverflow: 'clip' } as TextStyle} />
      <GradientView colors={[hexToRgba(behind, '0')!, behind]} style={{ position: 'absolute', top: 0, bottom: 0, right: 0, width: 16, pointerEvents: 'none' }} />
    </Box>
  );
}
