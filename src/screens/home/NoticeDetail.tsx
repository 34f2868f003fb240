import { useState } from 'react';
import { View } from 'react-native';
import Share2 from 'lucide-react-native/icons/share-2';
import { ArticleView } from '@/components/text/ArticleView';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { useApiQuery } from '@/core/net/queries';
import { getLinkInformation, getNotice } from '@/core/api/notices';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';

/** A notice from the platform, which can be shared as a link. */
export default function NoticeDetail() {
  const page = usePage();
  const { id, noticeType } = useParams('/NoticeDetail');
  const t = useTexts();
  const [isSharing, setSharing] = useState(false);
  const notice = useApiQuery(getNotice, { id });
  const link = useApiQuery(getLinkInformation, null, { quiet: true }).data?.NoticeLink;
  useHeader({
    right: (
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        {link && notice.data && <HeaderButton label={t('share')} icon={Share2} onPress={() => setSharing(true)} />}
        <HeaderLink title={t('noticehistory')} onPress={() => page.push('/NoticeHistory', { noticeType })} />
      </View>
    ),
  });
  return (
    <>
      <ArticleView answer={notice} />
      <ShareGoodsModal
        visible={isSharing}
        shareNotice
        goodsName={notice.data?.Title}
        noticeLink={link?.replace('{id}', encodeURIComponent(id))}
        tapClose={() => setSharing(false)}
      />
    </>
  );
}
