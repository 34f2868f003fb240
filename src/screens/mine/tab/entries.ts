import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import Blocks from 'lucide-react-native/icons/blocks';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import ChartColumn from 'lucide-react-native/icons/chart-column';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import Gamepad from 'lucide-react-native/icons/gamepad-2';
import Gem from 'lucide-react-native/icons/gem';
import Gift from 'lucide-react-native/icons/gift';
import GraduationCap from 'lucide-react-native/icons/graduation-cap';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import Handshake from 'lucide-react-native/icons/handshake';
import Headset from 'lucide-react-native/icons/headset';
import Heart from 'lucide-react-native/icons/heart';
import KeyRound from 'lucide-react-native/icons/key-round';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import Megaphone from 'lucide-react-native/icons/megaphone';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import Store from 'lucide-react-native/icons/store';
import Tag from 'lucide-react-native/icons/tag';
import Ticket from 'lucide-react-native/icons/ticket';
import TicketCheck from 'lucide-react-native/icons/ticket-check';
import UserPlus from 'lucide-react-native/icons/user-plus';
import UserStar from 'lucide-react-native/icons/user-star';
import { findBargainingMessages } from '@/core/api/bargaining';
import { getIntegrityInfo } from '@/core/api/integrity';
import type { Waiting } from '@/core/account/counts';
import { getGame } from '@/core/account/selectedGame';
import { callApi } from '@/core/net/callApi';
import type { TextKey } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { openIntegrityInfoStausPage } from '@/trade/actions/integrity';
import { withLoading } from '@/trade/links/withLoading';
import { getOwnId } from '../api';

/** A link from the "Mine" tab to another screen. */
export interface MineEntry {
  title: TextKey;
  icon: typeof Store;
  /** The count that its badge shows. */
  waiting?: Waiting;
  /** A short text that highlights the entry. */
  tag?: TextKey;
  /** Whether guests can open it. */
  isOpenToGuests?: true;
  /** `count` is the number on the badge. */
  open: (count: number) => unknown;
}

async function openOwnShop(): Promise<void> {
  const page = frontPage();
  const { UserID } = await callApi(getOwnId);
  page.push('/SellerStoreContainer', { userInfo: { UserID } });
}

async function openBargaining(): Promise<void> {
  const page = frontPage();
  const GameId = getGame();
  const { CurentPage, LaterRedType } = await callApi(findBargainingMessages, {
    GameId,
    MsgType: 0,
    PageIndex: 1,
    PageSize: 1,
  });
  page.navigate('/NegotiatingPriceContainer', {
    from: CurentPage === 1 ? 'sell' : 'buy',
    sellerUnReadNum: [1, 3].includes(LaterRedType),
    buyerUnReadNum: [2, 3].includes(LaterRedType),
  });
}

/** The links to orders in CS2. */
export const MineCSTradeDatas: readonly MineEntry[] = [
  {
    title: 'mine_buy_list',
    icon: ShoppingBag,
    waiting: 'bought',
    open: () => frontPage().navigate('/OrderBuyListController', { roleType: 0, index: 0 }),
  },
  {
    title: 'mine_rent_list',
    icon: CalendarClock,
    waiting: 'rented',
    open: () => frontPage().navigate('/OrderRentListController', { roleType: 1 }),
  },
  {
    title: 'mine_huanjia',
    icon: HandCoins,
    waiting: 'offersMade',
    open: () => frontPage().navigate('/OrderCounterOfferListController', { roleType: 0, orderType: [4] }),
  },
  {
    title: 'mine_qiugiou',
    icon: Megaphone,
    waiting: 'requested',
    open: (count) => frontPage().navigate('/Buy', { selectPos: count > 0 ? 1 : 0 }),
  },
  {
    title: 'mine_sell_list',
    icon: Tag,
    waiting: 'sold',
    open: () => frontPage().navigate('/OrderBuyListController', { roleType: 1, index: 0 }),
  },
  {
    title: 'mine_chuzu_list',
    icon: KeyRound,
    waiting: 'rentedOut',
    open: () => frontPage().navigate('/OrderRentListController', { roleType: 2 }),
  },
  {
    title: 'mine_huanjia_list',
    icon: Handshake,
    waiting: 'offersGot',
    open: () => frontPage().navigate('/Sell', { selectPos: 'offers' }),
  },
  { title: 'miee_shop', icon: Store, open: () => withLoading(openOwnShop) },
];

/** The links to orders in other games, which have no rentals. */
export const MineDotaTradeDatas = MineCSTradeDatas.filter(
  ({ waiting }) => waiting !== 'rented' && waiting !== 'rentedOut',
);

export const MineServerDatas: readonly MineEntry[] = [
  { title: 'mine_bind_steam', icon: Gamepad, open: () => frontPage().navigate('/MoreSteamAccountManager') },
  {
    title: 'mine_free_center',
    icon: ShieldCheck,
    tag: 'mine_hot',
    open: () => frontPage().navigate('/FreeDepositCenter'),
  },
  { title: 'mine_shouru', icon: ChartColumn, open: () => frontPage().navigate('/IncomeStatistics') },
  {
    title: 'mine_bargain_message',
    icon: MessagesSquare,
    waiting: 'bargaining',
    open: () => withLoading(openBargaining),
  },
  { title: 'open_platform', icon: Blocks, tag: 'mine_free', open: () => frontPage().navigate('/ApplyOpenMouth') },
  { title: 'mine_invite_friends', icon: UserPlus, open: () => frontPage().navigate('/InviteFriends') },
  {
    title: 'mine_kefu',
    icon: Headset,
    isOpenToGuests: true,
    open: () => frontPage().navigate('/ContactCustomerSupport'),
  },
  { title: 'mine_more_service', icon: LayoutGrid, open: () => frontPage().navigate('/MoreServiceList') },
];

/** The entry for users who have a personal contact at customer service. */
export const exclusiveContact = { title: 'mine_zhuanshu_kefu', icon: UserStar } satisfies Partial<MineEntry>;

/** The entries of "more services". */
export const MoreServerDatas: readonly MineEntry[] = [
  {
    title: 'list_inyehritys',
    icon: BadgeCheck,
    open: () => withLoading(async () => openIntegrityInfoStausPage(frontPage(), await callApi(getIntegrityInfo))),
  },
  { title: 'trade_up_simulation', icon: ArrowLeftRight, open: () => frontPage().navigate('/PlayReplace') },
  {
    title: 'mine_shipinbao',
    icon: Gem,
    isOpenToGuests: true,
    open: () => frontPage().navigate('/NewGoodsTreasureView'),
  },
  { title: 'mine_zaixiaosheng', icon: GraduationCap, open: () => frontPage().navigate('/StudentAuth') },
  { title: 'mine_collect', icon: Heart, open: () => frontPage().navigate('/CollectAndAttent') },
  { title: 'mine_received_gift', icon: Gift, open: () => frontPage().navigate('/ReceiveGifts') },
  { title: 'mine_hongbao', icon: Ticket, open: () => frontPage().navigate('/MyCouponContainer') },
  { title: 'mine_cdk_exchange', icon: TicketCheck, open: () => frontPage().navigate('/CDKExchange') },
  {
    title: 'mine_help_center',
    icon: CircleHelp,
    isOpenToGuests: true,
    open: () => frontPage().navigate('/HelpCenter'),
  },
];
