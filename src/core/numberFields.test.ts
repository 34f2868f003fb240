import { numbersRead } from '@service/callTypes';
import { moneyAsGiven } from './helpers/money';
import { isNumberField, readFields } from './numberFields';

test('each number that a call declares is in the list, but for one that the app adds', () =>
  expect(numbersRead().filter((name) => !isNumberField(name))).toEqual(['answeredAt']));

test.each([
  ['a price', { SellingPrice: '12.50' }, { SellingPrice: 12.5 }],
  ['a wear near 0', { WearValue: '8.1E-05' }, { WearValue: 0.000081 }],
  ['a code', { Status: '6', IsOpen: true }, { Status: 6, IsOpen: true }],
  ['a flag', { FormulaListStatus: '0' }, { FormulaListStatus: 0 }],
  ['ids', { OrderNo: '9007199254740993', GoodsId: 17 }, { OrderNo: '9007199254740993', GoodsId: 17 }],
  ['words', { Status: 'Processing', RentExpire: '2026-01-02' }, { Status: 'Processing', RentExpire: '2026-01-02' }],
  ['nothing', { Price: '', Deposit: null, Remark: '' }, { Price: null, Deposit: null, Remark: '' }],
  ['lists', [{ TradeTypes: ['1', 2] }, null], [{ TradeTypes: [1, 2] }, null]],
  ['records in records', { Asset: { PaintSeed: '12' } }, { Asset: { PaintSeed: 12 } }],
])('%s', (_name, sent, read) => expect(readFields(sent)).toEqual(read));

const blankOrder = { OrderId: '', Status: '0', IsPaid: false, Asset: { Name: '', Stickers: [] } };
test.each([
  ['a record of empty fields is none', { OrderId: '1', SubletOrder: blankOrder }, { OrderId: '1', SubletOrder: null }],
  ['one without a description is none either', { Level: { PayType: 0, Description: '' } }, { Level: null }],
  ['one with an id is there', { Order: { OrderId: '1', Status: 0 } }, undefined],
  ['totals of 0', { Income: { TransAmount: 0, FQNum: 0 } }, undefined],
  ['the response itself', { StatusData: { ResultData: { OrderId: '' }, ResultMsg: '' } }, undefined],
  ['rows', { Rows: [{ Name: '' }] }, undefined],
])('%s', (_name, sent, read) => expect(readFields(structuredClone(sent))).toEqual(read ?? sent));

test.each([
  'AllMatRefPrice',
  'Amount',
  'ClaimAmount',
  'EstimatedCost',
  'EstimatedPrice',
  'FaceValue',
  'GoodsAmount',
  'LastMoney',
  'Limit',
  'RealValue',
  'RemainingLimit',
  'RewardAmount',
  'SimulatedValue',
  'SimulateMaxPrice',
  'TotalCost',
  'WelfareValue',
  'WithdrawalVoucherAmount',
])('%s is shown as its server has written it', (field) => {
  const shown = ['12.50', '100', 12.5, '', null].map((sent) => moneyAsGiven(readFields({ [field]: sent })[field]));
  expect(shown).toEqual(['¥12.50', '¥100', '¥12.5', '¥--', '¥--']);
});
