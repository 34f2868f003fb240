/*
 * Answers signed-in requests for the user's money, id and contact link, and adds the page that the
 * link opens. Importing the module is enough: its handlers, its page and its entry in `adverts`
 * are put in place as side effects. `hasOwnContact` decides who gets a link, and is exported so
 * that the user record can say the same.
 */
import { getUserFundInfo } from '@/core/api/user';
import { getExclusiveContact, getOwnId } from '@/screens/mine/api';
import { serveSignedIn } from '@service/core/dispatch';
import { drawPage, pages } from '@service/core/pages';
import { pageLink, yuan } from '@service/records/records';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, type User } from '@service/world';
import { adverts } from '../home/home';

serveSignedIn(getUserFundInfo, (_sent, { user, world }) => {
  const { balance, fund } = walletOf(world, user);
  return { Money: yuan(balance), PurchaseMoney: yuan(fund) };
});

serveSignedIn(getOwnId, (_sent, { user }) => ({ UserID: user.id }));

export const hasOwnContact = (user: User): boolean => user.phone === demoPhone;

// The answer is a list, so a user without a contact gets an empty one and no refusal.
serveSignedIn(getExclusiveContact, (_sent, { user, origin, language }) =>
  hasOwnContact(user) ? [`${origin}/contact?language=${language}`] : [],
);

/** On phones such a page opens the messenger. */
pages.push({
  path: '/contact',
  // The language comes from the link's query: `1` gives English, anything else Chinese.
  draw: (query) =>
    query.language === '1'
      ? drawPage(query, 'Your own contact', '<p>Lin at Tavrolin is there for you, every day from 9 to 21.</p>')
      : drawPage(query, '您的专属客服', '<p>小林为您服务，每天 9:00–21:00 在线。</p>'),
});

adverts[7] = [
  'MobileTerminalList',
  [
    {
      design: 6,
      lines: [
        ['汰换入门', 'Trade up'],
        ['十件换一件，先算再换', 'Ten items for a better one: know your odds'],
        ['看攻略', 'Read how'],
      ],
      href: pageLink('/HelpDetails', { id: '107' }),
    },
    {
      design: 7,
      lines: [
        ['Steam 无法交易？', 'Can’t trade?'],
        ['常见原因与解决办法', 'What stops Steam, and what helps'],
        ['去看看', 'Find out'],
      ],
      href: pageLink('/HelpDetails', { id: '301' }),
    },
  ],
];
