import Check from 'lucide-react-native/icons/check';
import { useEffect, useEffectEvent } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { sameId } from '@/core/helpers/sameId';
import { GetDafaultGames } from '@/core/account/loaders';
import type { GameInfo } from '@/core/api/games';
import { showFailure } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space, topBarHeight, useScreen } from '@/core/theme/design';
import { useStored } from '@/core/store';
import { useChooseGame, useGameInfo } from '@/core/account/selectedGame';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { Floating } from './Floating';
import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

interface HomeChangeGameProps {
  visible: boolean;
  tapGame?: (game: GameInfo) => void;
  closeClick?: () => void;
  /** "global": a choice changes the app's game. Otherwise it is only reported. */
  business?: 'global' | 'userShop';
  /** The game to highlight; by default the app's. */
  game?: GameInfo;
  /** The distance from the top of the screen; by default below the header. */
  modalTop?: number;
  modalLeft?: number;
  modalRight?: number;
}

/** The menu of games below the icon of the selected one. The parent hides it. */
export function HomeChangeGame({
  visible,
  tapGame,
  closeClick,
  business = 'global',
  game,
  modalTop,
  modalLeft,
  modalRight = space.m,
}: HomeChangeGameProps) {
  const colours = useColours();
  const { insets } = useScreen();
  const games = useStored('GameDatas');
  const selected = useGameInfo();
  const choose = useChooseGame();
  const chosen = game ?? selected;
  // The request at the start may have failed.
  const isMissing = visible && !games;
  const onFailure = useEffectEvent((error: unknown) => {
    showFailure(error);
    closeClick?.();
  });
  useEffect(() => {
    if (isMissing) GetDafaultGames({}).catch((error: unknown) => onFailure(error));
  }, [isMissing]);
  if (!visible || !chosen) return null;
  return (
    <Floating
      onClose={closeClick}
      style={{ top: modalTop || insets.top + topBarHeight, left: modalLeft, right: modalRight }}
    >
      <View style={[floating, { minWidth: 156, borderRadius: corner.m, backgroundColor: colours.FloatingColor }]}>
        {!games && <ActivityIndicator color={colours.SubTitleColor} style={{ height: 50 }} />}
        {games?.map((each, index) => {
          const isChosen = sameId(each.ID, chosen.ID);
          return (
            <View key={each.ID}>
              {index > 0 && <CommonSeparator bgColor="transparent" />}
              <Touchable
                role="menuitem"
                hitSlop={0}
                accessibilityState={{ selected: isChosen }}
                onPress={() => {
                  tapGame?.(each);
                  if (business === 'global') choose(each.SteamGameID);
                }}
                style={{
                  height: 50,
                  paddingHorizontal: space.m,
                  gap: space.s,
                  flexDirection: 'row',
                  alignItems: 'center',
                }}
              >
                <Picture address={each.GameIcon} width={24} height={24} style={{ borderRadius: corner.s }} />
                <AppText
                  bold={isChosen}
                  colour={isChosen ? colours.ThemeColor : colours.GameTextColor}
                  style={{ flex: 1 }}
                >
                  {each.ShortName}
                </AppText>
                {isChosen && <Check size={16} color={colours.ThemeColor} />}
              </Touchable>
            </View>
          );
        })}
      </View>
    </Floating>
  );
}
