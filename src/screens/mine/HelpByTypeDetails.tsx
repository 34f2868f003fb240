import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { ArticleByNumber } from '@/trade/links/ArticleByNumber';

export interface HelpNumberParams {
  /** The help centre's name when empty. */
  title?: string;
  contentNo: number;
}

/** A help article or an agreement by its number; as a page, or over the cash desk. */
export default function HelpByTypeDetails() {
  const { title, contentNo } = useParams('/HelpByTypeDetails');
  const t = useTexts();
  return <ArticleByNumber contentNo={contentNo} title={title || t('helper_center')} />;
}
