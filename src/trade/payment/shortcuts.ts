import { callApi } from '@/core/net/callApi';
import { isEmpty } from '@/core/helpers/checks';
import { removeHtmlTags } from '@/core/helpers/html';
import { getCurrentGame } from '@/core/account/selectedGame';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getFraudWarning } from '@/core/api/payments';
import { Router, type RouteName } from '@/core/navigation/router';
import { unlessLeft } from '@/trade/actions/checks';
import { noSelection, type GoodsFilterParams } from '@/trade/goodsFilter/selection';
import type { SteamAccount } from '@/core/api/steam';

/** What a screen wants paid. `type` is the cash desk's code for the business. */
export interface Payment {
  type: number;
  /** Yuan. */
  money: string | number;
  /** Orders that exist already. */
  orderIds?: string[];
  /** Where to go when it is paid, and with what. */
  returnUrl?: RouteName;
  params?: Record<string, unknown> | null;
  errorReturnUrl?: RouteName;
  errorParams?: Record<string, unknown>;
  /** The listings that are paid for. */
  goodsNums?: string[];
  goodsImg?: string;
  /** Days that a lease is renewed for. */
  reletDay?: string | number;
  /** The Steam friend who gets a gift. */
  receiverId?: string;
  /** A payment that the server has prepared. */
  authInfo?: { ActionParam: string; OrderId: string } | null;
  /** What a share code takes off. */
  subsibyMoney?: string;
  deposit?: string;
  transferFee?: string;
  /** The Steam account that receives the item, when it isn't the default one. */
  recevieSteam?: SteamAccount;
  /** The request that the asking screen has prepared; the cash desk completes and sends it. */
  cashSelfParams?: Record<string, unknown>;
  /** Goes out with `AlterGoodsPricesNoti` after the payment. */
  notifiParamData?: Record<string, unknown>;
}

/** What "/CashDeskView" is opened with. */
export interface CashDeskParams extends Payment {
  visible: true;
  orderIds: string[];
  params: Record<string, unknown> | null;
  /** The screen that asked. */
  routerName: RouteName | undefined;
  /** The voucher that was chosen before the balance was recharged for this payment. */
  couponId?: string;
}

/** What "/Recharge" is opened with. */
export interface RechargeParams {
  title?: string;
  /** 0 the balance, 1 the purchase fund. */
  type: 0 | 1;
  /** An amount to begin with. */
  userCustomMoney?: string;
  /** The payment that the balance was too small for. The recharge returns to the cash desk with it: `returnUrl` "/CashDeskView", and these as `params`. */
  payment?: CashDeskParams;
}

/** What "/AntiFraudTipModal" is opened with: it goes on to the cash desk itself. */
export interface AntiFraudTipParams {
  totalParams: CashDeskParams;
  tip?: string;
}

const cashDeskParams = (payment: Payment): CashDeskParams => ({
  ...payment,
  visible: true,
  orderIds: payment.orderIds ?? [],
  params: isEmpty(payment.params) ? null : payment.params!,
  routerName: Router.getCurrentRouteName(),
});

/** Purchases, counter-offers and packages end in a Steam account, and are what fraudsters talk people into. */
const isChecked = (type: number) => [1, 3, 301].includes(type);

/**
 * Opens the cash desk. What is bought needs a Steam account that receives it, and the server may want the buyer warned first.
 * Run it in a `useAction`: a question that fails opens nothing.
 */
export async function getGotoCashDesk(payment: Payment): Promise<void> {
  if (!isChecked(payment.type)) return Router.navigate('/CashDeskView', cashDeskParams(payment));
  const receiver = isEmpty(payment.recevieSteam) ? stored.get('RECEIVEGOODSSTEAMINFO') : payment.recevieSteam;
  if (!receiver || isEmpty(receiver)) return ToastUtil.showText(t('no_receiving_account'));
  const { IsTips, TipDes } = await unlessLeft(
    callApi(getFraudWarning, {
      Amount: payment.money,
      SteamId: receiver.SteamId,
      GameId: getCurrentGame()?.SteamGameID ?? '730',
    }),
  );
  const totalParams = cashDeskParams({ ...payment, recevieSteam: receiver });
  if (IsTips)
    Router.push('/AntiFraudTipModal', {
      totalParams,
      tip: removeHtmlTags(TipDes) || undefined,
    } satisfies AntiFraudTipParams);
  else Router.navigate('/CashDeskView', totalParams);
}

/** Opens the cash desk for a business whose request the asking screen has prepared. */
export const getPreGotoCashDesk = (payment: Payment): void =>
  Router.navigate('/CashDeskView', cashDeskParams({ cashSelfParams: {}, notifiParamData: {}, ...payment }));

/** Opens the goods filter as a list has left it. */
export const getGotoGoodsFillter = (selection: GoodsFilterParams = {}): void =>
  Router.navigate('/CommonGoodsGoodsFillter', {
    ...noSelection,
    comeInType: '0',
    title: t('filter'),
    selectedGame: null,
    ...selection,
  });

/** What "/OrderSelectFillter" is opened with. */
export interface OrderFilterParams {
  /** "0" all, "1" normal goods, "2" pre-sale goods; "-1" none chosen. */
  orderSelectType?: string;
  startTime?: string;
  endTime?: string;
  /** The quick choice of a time: "1" 7 days, "2" one month, "3" three, "4" six; "0" none. */
  selectId?: string;
  onSureRestClick?: (chosen: { goodsType: string; startTime: string; endTime: string; selectTime: string }) => void;
  onRestClick?: () => void;
}

export const getGotoOrderFilter = (chosen: OrderFilterParams = {}): void =>
  Router.navigate('/OrderSelectFillter', {
    orderSelectType: '-1',
    startTime: '',
    endTime: '',
    selectId: '0',
    ...chosen,
  });

/** What the furnace filter holds; 0 and empty lists set no condition. */
export interface FurnaceFilter {
  Raritys: string[];
  UserLevel: number[];
  /** 0 all, 1 cloud replace, 2 owner replace. */
  ReplaceType: number;
  /** By `HashName`. */
  HotProducts: string[];
  /** The lowest rates at which owner and formula break even. */
  UserCPR: number;
  FormulaCPR: number;
  /** How many materials are in it at least. */
  AddMatCount: number;
}

/** What "/FurnaceFillterView" is opened with. */
export interface FurnaceFilterParams extends FurnaceFilter {
  onSureClick: (chosen: FurnaceFilter) => void;
  onRestClick: () => void;
}

export const getGotoFurnaceFilter = (chosen: Partial<FurnaceFilterParams> = {}): void =>
  Router.navigate('/FurnaceFillterView', {
    Raritys: [],
    UserLevel: [],
    ReplaceType: 0,
    HotProducts: [],
    UserCPR: 0,
    FormulaCPR: 0,
    AddMatCount: 0,
    onSureClick: () => undefined,
    onRestClick: () => undefined,
    ...chosen,
  } satisfies FurnaceFilterParams);
