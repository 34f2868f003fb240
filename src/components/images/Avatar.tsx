import UserRound from 'lucide-react-native/icons/user-round';
import { View } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { Picture } from './Picture';

/** Somebody's round picture; a figure stands in for one that isn't there. */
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
