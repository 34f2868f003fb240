import type { StyleProp, ViewStyle } from 'react-native';
import { Picture } from '@/components/images/Picture';
import type { GemEntry } from '@/core/api/market';
import { Box } from '@/platform/drawing';

interface GemRowProps {
  gems?: readonly GemEntry[] | null;
  /** The item's type: a gem itself shows no gems. */
  typeKey?: string;
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

export const hasGems = ({ gems, typeKey }: Pick<GemRowProps, 'gems' | 'typeKey'>): boolean =>
  !!gems?.length && typeKey !== 'socket_gem';

/** The gems that are set in an item. */
export function GemRow({ gems, typeKey, width = 30, height = 20, style }: GemRowProps) {
  if (!hasGems({ gems, typeKey })) return null;
  return (
    <Box style={[{ flexDirection: 'row', alignItems: 'center' }, style]}>
      {gems?.map(({ Icon, Name }, index) => (
        <Picture key={index} address={Icon} width={width} height={height} label={Name} />
      ))}
    </Box>
  );
}
