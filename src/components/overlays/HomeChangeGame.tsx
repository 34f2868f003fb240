import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import type { GameInfo } from '@/core/api/games';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space, topBarHeight, useScreen } from '@/core/theme/design';
import { stored, useStored } from '@/core/store';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { Floating } from './Layer';
import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

export interface HomeChangeGameProps {
  visible: boolean;
  tapGame?: (game: GameInfo) => void;
  closeClick?: () => void;
  /** "global": the chosen game becomes the app's. Otherwise it is only reported. */
  business?: 'global' | 'userShop';
  /** The game to mark; the app's own when left out. */
  game?: GameInfo;
  /** From the upper edge of the screen; below the header when left out. */
  modalTop?: number;
  modalLeft?: number;
  modalRight?: number;
}

/** The games, dropped down from the icon of the selected one. Its owner hides it. */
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
  const games = useStored('GameDatas') ?? [];
  const selected = useStored('SELECTGAME');
  const chosen = game ?? selected;
  if (!visible || !chosen) return null;
  return (
    <Floating
      onClose={closeClick}
      style={{ top: modalTop || insets.top + topBarHeight, left: modalLeft, right: modalRight }}
    >
      <View style={[floating, { minWidth: 156, borderRadius: corner.m, backgroundColor: colours.FloatingColor }]}>
        {games.map((each, index) => {
          const isChosen = each.ID === chosen.ID;
          return (
            <View key={each.ID}>
              {index > 0 && <CommonSeparator bgColor="transparent" />}
              <Touchable
                kind="plain"
                role="menuitem"
                hitSlop={0}
                accessibilityState={{ selected: isChosen }}
                onPress={() => {
                  tapGame?.(each);
                  if (business === 'global') stored.set('SELECTGAME', each);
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
