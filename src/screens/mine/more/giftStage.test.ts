import { giftStage } from './giftStage';

test.each([
  [{ State: 1, DetailsState: 1, ExceptionTime: 60 }, ['os_wait_delivery', 'sale_wait_other_send_offer', 60]],
  [{ State: 1, DetailsState: 1, ExceptionTime: 0 }, ['os_wait_delivery', undefined, undefined]],
  [{ State: 8, DetailsState: 8, ExceptionTime: 60 }, ['os_wait_receive', 'sale_wait_other_send_offer', 60]],
  [{ State: 8, DetailsState: 2, ExceptionTime: 60 }, ['os_wait_receive', undefined, undefined]],
  [{ State: 9, DetailsState: 9, ExceptionTime: 60 }, ['os_wait_receive', 'os_order_pending', undefined]],
  [{ State: 3, DetailsState: 3, ExceptionTime: 60 }, [undefined, undefined, undefined]],
])('a gift like %j', (gift, expected) => {
  const stage = giftStage(gift);
  expect([stage?.state, stage?.step, stage?.seconds]).toEqual(expected);
});
