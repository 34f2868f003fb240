import { reply, testService } from '@service/testService';
import { stopPurchase } from '@/core/api/purchases';
import { read, type Page } from '@/core/contract';
import { callApi } from './callApi';

const stop = { ...stopPurchase, failsIf: undefined };

test.each([
  [true, true, stopPurchase],
  [null, 'refused', stopPurchase],
  [false, 'refused', stopPurchase],
  [null, null, stop],
  [false, false, stop],
])('a change that is answered with %j ends with %j', async (answer, becomes, call) => {
  testService().before('Purchase/PurchaseStop', () => reply(answer));
  expect(await callApi(call, { Id: '1' }).catch(() => 'refused')).toBe(becomes);
});

test.each([
  ['a record', { Id: '1' }, { Id: '1', Count: 0 }],
  ['a number that is there', { Id: '1', Count: 3 }, { Id: '1', Count: 3 }],
  [
    'a page',
    { PageResult: [{ Id: '1' }, { Id: '2', Count: null }] },
    {
      PageResult: [
        { Id: '1', Count: 0 },
        { Id: '2', Count: null },
      ],
    },
  ],
  ['a page without a list', { PageResult: null }, { PageResult: null }],
  ['a record within', { Id: '1', Count: 1, Within: {} }, { Id: '1', Count: 1, Within: { Count: 0 } }],
  ['no record', null, null],
])('the zeros that a server leaves out are there again: %s', async (_, answer, becomes) => {
  type Row = { Count: number; Within: { Count: number } | null };
  const call = read<undefined, Page<Row>>('GET Order/Test', { zeros: ['Count', 'Within.Count'] });
  testService().before('Order/Test', () => reply(answer));
  expect(await callApi(call)).toEqual(becomes);
});
