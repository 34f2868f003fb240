import { waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { Router } from '@/core/navigation/router';
import { renew } from '@/core/net/renewal';
import { renderScreen } from '@/testing/renderScreen';
import SignatureConfirmView from './SignatureConfirmView';

const service = testService();

test('a contract that is signed on another device makes way for its order', async () => {
  const name = '/SignatureConfirmView';
  const open = jest.spyOn(Router, 'getStackRefreshGoTo').mockImplementation(() => undefined);
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue(name);
  let isOpen = true;
  const path = 'Rent/QueryContractSignStatus';
  service.before(path, () =>
    reply({ WaitSignRentBrokerageContract: isOpen, SignRentBrokerageContractExceptionTime: 60 }),
  );
  renderScreen(<SignatureConfirmView />, { name, params: { orderInfo: { OrderId: '5' }, expireTime: 60 } });
  await waitFor(() => expect(service.seen.some((each) => each.path === path)).toBe(true));
  expect(open).not.toHaveBeenCalled();
  isOpen = false;
  renew();
  await waitFor(() => expect(open).toHaveBeenCalledWith('/OrderRentDetail', { orderId: '5', roleType: 1 }));
});
