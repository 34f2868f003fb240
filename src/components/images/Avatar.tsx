import UserRound from 'lucide-react-native/icons/user-round';
import { View } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { Picture } from './Picture';

/** A user's round picture, or an icon if there is none. */
export function Avatar({ address, size }: { address: string | null | undefined; size: number }) {
  const colours = useColours();
  const round = {
    width: size,
    height: size,
    borderRadius: size / 2,
    overflow: 'hidden',
    backgroundColor: colours.TagBackGroundColor,
  } as const;
  return (
    <View style={[round, { alignItems: 'center', justifyContent: 'center' }]}>
      {address ? (
        <Picture address={address} width={size} height={size} fit="cover" />
      ) : (
        <UserRound size={size * 0.5} strokeWidth={1.6} color={colours.LightGrayTitleColor} />
      )}
    </View>
  );
}
