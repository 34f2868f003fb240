import { View } from 'react-native';
import { CommonNotice, NOTICE_HEIGHT } from '@/components/text/CommonNotice';
import { getScrollNotices } from '@/core/api/notices';
import { usePage } from '@/core/navigation/page';
import { useApiQuery } from '@/core/net/queries';

const types = { stock: 2, sellers: 3 } as const;

/**
 * The notices about the inventory, or for sellers. Their space is reserved while they load, so that the list below
 * doesn't move.
 */
export function StockNotices({ about }: { about: keyof typeof types }) {
  const page = usePage();
  const noticeType = types[about];
  const { data, isLoading } = useApiQuery(getScrollNotices, { noticeType }, { quiet: true });
  if (isLoading) return <View style={{ height: NOTICE_HEIGHT }} />;
  return (
    <CommonNotice
      noticeList={data?.NoticeList ?? []}
      backgroundColor="transparent"
      onTap={(id) => page.push('/NoticeDetail', { id, noticeType })}
    />
  );
}
