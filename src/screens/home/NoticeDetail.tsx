import { useState } from 'react';
import { View } from 'react-native';
import Share2 from 'lucide-react-native/icons/share-2';
import { ArticleView } from '@/components/ArticleView';
import { Touchable } from '@/components/Touchable';
import { HeaderButton, useHeader } from '@/components/useHeader';
import { Words } from '@/components/Words';
import { useAnswer } from '@/core/answers';
import { getLinkInformation, getNotice } from '@/core/api/notices';
import { space } from '@/core/design';
import { useTexts } from '@/core/texts';
import { Router, useParams } from '@/shell/router';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';

/** One notice of the platform. Its web address can be shared. */
export default function NoticeDetail() {
  const { id, noticeType } = useParams('/NoticeDetail');
  const t = useTexts();
  const [isSharing, setSharing] = useState(false);
  const notice = useAnswer(getNotice, { id });
  const link = useAnswer(getLinkInformation, null, { quiet: true }).data?.NoticeLink;
  useHeader({
    right: (
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        {link && notice.data && <HeaderButton label={t('share')} icon={Share2} onPress={() => setSharing(true)} />}
        <Touchable onPress={() => Router.push('/NoticeHistory', { noticeType })} style={{ height: 44, paddingRight: space.m, justifyContent: 'center' }}>
          <Words size={13} tone="theme">
            {t('noticehistory')}
          </Words>
        </Touchable>
      </View>
    ),
  });
  return (
    <>
      <ArticleView answer={notice} />
      <ShareGoodsModal visible={isSharing} shareNotice goodsName={notice.data?.Title} noticeLink={link?.replace('{id}', encodeURIComponent(id))} tapClose={() => setSharing(false)} />
    </>
  );
}
