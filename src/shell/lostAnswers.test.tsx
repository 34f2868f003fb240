import type { ReactElement } from 'react';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openWebLogin } from '@service/outside/webLogins';
import { reply, testService } from '@service/testService';
import { accountRentalsOf } from '@service/trade/accountRentals/accountRentals';
import { rentalRecord } from '@service/trade/accountRentals/records';
import { formulasOf } from '@service/trade/formulas/formulas';
import { ordersOf } from '@service/trade/orders/orders';
import { addProduct } from '@service/trade/products/products';
import { demoPhone } from '@service/world';
import { nameBargainPrice } from '@/core/api/bargaining';
import { getSavedFilters } from '@/core/api/filters';
import { OrderState } from '@/core/api/orders';
import { t, type TextKey } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { ComplaintState, getRental, RentalState } from '@/core/api/accountRentals';
import { sendComplaint } from '@/screens/accountrental/api';
import OrderRentAccountComplaintSec from '@/screens/accountrental/OrderRentAccountComplaintSec';
import { addRecipient, getRecipients } from '@/screens/cashdesk/gifts/api';
import SendVerifyCodeView from '@/screens/cashdesk/SendVerifyCodeView';
import SaveMyFillterSelectTip from '@/screens/filters/SaveMyFillterSelectTip';
import CDKExchange from '@/screens/mine/more/CDKExchange';
import ChangeNickNamePageView from '@/screens/mine/settings/ChangeNickNamePageView';
import NegotiatingPriceInput from '@/screens/offers/NegotiatingPriceInput';
import { publishResale } from '@/screens/orders/api';
import OrderResellChangePrice from '@/screens/orders/presale/OrderResellChangePrice';
import ApplyOpenService from '@/screens/openplatform/ApplyOpenService';
import ScannerLogin from '@/screens/scan/ScannerLogin';
import ProductPreSaleView from '@/screens/shelf/ProductPreSaleView';
import TradeUpWearInput from '@/screens/tradeup/custom/TradeUpWearInput';
import SaveFormulaInput from '@/screens/tradeup/SaveFormulaInput';
import { copyFormula } from '@/screens/tradeuphall/api';
import { renderScreen } from '@/testing/renderScreen';
import { publishPreProducts } from '@/trade/furnace/products/api';
import { signIn } from '@/testing/signIn';

const noFilter = {
  Type: '3',
  GoodsType: [],
  Property: [],
  Stickers: [],
  Keychains: [],
  Color: [],
  StartPice: 0,
  EndPice: 0,
  StartPaintWear: 0,
  EndPaintWear: 0,
  AssetStatus: -1,
  GuaranteeStatus: '',
  SkinId: [],
};

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
const visit = { world, user: me, language: '2', origin: '', headers: {} };
const rental = [...accountRentalsOf(world).values()].find(({ state }) => state === RentalState.running)!;
const [formula] = formulasOf(world).values();
const listing = [...world.listings.values()].find(({ seller, trade }) => seller !== me && trade === 'sale')!;

const product = addProduct(world, me, { type: listing.asset.type });
product.asset.tradableAt = Date.now() + 9e7;

const bought = [...ordersOf(world).values()].find(
  ({ buyer, state, resale }) => buyer === me && state === OrderState.preSale && !resale,
)!;

const ways: string[] = [];
for (const way of ['backToPage', 'close', 'closeAbout', 'navigate', 'push'] as const)
  jest
    .spyOn(Router, way)
    .mockImplementation((...[to]: unknown[]) => void ways.push(typeof to === 'string' ? `${way} ${to}` : way));
jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Form');

const type = (text: string, hint: TextKey) => fireEvent.changeText(screen.getByPlaceholderText(t(hint)), text);

interface Form {
  path: string;
  screen: ReactElement;
  params?: object;
  fill?: () => void;
  /** What its button says. */
  button: TextKey;
  leads: string[];
  /** It stays until its request has arrived. */
  isTyped?: boolean;
}

