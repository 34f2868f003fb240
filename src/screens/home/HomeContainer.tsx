import { Fragment, useLayoutEffect, useState } from 'react';
import { Animated, View } from 'react-native';
import Flame from 'lucide-react-native/icons/flame';
import { Tint } from '@/components/layout/Tint';
import { gradient } from '@/components/layout/GradientView';
import { HomeChangeGame } from '@/components/overlays/HomeChangeGame';
import { Pager } from '@/components/layout/Pager';
import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { nativeDriver, topBarHeight, useScreen } from '@/core/theme/design';
import { CS2, useGame } from '@/core/account/selectedGame';
import { emit } from '@/core/events';
import { stored, useStored } from '@/core/store';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { Home } from './Home';
import { firstPage } from './queries';

const tabs: readonly TextKey[] = ['home_mai', 'home_zu', 'mine_shipinbao'];

/** A gap that shrinks when long names would push the last button out of the window. */
const Gap = () => <View style={{ width: 22, flexShrink: 1 }} />;

function Tab({ title, isChosen, onPress }: { title: string; isChosen: boolean; onPress: () => void }) {
  const colours = useColours();
  const { isNarrow } = useScreen();
  return (
    <Touchable
      role="tab"
      accessibilityState={{ selected: isChosen }}
      onPress={onPress}
      style={{ height: topBarHeight, justifyContent: 'center', alignItems: 'center' }}
    >
      <AppText
        size={isNarrow ? (isChosen ? 'title' : 'text') : isChosen ? 'head' : 'large'}
        bold={isChosen}
        tone={isChosen ? 'main' : 'sub'}
      >
        {title}
      </AppText>
      {isChosen && (
        <View
          style={[
            { position: 'absolute', bottom: 3, width: 24, height: 4, borderRadius: 2 },
            gradient(`linear-gradient(90deg, ${colours.ThemeColor}, rgba(84, 116, 244, 0.2))`),
          ]}
        />
      )}
    </Touchable>
  );
}

/** A pulsing flame beside a tab's name, as a recommendation. */
function Recommended() {
  const colours = useColours();
  const [beat] = useState(() => new Animated.Value(1));
  useLayoutEffect(() => {
    const to = (toValue: number) => Animated.timing(beat, { toValue, duration: 420, ...nativeDriver });
    const beats = Animated.loop(Animated.sequence([to(1.3), to(1)]), { iterations: 4 });
    beats.start();
    return () => beats.stop();
  }, [beat]);
  return (
    <Animated.View style={{ marginBottom: 10, transform: [{ scale: beat }] }}>
      <Flame size={14} color={colours.PriceColor} fill={colours.PriceColor} />
    </Animated.View>
  );
}

/** The first tab of the app: the newest items on sale and for rent, and links to other pages of the selected game. */
export default function HomeContainer() {
  const page = usePage();
  const t = useTexts();
  const { isNarrow, insets } = useScreen();
  const game = useStored('SELECTGAME');
  const gameId = useGame();
  const hasAll = gameId === CS2;
  const [index, setIndex] = useState<number>(() => firstPage(gameId));
  const [isChoosing, setChoosing] = useState(false);

  // After a change of the game, shows the initial page of that game.
  const [shownGame, setShownGame] = useState(gameId);
  if (shownGame !== gameId) {
    setShownGame(gameId);
    setIndex(firstPage(gameId));
  }

  const select = (page: number) => {
    if (hasAll && page < 2) stored.set('HomeLastSelectIndexKey', page);
    setIndex(page);
  };
  const pages = [
    () => <Home type="buy" />,
    () => <Home type="rent" />,
    () => Router.pageOf('/NewGoodsTreasureView', { from: 'home' }),
  ];

  return (
    <View style={{ flex: 1, paddingTop: insets.top }}>
      <Tint height={220} />
      <View
        accessibilityRole="tablist"
        style={{
          height: topBarHeight,
          paddingLeft: 15,
          flexDirection: 'row',
          alignItems: 'center',
        }}
      >
        {tabs.slice(0, hasAll ? 3 : 1).map((title, page) => (
          <Fragment key={title}>
            <Tab
              title={t(title)}
              isChosen={page === index}
              onPress={() => {
                if (page < 2) emit('HomeScrollToTop', page);
                select(page);
              }}
            />
            <Gap />
          </Fragment>
        ))}
        {hasAll && (
          <Touchable
            onPress={() => page.navigate('/PlayReplace')}
            style={{ height: topBarHeight, flexDirection: 'row', alignItems: 'center', gap: 2 }}
          >
            <AppText size={isNarrow ? 'text' : 'large'} tone="sub">
              {t('home_helu')}
            </AppText>
            <Recommended />
          </Touchable>
        )}
        <Touchable
          label={t('choose_game', { name: game?.ShortName ?? '' })}
          onPress={() => setChoosing(true)}
          style={{ marginLeft: 'auto', width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
        >
          <Picture address={game?.GameIcon} width={24} height={24} style={{ borderRadius: 4 }} />
        </Touchable>
      </View>
      <Pager index={index} onChange={select} pages={hasAll ? pages : pages.slice(0, 1)} />
      <HomeChangeGame
        visible={isChoosing}
        modalTop={insets.top + topBarHeight}
        tapGame={() => setChoosing(false)}
        closeClick={() => setChoosing(false)}
      />
    </View>
  );
}
