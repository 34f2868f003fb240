import type { Id } from '@/core/helpers/sameId';
import { ArticleView } from '@/components/text/ArticleView';
import { useHeader } from '@/components/layout/useHeader';
import { useApiQuery } from '@/core/net/queries';
import { getArticleByNumber } from '@/core/api/help';

/** The page of an agreement or help article with a fixed number. */
export function ArticleByNumber({ contentNo, title }: { contentNo: Id; title: string }) {
  useHeader({ title });
  return <ArticleView answer={useApiQuery(getArticleByNumber, { contentNo, isAppUsed: true })} />;
}
