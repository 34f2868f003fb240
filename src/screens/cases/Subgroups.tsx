import { useState } from 'react';
import { View } from 'react-native';
import { Pager } from '@/components/layout/Pager';
import { GoodsBoxList } from './GoodsBoxList';
import type { SubgroupsParams } from './params';
import { TabRow } from './TabRow';

/** The subgroups of a group, side by side. */
export function Subgroups({ itemData, ...opened }: SubgroupsParams) {
  const [index, setIndex] = useState(0);
  return (
    <View style={{ flex: 1 }}>
      <TabRow isSmall titles={itemData.map(({ GroupName }) => GroupName)} index={index} onChange={setIndex} />
      <Pager
        index={index}
        onChange={setIndex}
        pages={itemData.map(({ Items }) => () => <GoodsBoxList itemData={Items} {...opened} />)}
      />
    </View>
  );
}
