import { getArticle, getArticleByNumber, getHelpPages, type HelpArticle } from '@/core/api/help';
import { getSiteConfig } from '@/core/api/sharing';
import { getHelpOverview, getWechatCode } from '@/screens/mine/api';
import { agreements } from '@service/articles/agreements';
import { guides } from '@service/articles/guides';
import type { ArticleText } from '@service/articles/types';
import { serve, refuse, type Visit } from '@service/core/dispatch';
import { codeOf, menuIcon } from '@service/pictures/address';
import { page } from '../home/market';
import { guide, webPage } from '../home/notices';
import { pages, saying } from '@service/core/pages';
import { say } from '@service/records/records';
import type { Name } from '@service/world/terms';
import { day, serverTime } from '@service/world/time';

const inLanguage = (at: 0 | 1) => guide.map(([title, text]) => `# ${title[at]}\n${text[at]}`).join('\n');
/** The guide of the home page. */
const firstSteps: ArticleText = {
  no: 100,
  title: ['新手指南', 'First steps'],
  text: [inLanguage(0), inLanguage(1)],
};

const articles: readonly ArticleText[] = [firstSteps, ...agreements, ...guides];

/** Turns an article's lines into HTML. */
const markup = (text: string): string =>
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

interface ArticleClass {
  id: string;
  name: Name;
  icon: string;
  articles: readonly number[];
}

/** The classes of the help centre: first what beginners need, agreements last. The id of the one about renting is known to the app. */
const classes: readonly ArticleClass[] = [
  {
    id: '1',
    name: ['买卖饰品', 'Buying and selling'],
    icon: 'buy',
    articles: [100, 117, 119, 129, 111, 109, 118, 124],
  },
  { id: '42abada6206c4a88b514a92b8ff37125', name: ['租赁', 'Renting'], icon: 'rent', articles: [123, 121, 103] },
  { id: '2', name: ['汰换与开箱', 'Trade-ups and cases'], icon: 'furnace', articles: [107, 113, 130, 116, 166, 55] },
  { id: '3', name: ['Steam账号', 'Steam accounts'], icon: 'steam', articles: [128, 301] },
  { id: '4', name: ['规则与协议', 'Rules'], icon: 'notice', articles: agreements.map(({ no }) => Number(no)) },
];

serve(getHelpOverview, (_sent, visit) => ({
  HelpInfoList: classes.map(({ id, name, icon }) => ({
    HelpClass: say(name, visit),
    HelpClassId: id,
    HelpClassIcon: menuIcon(icon),
  })),
  CommonQuestions: [100, 128, 301, 123, 107, 55].flatMap((no) => {
    const article = articleWith(String(no));
    return article ? [{ Title: say(article.title, visit), Id: String(no) }] : [];
  }),
}));

serve(getHelpPages, ({ classId, pageIndex, pageSize }, visit) => {
  const found = (classes.find(({ id }) => id === classId)?.articles ?? []).flatMap((no) => {
    const article = articleWith(String(no));
    return article ? [{ HelpTitle: say(article.title, visit), Id: String(no) }] : [];
  });
  return {
    PageResult: page(found, { PageIndex: Number(pageIndex), PageSize: Number(pageSize) }),
    TotalRecord: found.length,
  };
});

serve(getWechatCode, () => ({ QrcodeImgUrl: codeOf('https://weixin.qq.com/r/tavrolin') }));

/** The web page of a shared article, for people without the app. */
pages.push({
  path: '/help',
  draw: (query, { world }) => {
    const visit = saying(query);
    const found = articleWith(query.id ?? '');
    if (!found) return webPage(say(gone, visit), '', query);
    const { Title, CreateTime, Content } = record(found, { world, ...visit });
    return webPage(Title, `<time>${CreateTime}</time>${Content}`, query);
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
