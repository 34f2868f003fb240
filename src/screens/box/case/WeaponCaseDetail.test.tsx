import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { caseSetRecord } from '@service/areas/box/records';
import { reply, testService } from '@service/testService';
import { caseSetsOf } from '@service/trade/cases/sets';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { getCaseDetail } from '../api';
import WeaponCaseDetail from './WeaponCaseDetail';

const service = testService();
const { world } = service;
const visit = { world, user: world.userByPhone(demoPhone), language: '2', origin: '', headers: {} };
const [set] = [...caseSetsOf(world).values()];
const goodsInfo = caseSetRecord(set!, visit);
const TOPS = 'OpenBox/BoxHisToryTops';
beforeEach(() => stored.set('LanguageAutoKey', false));

test('an owner whose best items couldn’t be loaded isn’t said to have drawn none', async () => {
  service.before(TOPS, () => reply(null, 500, '系统维护中'));
  renderScreen(<WeaponCaseDetail />, { params: { goodsInfo } });
  const again = await screen.findByText(/重试/);
  expect(screen.queryByText('暂无开箱数据')).toBeNull();
  service.before(TOPS, undefined);
  fireEvent.press(again);
  await screen.findAllByText(/^磨损/);
});

test('a refresh that fails says so above the old price and stock', async () => {
  renderScreen(<WeaponCaseDetail />, { params: { goodsInfo } });
  await screen.findAllByText(/^磨损/);
  service.before(getCaseDetail.path, () => reply(null, 500, '系统维护中'));
  fireEvent.press(screen.getByRole('button', { name: '刷新' }));
  const again = await screen.findByText(/重试/);
  service.before(getCaseDetail.path, undefined);
  fireEvent.press(again);
  await waitFor(() => expect(screen.queryByText(/重试/)).toBeNull());
});

test('a set that is opened again with a new price doesn’t offer the old one', async () => {
  const first = renderScreen(<WeaponCaseDetail />, { params: { goodsInfo } });
  await screen.findAllByText(/^磨损/);
  first.unmount();
  renderScreen(<WeaponCaseDetail />, { params: { goodsInfo: { ...goodsInfo, UnitPrice: 7654 } } });
  expect(screen.getByText(/7654/)).toBeOnTheScreen();
});

test.each(['sold out', 'gone'])('whoever looks at a set that is %s by now reads that none are left', async (end) => {
  if (end === 'gone') service.before(getCaseDetail.path, () => reply(null, 3002, '该套箱已下架'));
  else set!.stock = 0;
  renderScreen(<WeaponCaseDetail />, { params: { goodsInfo } });
  await screen.findByText('剩余库存：0');
  fireEvent.press(screen.getByRole('button', { name: '立即开箱' }));
  await screen.findByText('剩余库存数量不足');
});
