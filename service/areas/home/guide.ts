import { adverts } from './home';
import { guidePage } from '@service/pictures/address';
import type { Name } from '@service/world/terms';

const page = (design: number, ...lines: Name[]) => ({ design, lines, href: '', draw: guidePage });

/** What the app shows once after each update, and under "What is new". */
adverts[11] = [
  'MobileGuideAdList',
  [
    page(
      1,
      ['万件饰品，一眼看清', 'Every item, at a glance'],
      ['磨损、印花、挂件，都在图上', 'Wear, stickers and charms, right on the picture'],
    ),
    page(2, ['买得起，也租得起', 'Buy it, or rent it'], ['一天几元，换把新武器', 'A new weapon for the weekend']),
    page(3, ['汰换、熔炉、开箱', 'Trade up, melt, open'], ['一个应用，全都能玩', 'All of it in one app']),
  ],
];
