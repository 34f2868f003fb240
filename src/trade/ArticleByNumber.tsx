import { ArticleView } from '@/components/ArticleView';
import { useHeader } from '@/components/useHeader';
import { useAnswer } from '@/core/answers';
import { getArticleByNumber } from '@/core/api/help';

/** The page of an agreement or a help article that the app knows by its number. */
export function ArticleByNumber({ contentNo, title }: { contentNo: number | string; title: string }) {
  useHeader({ title });
  return <ArticleView answer={useAnswer(getArticleByNumber, { contentNo, isAppUsed: true })} />;
}
