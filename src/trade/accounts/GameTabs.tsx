import { useState, type ComponentProps, type ReactNode } from 'react';
import { View } from 'react-native';
import { Pager } from '@/components/layout/Pager';
import { PageTabs, type PageTab } from '@/components/layout/PageTabs';
import { Tint } from '@/components/layout/Tint';
import { HomeChangeGame } from '@/components/overlays/HomeChangeGame';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { RightSeleteGameView } from './RightSeleteGameView';

interface GameTabsProps extends Pick<ComponentProps<typeof Pager>, 'index' | 'onChange' | 'pages'> {
  tabs: readonly PageTab[];
  /** Further buttons, to the left of the game. */
  buttons?: ReactNode;
}

/** A main tab about the items of one game: pages side by side, below their titles and the selected game. */
export function GameTabs({ tabs, index, onChange, pages, buttons }: GameTabsProps) {
  const { insets } = useScreen();
  const [isChoosing, setChoosing] = useState(false);
  const close = () => setChoosing(false);
  return (
    <View style={{ flex: 1, paddingTop: insets.top }}>
      <Tint />
      <View style={{ height: topBarHeight, flexDirection: 'row', alignItems: 'center' }}>
        <PageTabs tabs={tabs} index={index} onPress={onChange} height={topBarHeight} isMain />
        {buttons}
        <RightSeleteGameView onImgPress={() => setChoosing(true)} />
      </View>
      <Pager index={index} onChange={onChange} pages={pages} />
      <HomeChangeGame visible={isChoosing} modalTop={insets.top + topBarHeight} tapGame={close} closeClick={close} />
    </View>
  );
}
