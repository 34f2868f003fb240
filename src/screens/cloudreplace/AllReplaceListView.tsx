import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DropdownButton } from '@/components/buttons/DropdownButton';
import { ListSearch } from '@/components/buttons/ListSearch';
import { SortButton } from '@/components/buttons/SortButton';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { space } from '@/core/theme/design';
import { ReplaceResultRevealModal, type RevealHandle } from '@/trade/furnace/ReplaceResultRevealModal';
import { AllReplaceItemView } from './AllReplaceItemView';
import { findCloudReplaces, ReplaceFilter, type CloudReplaceRecord } from './api';

const idOf = ({ YunReplaceId }: CloudReplaceRecord) => String(YunReplaceId);

const filters: { state: ReplaceFilter; title: TextKey }[] = [
  { state: ReplaceFilter.all, title: 'ob_all' },
  { state: ReplaceFilter.waiting, title: 'cloud_replace_wait_replace' },
  { state: ReplaceFilter.tradedUp, title: 'cloud_replace_already_replace' },
];

/** The next `SortPrice` after a tap on the price. */
const nextOrder = { 0: 2, 2: 1, 1: 0 } as const;

/** The list of cloud replaces: 0 those that the user takes part in, 1 all. */
export function AllReplaceListView({ showType }: { showType: 0 | 1 }) {
  const t = useTexts();
  const [filter, setFilter] = useState(0);
  const [SortPrice, setOrder] = useState<0 | 1 | 2>(0);
  const [YunNum, setNumber] = useState('');
  const { state, title } = filters[filter]!;
  const list = usePagedList(
    findCloudReplaces,
    { ReplaceState: state, SortPrice, ShowType: showType, YunNum },
    { idOf },
  );
  const reveal = useRef<RevealHandle>(null);

  const renderRow = (item: CloudReplaceRecord) => (
    <View>
      <AllReplaceItemView item={item} onClickView={(row) => void reveal.current?.showModal(row)} />
      <CommonSeparator />
    </View>
  );
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.bar}>
        <ListSearch
          scope={showType === 0 ? '我的汰换' : '全部汰换'}
          word={YunNum}
          onSearch={setNumber}
          placeholder={t('please_input_replace_num')}
        />
        <DropdownButton
          title={t(title)}
          choices={filters.map((each) => t(each.title))}
          selected={filter}
          onChoose={setFilter}
        />
        <SortButton title={t('sale_jiage')} order={SortPrice} onPress={() => setOrder(nextOrder[SortPrice])} />
      </View>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        loading={
          <Skeleton style={styles.bones}>
            {[0, 1, 2, 3].map((at) => (
              <Bone key={at} height={148} />
            ))}
          </Skeleton>
        }
        empty={t(YunNum || showType === 1 ? 'nothing_fits' : 'cloud_replace_none_yet')}
        onClear={state === ReplaceFilter.all ? undefined : () => setFilter(0)}
        endTip={t('cloud_replace_no_more')}
      />
      <ReplaceResultRevealModal
        ref={reveal}
        onClosed={(isSeen, { YunReplaceId = '' }) => isSeen && list.edit(YunReplaceId, { Checked: true })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 48, paddingLeft: 15, paddingRight: 9, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  bones: { padding: 15, gap: space.m },
});
