import { useState } from 'react';
import Share2 from 'lucide-react-native/icons/share-2';
import { ArticleView } from '@/components/text/ArticleView';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { getArticle } from '@/core/api/help';
import { getLinkInformation } from '@/core/api/notices';
import { useParams } from '@/core/navigation/router';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';

/** An article of the help centre, which can be shared as a link. */
export default function HelpDetails() {
  const { id } = useParams('/HelpDetails');
  const t = useTexts();
  const [isSharing, setSharing] = useState(false);
  const article = useApiQuery(getArticle, { id });
  const link = useApiQuery(getLinkInformation, null, { quiet: true }).data?.HelpLink;
  useHeader({ right: <HeaderButton label={t('share')} icon={Share2} onPress={() => setSharing(true)} /> });
  return (
    <>
      <ArticleView answer={article} />
      <ShareGoodsModal
        visible={isSharing}
        shareNotice
        goodsName={article.data?.Title}
        noticeLink={link?.replace('{id}', encodeURIComponent(id))}
        tapClose={() => setSharing(false)}
      />
    </>
  );
}
