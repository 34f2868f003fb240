import { View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { useColours, useIsDark } from '@/core/theme/colours';

export type OutsideName = 'alipay' | 'apple' | 'steam';

/** The logo of an outside login on a round background. */
export function OutsideIcon({ name }: { name: OutsideName }) {
  const colours = useColours();
  const isDark = useIsDark();
  const ink = isDark ? '#FFFFFF' : '#1B1D24';
  return (
    <View
      style={{
        width: 48,
        height: 48,
        borderRadius: 24,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: colours.TagBackGroundColor,
      }}
    >
      <Svg width={26} height={26} viewBox="0 0 24 24" fill="none">
        {name === 'alipay' && (
          <Path
            d="M4 5.5h16M12 2.5v7M5.5 9.5h13M16.5 9.5c-1.6 5.6-5.4 9-9.3 9-4.6 0-4.4-4.9.2-4.9 4 0 8.300 2.900 13.600 5.400"
            stroke="#1677FF"
            strokeWidth={2.2}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        )}
        {name === 'apple' && (
          <>
            <Path
              d="M12 7.600c-1.200 0-2.500-1-4.200-1C5 6.600 3.200 9 3.200 12.200c0 4.300 2.900 9.300 5.500 9.300 1.300 0 1.900-.8 3.400-.8s2 .8 3.300.8c2 0 4-3.100 4.800-5.600-3.600-1.500-3.700-6.300-.3-7.800-1-1.100-2.300-1.600-3.500-1.600-1.700 0-3 1.100-4.400 1.100Z"
              fill={ink}
            />
            <Path d="M15.800 2c.2 2.200-1.800 4.300-3.900 4.200C11.700 4.200 13.700 2.100 15.800 2Z" fill={ink} />
          </>
        )}
        {name === 'steam' && (
          <>
            <Circle cx={15.8} cy={8.4} r={4.2} stroke={ink} strokeWidth={2} />
            <Circle cx={15.8} cy={8.4} r={1.5} fill={ink} />
            <Circle cx={7.8} cy={17.2} r={2.8} stroke={ink} strokeWidth={2} />
            <Path
              d="M13.300 11.700 9.900 15.100M1.500 13.300l4 2"
              stroke={ink}
              strokeWidth={2.2}
              strokeLinecap="round"
            />
          </>
        )}
      </Svg>
    </View>
  );
}
