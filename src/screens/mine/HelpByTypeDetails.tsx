import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { ArticleByNumber } from '@/trade/links/ArticleByNumber';

export interface HelpNumberParams {
  /** The title; by default the name of the help centre. */
  title?: string;
  contentNo: number;
}

/** A help article or agreement, as a page or an overlay. */
export default function HelpByTypeDetails() {
  const { title, contentNo } = useParams('/HelpByTypeDetails');
  const t = useTexts();
  return <ArticleByNumber contentNo={contentNo} title={title || t('helper_center')} />;
}
