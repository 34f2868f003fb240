import { gradient, linearGradient } from '@/components/layout/GradientView';
import type { PendantColor } from '@/core/api/market';
import { useColours } from '@/core/theme/colours';
import { parseNumber } from '@/core/helpers/money';
import { Box } from '@/platform/drawing';
import { Arrow } from './Wear';

/** Servers may leave out a 0. */
export const colourOf = ({ R, G, B }: PendantColor): string => `rgb(${R || 0}, ${G || 0}, ${B || 0})`;

/** Where a keychain's pattern lies on the range of colours of its type. */
export function KeychainColorsView({
  colorConfig,
  pattern,
}: {
  colorConfig: readonly PendantColor[];
  pattern: number;
}) {
  const colours = useColours();
  const range = colorConfig.map(colourOf);
  return (
    <Box style={{ width: 160, marginTop: 12 }}>
      <Arrow
        at={parseNumber(pattern / 100_000)}
        colour={colours.SubTitleColor}
        style={{ marginTop: 1, marginBottom: 2 }}
      />
      <Box
        style={[
          { height: 4, borderRadius: 2 },
          gradient(linearGradient(range.length > 1 ? range : [...range, ...range])),
        ]}
      />
    </Box>
  );
}