const forms: Record<string, Form> = {
  'a complaint about a rented account': {
    path: sendComplaint.path,
    screen: <OrderRentAccountComplaintSec />,
    params: {
      orderId: rental.num,
      goodsInfo: rentalRecord(rental, visit),
      id: '301',
      name: '1',
      isPersonalReason: true,
    },
    button: 'ra_submit',
    leads: ['closeAbout'],
    isTyped: true,
  },
  'a resale': {
    path: publishResale.path,
    screen: <OrderResellChangePrice />,
    params: { orderDetail: { OrderNo: bought.num }, price: 10 },
    fill: () => type('99', 'kc_input_price'),
    button: 'kc_available',
    leads: ['close /Form'],
    isTyped: true,
  },
  'the price of a product': {
    path: publishPreProducts.path,
    screen: <ProductPreSaleView />,
    params: { type: 1, data: [{ Id: product.id, AssetId: product.asset.id, GoodsId: '1', SPName: 'AK-47' }] },
    fill: () => {
      fireEvent.changeText(screen.getByLabelText(/^出售价格/), '99999');
      fireEvent.press(screen.getByRole('checkbox'));
    },
    button: 'kc_available',
    leads: ['close /Form'],
    isTyped: true,
  },
  'a friend who gets gifts': {
    path: addRecipient.path,
    screen: <SendVerifyCodeView />,
    params: {
      closeForm: () => Router.close('/FriendsAdd'),
      remark: '1',
      link: world.traders[0]!.accounts[0]!.tradeLink,
      phoneNum: demoPhone,
    },
    fill: () => fireEvent.changeText(screen.getByLabelText(/验证码/), '888888'),
    button: 'sure',
    leads: ['close /Form', 'close /FriendsAdd'],
    isTyped: true,
  },
  'a formula': {
    path: copyFormula.path,
    screen: <SaveFormulaInput />,
    params: {
      name: '1',
      saveFormula: (name: string, leave: () => void) =>
        callApi(copyFormula, { FormulaID: formula!.id, FormulaDescribe: name }, { ifUnanswered: leave }),
    },
    button: 'sure',
    leads: ['navigate /TradeUPContainer', 'close /Form'],
  },
  'a filter': {
    path: 'MyFilter/AddMyFilter',
    screen: <SaveMyFillterSelectTip />,
    params: { name: '1', dataParam: noFilter, saved: [] },
    button: 'sure',
    leads: ['close /Form'],
    isTyped: true,
  },
  'a made-up item': {
    path: 'ReplaceSimulation/CustomQueryAndAdd',
    screen: <TradeUpWearInput />,
    params: { goodsInfo: { HashName: 'MAC-10 | Taotie Bronze (Field-Tested)' } },
    button: 'sure',
    leads: ['backToPage /TradeUpSimulateContainer', 'close /Form'],
    isTyped: true,
  },
  'a bargaining price': {
    path: nameBargainPrice.path,
    screen: <NegotiatingPriceInput />,
    params: {
      role: 'buyer',
      onPrice: (Price: string, leave: () => void) =>
        callApi(nameBargainPrice, { Type: 1, Price, BusinessNo: listing.num }, { ifUnanswered: leave }),
    },
    fill: () => type('1', 'bargain_enter'),
    button: 'bargain_name',
    leads: ['close /Form'],
  },
  'an application for the open API': {
    path: 'OpenPlatformApply/ApplyJoin',
    screen: <ApplyOpenService />,
    params: { info: {}, mobile: '1' },
    fill: () => {
      type('TypeScript', 'open_api_docking_language_tip');
      fireEvent.press(screen.getByRole('checkbox'));
    },
    button: 'submit_apply',
    leads: ['close /Form'],
    isTyped: true,
  },
  'a code for a voucher': {
    path: 'CDK/CDKExchange',
    screen: <CDKExchange />,
    fill: () => type('TAVR-2026-GIFT', 'cdk_input_cdk_code'),
    button: 'cdk_make_sure_exchange',
    leads: ['navigate /CDKExchangeList', 'close /Form'],
    isTyped: true,
  },
  'a new name': {
    path: 'User/ModifyUserName',
    screen: <ChangeNickNamePageView />,
    fill: () => type('河岸边的芦苇', 'set_username_placeholder'),
    button: 'sure',
    leads: ['close /Form'],
    isTyped: true,
  },
  'the login of a web page': {
    path: 'Login/ConfirmLogin',
    screen: <ScannerLogin />,
    params: { scanData: openWebLogin(world) },
    button: 'sc_make_sure_login',
    leads: ['close /Form'],
  },
};

function startAgain(): void {
  signIn(me.id, { LanguageAutoKey: false });
  ways.length = 0;
  service.seen.length = 0;
}

const noAnswer = () => {
  throw new TypeError('Network request failed');
};

test.each(Object.entries(forms))('%s', async (_what, { path, screen: form, params = {}, fill, button, ...rest }) => {
  startAgain();
  renderScreen(form, { name: '/Form', params });
  const isReady = () => waitFor(() => expect(screen.getByRole('button', { name: t(button) })).toBeEnabled());
  const send = () => fireEvent.press(screen.getByRole('button', { name: t(button) }));
  await screen.findByRole('button', { name: t(button) });
  fill?.();
  if (rest.isTyped) {
    // It hasn't arrived, so what was typed stays. Without a complaint, its state says nothing.
    const noComplaint = { IsOrderComplaint: false, ComplaintStatus: ComplaintState.open };
    service.before(getRental.path, () => reply({ ...rentalRecord(rental, visit), ...noComplaint }));
    service.before(path, noAnswer);
    send();
    await waitFor(() => expect(service.count(path)).toBe(1));
    await isReady();
    expect(ways).toEqual([]);
    service.before(path, undefined);
    service.before(getRental.path, undefined);
  }
  // Sent again after that, it would be refused, or be there twice.
  service.loseAnswer(path);
  send();
  await waitFor(() => expect(ways).toEqual(rest.leads));
  screen.getByText(t(rest.isTyped ? 'spb_successful_operation' : 'may_have_gone_through'));
});

test('whoever sends a form again that has arrived after all is led on, and it arrives once', async () => {
  startAgain();
  const { path, screen: form, params, button } = forms['a filter']!;
  service.loseAnswer(path);
  service.before(getSavedFilters.path, noAnswer);
  renderScreen(form, { name: '/Form', params: { ...params, name: '2' } });
  const send = () => fireEvent.press(screen.getByRole('button', { name: t(button) }));
  send();
  await waitFor(() => expect(service.count(getSavedFilters.path)).toBe(1));
  await waitFor(() => expect(screen.getByRole('button', { name: t(button) })).toBeEnabled());
  service.before(getSavedFilters.path, undefined);
  send();
  await waitFor(() => expect(ways).toEqual(['close /Form']));
  expect(service.count(path)).toBe(1);
});

test('a friend without a remark is known to have arrived, also from a server that leaves it out', async () => {
  startAgain();
  const { path, screen: form, params, fill, leads } = forms['a friend who gets gifts']!;
  const { tradeLink: link } = world.traders[1]!.accounts[0]!;
  service.loseAnswer(path);
  service.before(getRecipients.path, () => reply([{ Id: '1', TradeLink: link }]));
  renderScreen(form, { name: '/Form', params: { ...params, remark: '', link } });
  fill!();
  fireEvent.press(screen.getByRole('button', { name: t('sure') }));
  await waitFor(() => expect(ways).toEqual(leads));
  service.before(getRecipients.path, undefined);
});
