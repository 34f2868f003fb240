import { View } from 'react-native';
import { CommonNotice, NOTICE_HEIGHT } from '@/components/text/CommonNotice';
import { getScrollNotices } from '@/core/api/notices';
import { Router } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';

const query = { noticeType: 2 } as const;

/** The notices about the inventory. Their place is kept while they load, so that the list doesn't jump. */
export function StockNotices() {
  const { data, isLoading } = useApiQuery(getScrollNotices, query, { quiet: true });
  if (isLoading) return <View style={{ height: NOTICE_HEIGHT }} />;
  return (
    <CommonNotice
      noticeList={data?.NoticeList ?? []}
      backgroundColor="transparent"
      onTap={(id) => Router.push('/NoticeDetail', { id, ...query })}
    />
  );
}
