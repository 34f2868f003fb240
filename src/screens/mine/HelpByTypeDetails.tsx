import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { ArticleByNumber } from '@/trade/links/ArticleByNumber';

export interface HelpNumberParams {
  /** When empty, the help centre's name is used. */
  title?: string;
  contentNo: number;
}

/** A help article or agreement by its number, as a page or as an overlay. */
export default function HelpByTypeDetails() {
  const { title, contentNo } = useParams('/HelpByTypeDetails');
  const t = useTexts();
  return <ArticleByNumber contentNo={contentNo} title={title || t('helper_center')} />;
}
