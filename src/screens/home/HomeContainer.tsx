import { useRef } from 'react';
import { View } from 'react-native';
import { PagedList, type PagedListHandle } from '@/components/PagedList';
import { Picture } from '@/components/Picture';
import { Touchable } from '@/components/Touchable';
import { Words } from '@/components/Words';
import { usePagedList } from '@/core/answers';
import { findItemTypes } from '@/core/api/market';
import { useColours } from '@/core/colours';
import { corner, space, useScreen } from '@/core/design';
import { useEvent } from '@/core/events';
import { stored, useStored } from '@/core/store';
import { Router } from '@/shell/router';

/** The item types of the chosen game. */
export default function HomeContainer() {
  const colours = useColours();
  const { width, insets } = useScreen();
  const game = useStored('SELECTGAME');
  const games = useStored('GameDatas') ?? [];
  const top = useRef<PagedListHandle>(null);
  const list = usePagedList(findItemTypes, { GameId: game?.SteamGameID }, { idOf: (row) => String(row.Id), forGuests: true, scope: game?.SteamGameID });
  useEvent('HomeScrollToTop', () => top.current?.scrollToTop());
  const cell = (width - 3 * space.m) / 2;
  return (
    <View style={{ flex: 1, paddingTop: insets.top }}>
      <View style={{ flexDirection: 'row', padding: space.m, gap: space.s }}>
        {games.map((each) => (
          <Touchable key={each.ID} onPress={() => stored.set('SELECTGAME', each)}>
            <Words size="head" bold={each.ID === game?.ID} tone={each.ID === game?.ID ? 'main' : 'light'}>
              {each.ShortName}
            </Words>
          </Touchable>
        ))}
      </View>
      <PagedList
        ref={top}
        list={list}
        idOf={(row) => String(row.Id)}
        columns={2}
        contentStyle={{ paddingHorizontal: space.m / 2 }}
        onLogin={() => Router.push('/PhoneCodeLogin', { isAutonomously: true })}
        renderRow={(row) => (
          <Touchable
            onPress={() => Router.push('/SKUNew', { Id: row.Id })}
            style={{ margin: space.m / 2, padding: space.s, gap: space.xs, borderRadius: corner.m, backgroundColor: colours.ItemBackGroundColor }}
          >
            <Picture address={row.GoodsImg} width={cell - 2 * space.s} height={96} />
            <Words size="small" numberOfLines={2} style={{ height: 32 }}>
              {row.GoodsName}
            </Words>
            <Words tone="price" bold>
              ¥{row.BottomPrice}
            </Words>
          </Touchable>
        )}
      />
    </View>
  );
}
