import { getArticle, getArticleByNumber, type HelpArticle } from '@/core/api/help';
import { getSiteConfig } from '@/core/api/sharing';
import { agreements } from '@service/articles/agreements';
import { guides } from '@service/articles/guides';
import type { ArticleText } from '@service/articles/types';
import { serve, refuse, type Visit } from '@service/core/dispatch';
import { webPage } from '../home/notices';
import { pages } from '@service/core/pages';
import { say } from '@service/records/records';
import type { Name } from '@service/world/terms';
import { day, serverTime } from '@service/world/time';

const articles: readonly ArticleText[] = [...agreements, ...guides];

/** Turns an article's lines into HTML. */
export const markup = (text: string): string =>
  text
    .split('\n')
    .map((line) =>
      line.startsWith('# ')
        ? `<h2>${line.slice(2)}</h2>`
        : line.startsWith('- ')
          ? `<li>${line.slice(2)}</li>`
          : `<p>${line}</p>`,
    )
    .join('')
    .replace(/(<li>.*?<\/li>)(?!<li>)/g, '<ul>$1</ul>');

/** An article's id is its number. */
const articleWith = (no: string) => articles.find((article) => String(article.no) === no);

const gone: Name = ['该内容不存在或已下线', 'This page no longer exists'];

const record = (article: ArticleText, visit: Pick<Visit, 'world' | 'language'>): HelpArticle => ({
  Title: say(article.title, visit),
  CreateTime: serverTime(visit.world.start - (30 + (article.no % 90)) * day),
  Content: markup(say(article.text, visit)),
});

serve(getArticleByNumber, ({ contentNo }, visit) => record(articleWith(contentNo) ?? refuse(3002, gone), visit));
serve(getArticle, ({ id }, visit) => record(articleWith(id) ?? refuse(3002, gone), visit));

/** The web page of a shared article, for people without the app. */
pages.push({
  path: '/help',
  draw: ({ id = '', language = '2' }, { world }) => {
    const found = articleWith(id);
    if (!found) return webPage(say(gone, { language }), '', language);
    const { Title, CreateTime, Content } = record(found, { world, language });
    return webPage(Title, `<time>${CreateTime}</time>${Content}`, language);
  },
});

serve(getSiteConfig, (_sent, visit) => ({
  PlatformDescription: say(
    [
      'CS2、Dota 2饰品交易平台：货款担保，磨损可查，可买可租',
      'The market for CS2 and Dota 2 items: protected payments, every wear, to buy or to rent',
    ],
    visit,
  ),
}));
