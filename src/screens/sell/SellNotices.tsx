import { View } from 'react-native';
import { CommonNotice, NOTICE_HEIGHT } from '@/components/text/CommonNotice';
import { getScrollNotices } from '@/core/api/notices';
import { Router } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';

const query = { noticeType: 3 } as const;

/** The notices for sellers. Their place is kept while they load, so that the lists don't jump. */
export function SellNotices() {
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
