import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { PagedList } from '@/components/lists/PagedList';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { usePagedList } from '@/core/net/pagedList';
import { findNotices } from '@/core/api/notices';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { htmlStringValFilter } from '@/core/helpers/html';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

/** The notices of a channel, newest first. */
export default function NoticeHistory() {
  const page = usePage();
  const { noticeType } = useParams('/NoticeHistory');
  const colours = useColours();
  const list = usePagedList(
    findNotices,
    { noticeType },
    { idOf: ({ Id }) => String(Id), paging: (pageIndex, pageSize) => ({ pageIndex, pageSize }) },
  );
  return (
    <PagedList
      list={list}
      idOf={({ Id }) => String(Id)}
      renderRow={({ Id, Title, CreateTime }) => (
        <Touchable
          onPress={() => page.push('/NoticeDetail', { id: Id, noticeType })}
          hitSlop={0}
          style={{
            minHeight: 68,
            paddingVertical: space.s,
            paddingHorizontal: space.l,
            gap: space.m,
            flexDirection: 'row',
            alignItems: 'center',
            backgroundColor: colours.ItemBackGroundColor,
            borderBottomWidth: 0.5,
            borderColor: colours.separatorColor,
          }}
        >
          <View style={{ flex: 1, gap: space.xs }}>
            <AppText size="large" numberOfLines={2}>
              {htmlStringValFilter(Title)}
            </AppText>
            <AppText size="small" tone="light">
              {CreateTime}
            </AppText>
          </View>
          <ChevronRight size={18} color={colours.SubLightGrayTitleColor} />
        </Touchable>
      )}
    />
  );
}
