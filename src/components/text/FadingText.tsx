import { useColours } from '@/core/theme/colours';
import { fixedFont } from '@/core/theme/design';
import { hexToRgba } from '@/core/helpers/tags';
import { Box } from '@/platform/drawing';
import { GradientView } from '@/components/layout/GradientView';
import { AppText, type AppTextProps } from './AppText';

/** One line that fades out at its end when it is too long. `background` is the colour behind it, in six hex digits. */
export function FadingText({ background, style, ...others }: AppTextProps & { background?: string }) {
  const colours = useColours();
  const behind = background ?? colours.ItemBackGroundColor;
  return (
    <Box style={[{ overflow: 'hidden' }, style]}>
      <AppText {...fixedFont} {...others} numberOfLines={1} ellipsizeMode="clip" />
      <GradientView
        colors={[hexToRgba(behind, '0')!, behind]}
        style={{ position: 'absolute', top: 0, bottom: 0, right: 0, width: 16, pointerEvents: 'none' }}
      />
    </Box>
  );
}
