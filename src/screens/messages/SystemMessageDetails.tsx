import { ArticleView } from '@/components/text/ArticleView';
import { getSaleListing } from '@/core/api/market';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { getMessage } from './api';
import { isPriceCut, titleOf } from './message';
import { MessageText } from './MessageText';

/** An announcement of the platform, or a notice that a favourite has become cheaper. */
export default function SystemMessageDetails() {
  const page = usePage();
  const { id } = useParams('/SystemMessageDetails');
  const t = useTexts();
  const answer = useApiQuery(getMessage, { id });
  const opening = useAction(async (goodsNum: string) => {
    const goodsInfo = await callApi(getSaleListing, { goodsNum });
    page.push('/GoodsDetail', { goodsInfo, type: 'buy', from: '关注' });
  });
  const message = answer.data;
  if (!message || !isPriceCut(message))
    return <ArticleView answer={{ ...answer, data: message && { ...message, Content: message.Content ?? '' } }} />;
  const { OrderId } = message;
  return (
    <MessageText
      message={message}
      title={titleOf(message, t)}
      isBusy={opening.isBusy}
      onOpen={OrderId ? () => void opening.run(OrderId) : undefined}
    />
  );
}
