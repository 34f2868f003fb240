import Wallet from 'lucide-react-native/icons/wallet';
import Svg, { Circle, Path } from 'react-native-svg';
import { View } from 'react-native';
import { PayType } from '@/core/api/payments';
import { CommonWhite } from '@/core/theme/colours';
import { corner } from '@/core/theme/design';

const grounds: Partial<Record<PayType, string>> = {
  [PayType.balance]: '#F08E17',
  [PayType.alipay]: '#1677FF',
  [PayType.instalments]: '#17A8C4',
};

/** The icon of a way to pay, white on its brand colour. */
export function WayIcon({ way }: { way: PayType }) {
  return (
    <View
      style={{
        width: 32,
        height: 32,
        borderRadius: corner.m,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: grounds[way],
      }}
    >
      {way === PayType.balance ? (
        <Wallet size={18} color={CommonWhite} />
      ) : (
        <Svg
          width={20}
          height={20}
          viewBox="0 0 24 24"
          fill="none"
          stroke={CommonWhite}
          strokeWidth={2}
          strokeLinecap="round"
          strokeLinejoin="round"
        >
          {way === PayType.alipay && (
            <Path
              d="M4 5.5h16M12 2.5v7M5.5 9.5h13M16.5 9.5c-1.6 5.6-5.4 9-9.3 9-4.6 0-4.4-4.9.2-4.9 4 0 8.300 2.900 13.600 5.400"
              strokeWidth={2.4}
            />
          )}
          {way === PayType.instalments && (
            <>
              <Circle cx={12} cy={12} r={9} strokeDasharray="6 3.400" />
              <Path d="M8.500 7.500 12 12l3.500-4.500M12 12v5M9 13h6" />
            </>
          )}
        </Svg>
      )}
    </View>
  );
}
