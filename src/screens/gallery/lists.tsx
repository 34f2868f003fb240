/*
 * Shows the controls that stand above lists, wired to local state so that they respond to taps,
 * and buttons that open pages with lists. A search goes out to another page and comes back through
 * a callback that sets the word here. The two market buttons wait for a sticker and a charm to be
 * found, since their pages are opened with that item's data.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { DropdownButton } from '@/components/buttons/DropdownButton';
import { FilterButton } from '@/components/buttons/FilterButton';
import { MenuButton } from '@/components/buttons/MenuButton';
import { SearchButton } from '@/components/buttons/SearchButton';
import { SortButton } from '@/components/buttons/SortButton';
import { space } from '@/core/theme/design';
import { frontPage } from '@/core/navigation/page';
import { useItemTypes } from './samples';
import { Sample } from './Sample';
import type { Section } from './sections';

/**
 * The choices for both the menu and the dropdown, which keep a position in this list and not the
 * word itself.
 */
const sorts = ['默认', '最新'];

/** The components above lists, and pages with lists. */
function Lists() {
  // A tap moves the order from 0 to 2, from 2 to 1 and from 1 back to 0.
  const [order, setOrder] = useState<0 | 1 | 2>(0);
  const [isOn, setOn] = useState(false);
  // Shared by the menu and the dropdown, so a choice in one shows in the other. It has to stay a
  // valid index of sorts, because the "!" on sorts[chosen] only quiets the compiler.
  const [chosen, choose] = useState(0);
  const [word, setWord] = useState('');
  // May be undefined, or lack StickerInfo; its button is left out in both cases. The charm below
  // is treated likewise with KeychainInfo.
  const [sticker] = useItemTypes('Sticker', 1);
  const [charm] = useItemTypes('Charm', 1);
  // Passes setWord along as onSearch, so the other page can change the word while this one stays
  // mounted. frontPage is called at the tap and not while drawing, so it gives the page in front
  // at that moment.
  const search = () => frontPage().push('/PublicSearch', { userName: '出租', searchName: word, onSearch: setWord });
  return (
    <>
      <Sample name="SearchButton, SortButton, MenuButton, DropdownButton, FilterButton">
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          <SearchButton text={word} placeholder="搜索" onPress={search} onClear={() => setWord('')} />
          <SortButton title="价格" order={order} onPress={() => setOrder(order === 0 ? 2 : order === 2 ? 1 : 0)} />
          <MenuButton title={sorts[chosen]!} choices={sorts} selected={chosen} onChoose={choose} />
          <DropdownButton title={sorts[chosen]!} choices={sorts} selected={chosen} onChoose={choose} />
          <FilterButton isOn={isOn} onPress={() => setOn(!isOn)} />
        </View>
      </Sample>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space.s }}>
        {sticker?.StickerInfo && (
          <Button
            title="SKUMarketContainer · sticker"
            isMain={false}
            height={40}
            onPress={() => frontPage().push('/SKUMarketContainer', { sku: sticker, info: sticker.StickerInfo })}
          />
        )}
        {charm?.KeychainInfo && (
          <Button
            title="SKUMarketContainer · keychain"
            isMain={false}
            height={40}
            onPress={() => frontPage().push('/SKUMarketContainer', { sku: charm, info: charm.KeychainInfo })}
          />
        )}
        <Button title="PublicSearch" isMain={false} height={40} onPress={search} />
      </View>
    </>
  );
}

export const listSections: Section[] = [{ title: 'Lists', draw: Lists }];
