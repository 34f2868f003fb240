import { ScrollView, View } from 'react-native';
import { Toggle } from '@/components/forms/Toggle';
import { Touchable } from '@/components/buttons/Touchable';
import { useChooseGame, useGameInfo } from '@/core/account/selectedGame';
import { AppText } from '@/components/text/AppText';
import { sameId } from '@/core/helpers/sameId';
import { useColours, useIsDark } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { chooseTheme } from '@/core/theme/theme';
import { sections } from './sections';

/** Shows all shared components with data from the service, so that they can be found before building a new one. Uses the app's theme and game. */
export default function Gallery() {
  const colours = useColours();
  const isDark = useIsDark();
  const t = useTexts();
  const { insets } = useScreen();
  const games = useStored('GameDatas') ?? [];
  const game = useGameInfo();
  const choose = useChooseGame();
  return (
    <View style={{ flex: 1 }}>
      <View
        style={{
          height: 48,
          paddingHorizontal: space.l,
          gap: space.l,
          flexDirection: 'row',
          alignItems: 'center',
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        {games.map((each) => (
          <Touchable
            key={each.ID}
            onPress={() => choose(each.SteamGameID)}
            accessibilityState={{ selected: sameId(each.ID, game?.ID) }}
          >
            <AppText size="large" bold={sameId(each.ID, game?.ID)} tone={sameId(each.ID, game?.ID) ? 'theme' : 'light'}>
              {each.ShortName}
            </AppText>
          </Touchable>
        ))}
        <View style={{ flex: 1 }} />
        <AppText tone="sub">{t('gallery_dark')}</AppText>
        <Toggle label={t('gallery_dark')} isOn={isDark} onChange={(isOn) => chooseTheme(isOn ? 'dark' : 'light')} />
      </View>
      <ScrollView contentContainerStyle={{ padding: 15, paddingBottom: insets.bottom + space.xl, gap: space.xl }}>
        {sections.map(({ title, draw: Section }) => (
          <View key={title} style={{ gap: space.m }}>
            <AppText size="head" bold accessibilityRole="header">
              {title}
            </AppText>
            <Section />
          </View>
        ))}
      </ScrollView>
    </View>
  );
}
