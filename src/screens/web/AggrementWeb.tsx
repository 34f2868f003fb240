import { useParams } from '@/core/navigation/router';
import { ArticleByNumber } from '@/trade/links/ArticleByNumber';

/** The content number of the agreement. */
export interface AgreementPageParams {
  id: string;
  title?: string;
}

export default function AggrementWeb() {
  const { id, title = '' } = useParams('/AggrementWeb');
  return <ArticleByNumber contentNo={id} title={title} />;
}
