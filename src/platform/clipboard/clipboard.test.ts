import { setStringAsync } from 'expo-clipboard';
import { copyText } from '.';

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }));

test('an order’s number can be copied where its server sends a number', async () => {
  const OrderNum: string = JSON.parse('202612310001');
  await copyText(OrderNum);
  expect(setStringAsync).toHaveBeenCalledWith('202612310001');
});
