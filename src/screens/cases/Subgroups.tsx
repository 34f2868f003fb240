import { useState } from 'react';
import { View } from 'react-native';
import { PageTabs } from '@/components/layout/PageTabs';
import { Pager } from '@/components/layout/Pager';
import { GoodsBoxList } from './GoodsBoxList';
import type { SubgroupsParams } from './params';

/** The subgroups of a group, as tabs. */
export function Subgroups({ itemData, ...opened }: SubgroupsParams) {
  const [index, setIndex] = useState(0);
  return (
    <View style={{ flex: 1 }}>
      <PageTabs
        tabs={itemData.map(({ GroupName }) => ({ title: GroupName }))}
        index={index}
        onPress={setIndex}
        height={40}
      />
      <Pager
        index={index}
        onChange={setIndex}
        pages={itemData.map(({ Items }) => () => <GoodsBoxList itemData={Items} {...opened} />)}
      />
    </View>
  );
}
