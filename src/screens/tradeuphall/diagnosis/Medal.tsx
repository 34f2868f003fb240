import Svg, { Defs, LinearGradient, Path, Stop, Text } from 'react-native-svg';
import { getLevelText } from '@/core/helpers/tags';

/** The light and dark colour of the medal, from "not rated" over grade D up to S. */
const metals = [
  ['#B9C2D4', '#8790A3'],
  ['#C9D0DC', '#8A93A6'],
  ['#8FE0B2', '#2E9A63'],
  ['#9DBBFF', '#3959DC'],
  ['#D0AFFF', '#7B3FE0'],
  ['#FFE09A', '#F08A1A'],
];

/** A shield with the letter of the grade. `level` is -1 if there is none yet. */
export function Medal({ level, size }: { level: number; size: number }) {
  const [light, dark] = metals[level + 1] ?? metals[0]!;
  const metal = `medal${level}`;
  return (
    <Svg width={size} height={size} viewBox="0 0 160 160" aria-hidden>
      <Defs>
        <LinearGradient id={metal} x1="0" y1="0" x2="1" y2="1">
          <Stop offset="0" stopColor={light} />
          <Stop offset="1" stopColor={dark} />
        </LinearGradient>
      </Defs>
      <Path d="M80 6 L142 40 V98 C142 124 108 146 80 154 C52 146 18 124 18 98 V40 Z" fill={dark} opacity={0.25} />
      <Path d="M80 18 L131 46 V96 C131 118 103 135 80 142 C57 135 29 118 29 96 V46 Z" fill={`url(#${metal})`} />
      <Path d="M80 18 L131 46 V70 C110 62 62 66 29 92 V46 Z" fill="#FFFFFF" opacity={0.22} />
      <Text x={80} y={105} fontSize={66} fontWeight="700" fill="#FFFFFF" textAnchor="middle">
        {getLevelText(level) || '?'}
      </Text>
    </Svg>
  );
}
