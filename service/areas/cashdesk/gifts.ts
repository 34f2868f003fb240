import {
  addRecipient,
  canSkipCode,
  deleteRecipients,
  editRecipient,
  getRecipients,
  refreshRecipients,
  verifyTradeLink,
  type GiftRecipient,
  type NewRecipient,
  type SteamPlayer,
} from '@/screens/cashdesk/gifts/api';
import type { PaymentFields } from '@/screens/cashdesk/api';
import { serveSignedIn, refuse, type SignedVisit } from '@service/core/dispatch';
import { checkCode } from '../login/login';
import { avatar, steamAge } from '@service/pictures/address';
import { say } from '@service/records/records';
import { steamProfile } from '@service/trade/orders/records';
import { makeTradeLink } from '@service/outside/steam';
import type { SteamAccount } from '@service/world';
import { steamIdOf, traderNames } from '@service/world/people';
import { randomFrom } from '@service/world/random';
import { day, minute, serverTime } from '@service/world/time';

type Recipient = Omit<GiftRecipient, 'TradeLinkIsEnable'>;

interface Gifts {
  recipients: Recipient[];
  /** Until when no further code is needed. */
  provedUntil: number;
}

type InWorld = Pick<SignedVisit, 'world'>;

const partnerIn = (link: string): string | undefined =>
  /^https:\/\/steamcommunity\.com\/tradeoffer\/new\/?\?partner=(\d+)&token=[\w-]{6,}$/.exec(link)?.[1];

/** The account that a trade link names, if its owner is a user here. They may have replaced the link since. */
const accountNamed = (partner: string, { world }: InWorld): SteamAccount | undefined =>
  world.accounts.get(steamIdOf(partner));

const presentLink = ({ tradeLink, steamId }: SteamAccount): string => tradeLink || makeTradeLink(steamId);

/** The Steam user behind a trade link that works. Unknown ones are made up, always the same for one link. */
export function playerOf(link: string, visit: InWorld): SteamPlayer | undefined {
  const partner = partnerIn(link);
  if (!partner) return undefined;
  const known = accountNamed(partner, visit);
  if (known) {
    if (link !== presentLink(known)) return undefined;
    const { SteamName: NickName, SteamHead: Img, JoinTime = '', Level, LevelIcon = '' } = steamProfile(known);
    return { NickName, Img, JoinTime, Level, LevelIcon };
  }
  const random = randomFrom(partner);
  const name = random.pick(traderNames);
  const years = random.whole(1, 14);
  return {
    NickName: name,
    Img: avatar(`${name} steam`),
    JoinTime: serverTime(visit.world.start - years * 365 * day - random.whole(0, 300) * day),
    Level: random.whole(1, 60),
    LevelIcon: steamAge(years),
  };
}

/** Every user starts with two recipients: one whose link works, and one who has replaced it. */
const giftsOf = (visit: SignedVisit): Gifts =>
  visit.world.part(`gifts ${visit.user.id}`, () => ({
    provedUntil: 0,
    recipients: [7, 19].map((at) => {
      const { tradeLink, steamId } = visit.world.traders[at]!.accounts[0]!;
      return {
        Id: steamId,
        Remark: at === 7 ? say(['开黑队友', 'Teammate'], visit) : '',
        TradeLink: at === 7 ? tradeLink : `${tradeLink}0`,
        ...playerOf(tradeLink, visit)!,
      };
    }),
  }));

const recordOf = (recipient: Recipient, visit: SignedVisit): GiftRecipient => ({
  ...recipient,
  TradeLinkIsEnable: !!playerOf(recipient.TradeLink, visit),
});

/** The account that a working trade link belongs to, if its owner is a user here. */
export const accountBehind = (link: string, visit: InWorld): SteamAccount | undefined =>
  playerOf(link, visit) && accountNamed(partnerIn(link)!, visit);

const noLink = ['交易链接无效，请检查后重试', 'This trade link doesn’t work. Please check it.'] as const;

/** The account that a gift goes to. One that nobody here owns is played by a trader's. */
export function friendOf({ Receiver }: PaymentFields, visit: SignedVisit): SteamAccount {
  const { TradeLink } =
    giftsOf(visit).recipients.find(({ Id }) => Id === Receiver) ??
    refuse(3002, ['该好友已删除', 'This friend was deleted']);
  if (!playerOf(TradeLink, visit)) refuse(3002, noLink);
  return accountBehind(TradeLink, visit) ?? visit.world.traders[7]!.accounts[0]!;
}

const isOwnLink = (link: string, visit: SignedVisit) => visit.user.accounts.includes(accountBehind(link, visit)!);
const ownLink = ['不能赠送给自己的账号', 'This is your own account'] as const;

serveSignedIn(getRecipients, (_sent, visit) => giftsOf(visit).recipients.map((each) => recordOf(each, visit)));

serveSignedIn(refreshRecipients, ({ ID }, visit) => {
  const asked = giftsOf(visit).recipients.filter(({ Id }) => ID.includes(Id));
  return asked.map((each) => recordOf(Object.assign(each, playerOf(each.TradeLink, visit)), visit));
});

serveSignedIn(deleteRecipients, ({ Id }, visit) => {
  const gifts = giftsOf(visit);
  gifts.recipients = gifts.recipients.filter((recipient) => !Id.includes(recipient.Id));
  return true;
});

serveSignedIn(verifyTradeLink, ({ tradeLink }, visit) => {
  const Player = playerOf(tradeLink, visit) ?? null;
  const refusal = isOwnLink(tradeLink, visit) ? ownLink : Player ? undefined : noLink;
  return { Success: !refusal, Error: refusal ? say(refusal, visit) : '', Player: refusal ? null : Player };
});

serveSignedIn(canSkipCode, (_sent, visit) => giftsOf(visit).provedUntil > Date.now());

/** Saves a recipient. Who doesn't skip the code needs the right one, and so does a new link, unless one was entered recently. */
function save(sent: NewRecipient, before: Recipient | undefined, visit: SignedVisit): GiftRecipient {
  const gifts = giftsOf(visit);
  const hasNewLink = sent.TradeLink !== before?.TradeLink;
  if (hasNewLink && isOwnLink(sent.TradeLink, visit)) refuse(500, ownLink);
  const player = hasNewLink ? (playerOf(sent.TradeLink, visit) ?? refuse(500, noLink)) : before;
  if (gifts.recipients.some((recipient) => recipient !== before && recipient.TradeLink === sent.TradeLink))
    refuse(500, ['该好友已添加', 'You have added this friend already']);
  if ((hasNewLink || !sent.IsSkipVerfy) && gifts.provedUntil < Date.now()) {
    checkCode(visit.world, visit.user.phone, sent.VerfyCode);
    gifts.provedUntil = Date.now() + 10 * minute;
  }
  const Id = before?.Id ?? randomFrom(`${sent.TradeLink} ${Date.now()}`).digits(9);
  const saved = { ...player, Id, Remark: sent.Remark.slice(0, 10), TradeLink: sent.TradeLink };
  gifts.recipients = before
    ? gifts.recipients.map((recipient) => (recipient === before ? saved : recipient))
    : [saved, ...gifts.recipients];
  return recordOf(saved, visit);
}

serveSignedIn(addRecipient, (sent, visit) => save(sent, undefined, visit));
serveSignedIn(editRecipient, (sent, visit) =>
  save(
    sent,
    giftsOf(visit).recipients.find(({ Id }) => Id === sent.ID) ??
      refuse(3002, ['该好友已删除', 'This friend was deleted']),
    visit,
  ),
);
