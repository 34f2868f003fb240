import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { checkSteamCookie } from '@/core/api/steam';
import { sendRentOffer } from '@/core/api/tradeOffers';
import { AppText } from '@/components/text/AppText';
import { Router } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { getContractState } from '@/trade/leases/api';
import { signRentContract } from '../api';
import SignatureConfirmView from './SignatureConfirmView';

const mockPage = ({ onSign, isBusy }: { onSign: (picture: string) => void; isBusy: boolean }) => (
  <AppText onPress={() => onSign('picture')}>{isBusy ? 'signing' : 'sign'}</AppText>
);
jest.mock('@/components/forms/SignaturePage', () => ({ SignaturePage: (props: never) => mockPage(props) }));

const service = testService();
const name = '/SignatureConfirmView';
const open = jest.spyOn(Router, 'openAnew').mockImplementation(() => undefined);
const order = ['/OrderRentDetail', { orderId: '5', roleType: 1 }];
let isOpen = true;

beforeEach(() => {
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue(name);
  open.mockClear();
  isOpen = true;
  service.before(getContractState.path, () =>
    reply({ WaitSignRentBrokerageContract: isOpen, SignRentBrokerageContractExceptionTime: 60 }),
  );
  renderScreen(<SignatureConfirmView />, { name, params: { orderInfo: { OrderId: '5' }, expireTime: 60 } });
});

test('a contract that is signed on another device makes way for its order', async () => {
  await waitFor(() => expect(service.count(getContractState.path)).toBe(1));
  expect(open).not.toHaveBeenCalled();
  isOpen = false;
  reload();
  await waitFor(() => expect(open).toHaveBeenCalledWith(...order));
});

test('a signature that didn’t arrive stays, and can be sent again; after one that did, the order shows', async () => {
  service.before(signRentContract.path, () => Promise.reject(new TypeError('lost')));
  fireEvent.press(screen.getByText('sign'));
  await screen.findByText('signing');
  await screen.findByText('sign');
  expect(open).not.toHaveBeenCalled();

  service.before(signRentContract.path, () => {
    isOpen = false;
    throw new TypeError('lost');
  });
  fireEvent.press(screen.getByText('sign'));
  await waitFor(() => expect(open).toHaveBeenCalledWith(...order));
});

test.each([
  ['the item can be traded', { SendOfferRole: 1, ServiceTime: 2, DeliveryTime: 1 }, 1],
  ['a server leaves out what is 0', { ServiceTime: 2 }, 1],
  ['it is in its cool-down', { SendOfferRole: 1, ServiceTime: 1, DeliveryTime: 2 }, 0],
  ['its owner sends it', { SendOfferRole: 2, ServiceTime: 2, DeliveryTime: 1 }, 0],
])('a signed contract has the offer sent: %s', async (_case, answer, times) => {
  service.seen.length = 0;
  service.before(checkSteamCookie.path, () => reply(true));
  service.before(sendRentOffer.path, () => reply({}));
  service.before(signRentContract.path, () => reply(answer));
  fireEvent.press(screen.getByText('sign'));
  await waitFor(() => expect(open).toHaveBeenCalledWith(...order));
  await screen.findByText('sign');
  expect(service.count(sendRentOffer.path)).toBe(times);
});
