import { useParams } from '@/core/navigation/router';
import { ArticleByNumber } from '@/trade/links/ArticleByNumber';

/** Opened with an agreement's content number. */
export interface AgreementPageParams {
  id: string;
  title?: string;
}

export default function AggrementWeb() {
  const { id, title = '' } = useParams('/AggrementWeb');
  return <ArticleByNumber contentNo={id} title={title} />;
}
