import type { Id } from '@/core/helpers/sameId';
import { read, type Page } from '@/core/contract';

/** A help article or an agreement. */
export interface HelpArticle {
  Title: string;
  CreateTime: string;
  /** Markup. */
  Content: string;
}

/** Gets an article by its number: 101 is the user agreement, 102 the privacy policy. */
export const getArticleByNumber = read<{ contentNo: Id; isAppUsed: true }, HelpArticle>(
  'GET Help/HelpDetailByContentNo',
);
/** Gets an article by its id, from the lists of the help centre. */
export const getArticle = read<{ id: string }, HelpArticle>('GET Help/HelpDetails');

/** The articles of one class of the help centre. */
export const getHelpPages = read<
  { classId: string; isAppUsed: true; pageIndex: number; pageSize: number },
  Page<{ HelpTitle: string; Id: string }>
>('GET Help/HelpPagesList');
