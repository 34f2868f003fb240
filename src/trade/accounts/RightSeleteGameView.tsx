import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { useGameInfo } from '@/core/account/selectedGame';

/** The selected game, for the right side of a header. `onPress` opens the list of games. */
export function RightSeleteGameView({ onImgPress }: { onImgPress: () => void }) {
  const game = useGameInfo();
  if (!game) return null;
  return (
    <Touchable label={game.ShortName} hitSlop={{ top: 8, bottom: 8 }} onPress={onImgPress} style={{ paddingRight: 15 }}>
      <Picture address={game.GameIcon} width={24} height={24} style={{ borderRadius: 2 }} />
    </Touchable>
  );
}
