import {
  checkPreSellLimit,
  getBusinessCertificate,
  getCertificate,
  getCertified,
  getQueryTradeConfig,
} from '@/core/api/verification';
import { certify, certifyForeigner, getCardTypes, getCountries, getSecurityCount } from '@/screens/security/api';
import { securityTexts } from '@/screens/security/texts';
import { refuse, serve, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { later } from '@service/core/later';
import { drawChoices, pages } from '@service/core/pages';
import { hasPassedFace } from '@service/outside/face';
import { say } from '@service/records/records';
import { preparePayment } from '@service/trade/payments';
import { demoPhone, type User, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';

/** Who somebody has proved to be. */
interface Person {
  type: Name;
  name: string;
  number: string;
}

const identityCard = securityTexts.id_number2;
const cardTypes: readonly Name[] = [
  identityCard,
  ['港澳居民来往内地通行证', 'Hong Kong or Macao permit'],
  ['台湾居民来往大陆通行证', 'Taiwan permit'],
];

const peopleOf = (world: World): Map<string, Person> => world.part('certificates', () => new Map());

/** Users who have been certified all along have a name, too. */
export const personOf = (world: World, user: User): Person | undefined =>
  user.certified
    ? (peopleOf(world).get(user.id) ?? {
        type: identityCard,
        name: user.phone === demoPhone ? '何岸' : '林夏',
        number: '330106199003072316',
      })
    : undefined;

const certifyAs = (world: World, user: User, person: Person) => {
  peopleOf(world).set(user.id, person);
  user.certified = true;
};

/** Money moves, and some applications are taken, for certified users only. */
export function needCertified(user: User): void {
  if (!user.certified) refuse(4002, ['请先完成实名认证', 'Please verify your identity first']);
}

export function needFace(world: World, user: User): void {
  if (!hasPassedFace(world, user)) refuse(6001, ['请先完成人脸验证', 'Please pass a face check first']);
}

const masked = (number: string) =>
  `${number.slice(0, 4)}${'*'.repeat(Math.max(0, number.length - 6))}${number.slice(-2)}`;

serveSignedIn(getCertified, (_sent, { user }) => ({ IsCertificate: user.certified }));
serveSignedIn(getBusinessCertificate, (_sent, { user }) => user.certified);
serveSignedIn(getCertificate, (_sent, visit) => {
  const { world, user, origin } = visit;
  const person = personOf(world, user);
  return {
    IsCertificate: Number(user.certified),
    State: person ? '审核成功' : '',
    CardType: person ? say(person.type, visit) : '',
    RealName: person?.name ?? '',
    CardNo: person ? masked(person.number) : '',
    MiniProgramAddress: person ? `${origin}/play/phone?user=${user.id}` : '',
  };
});
serve(getQueryTradeConfig, () => ({
  HBFQFreeFeeTime: 8 * 1440,
  MinimumDiscount: 0.7,
  MaximumMultiple: 1.5,
  RentDayMin: 8,
  RentDayMax: 90,
  LongRentDay: 21,
}));
serveSignedIn(checkPreSellLimit, () => true);

serve(getSecurityCount, () => 3);
serve(getCardTypes, (_sent, visit) =>
  cardTypes.map((name, index) => ({ Key: String(index + 1), Value: say(name, visit) })),
);

/** What the payment app has been asked to confirm. */
const askedOf = (world: World): Map<string, { user: User; person: Person }> =>
  world.part('certifying', () => new Map());
const random = randomFrom(`certifying ${Date.now()}`);

serveSignedIn(certify, ({ CardNo, RealName, CardType }, { world, user, origin }) => {
  if (!CardNo.trim() || !RealName.trim()) refuse(6002, ['请填写姓名和证件号码', 'Enter your name and identity number']);
  needFace(world, user);
  const id = random.digits(12);
  const type = cardTypes[Number(CardType) - 1] ?? identityCard;
  askedOf(world).set(id, { user, person: { type, name: RealName, number: CardNo } });
  return `${origin}/play/certify?id=${id}`;
});

pages.push(
  {
    path: '/play/certify',
    plays: ['支付宝实名认证', 'Alipay’s identity check'],
    isOpenedByApp: true,
    draw: (query) =>
      drawChoices(
        query,
        ['支付宝', 'Alipay'],
        ['Tavrolin 请求核验你的身份信息', 'Tavrolin wants to check who you are'],
        [
          {
            name: ['同意核验', 'Confirm'],
            says: { done: true },
            tells: `/play/certify/end?id=${encodeURIComponent(query.id ?? '')}`,
          },
          { name: ['返回', 'Go back'], says: { done: false } },
        ],
      ),
  },
  {
    path: '/play/certify/end',
    draw: ({ id = '' }, { world }) => {
      const asked = askedOf(world).get(id);
      if (asked) certifyAs(world, asked.user, asked.person);
      return '';
    },
  },
);

// foreigners pay a yuan from an account in their own name

serve(getCountries, (_sent, visit) => ({
  GlobalCountries: (
    [
      ['中国', 'China'],
      ['日本', 'Japan'],
      ['韩国', 'South Korea'],
      ['新加坡', 'Singapore'],
      ['马来西亚', 'Malaysia'],
      ['德国', 'Germany'],
      ['法国', 'France'],
      ['英国', 'United Kingdom'],
      ['美国', 'United States'],
      ['加拿大', 'Canada'],
      ['澳大利亚', 'Australia'],
      ['巴西', 'Brazil'],
    ] as const
  ).map((name) => (name[0] === '中国' ? name[0] : say(name, visit))),
}));

serveSignedIn(certifyForeigner, ({ IDType, Name, IDCard, Area, DateOfBirth }, visit: SignedVisit) => {
  const { world, user } = visit;
  if (![Name, IDCard, Area, DateOfBirth].every((text) => text?.trim()))
    refuse(6002, ['请填写完整信息', 'Please fill in everything']);
  const type: Name =
    IDType === 1 ? securityTexts.set_real_name_foreigner_permanent_residence : securityTexts.set_real_name_passport;
  const person = { type, name: Name, number: IDCard };
  /** One yuan is enough: what is paid again goes back. */
  const needUnpaid = () => {
    if (user.certified || peopleOf(world).has(user.id))
      refuse(6003, ['您已支付过认证费用，请等待审核', 'You have paid for this already. Please wait a moment.']);
  };
  needUnpaid();
  return preparePayment(visit, {
    amount: 100,
    paid: () => {
      needUnpaid();
      peopleOf(world).set(user.id, person);
      // The document is looked at first.
      later(3000, () => certifyAs(world, user, person));
    },
  });
});
