import { fireEvent, screen } from '@testing-library/react-native';
import { caseSetRecord } from '@service/areas/box/records';
import { reply, testService } from '@service/testService';
import { caseSetsOf } from '@service/trade/cases/sets';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import WeaponCaseDetail from './WeaponCaseDetail';

const service = testService();
const TOPS = 'OpenBox/BoxHisToryTops';

test('an owner whose best items couldn’t be loaded isn’t said to have drawn none', async () => {
  const { world } = service;
  const visit = { world, user: world.userByPhone(demoPhone), language: '2', origin: '', headers: {} };
  stored.set('LanguageAutoKey', false);
  service.before(TOPS, () => reply(null, 500, '系统维护中'));
  const goodsInfo = caseSetRecord([...caseSetsOf(world).values()][0]!, visit);
  renderScreen(<WeaponCaseDetail />, { params: { goodsInfo } });
  const again = await screen.findByText(/重试/);
  expect(screen.queryByText('暂无开箱数据')).toBeNull();
  service.before(TOPS, undefined);
  fireEvent.press(again);
  await screen.findAllByText(/^磨损/);
});

test('whoever looks at a set that has just sold out reads that none are left', async () => {
  const { world } = service;
  const visit = { world, user: world.userByPhone(demoPhone), language: '2', origin: '', headers: {} };
  stored.set('LanguageAutoKey', false);
  const set = [...caseSetsOf(world).values()][0]!;
  const goodsInfo = caseSetRecord(set, visit);
  set.stock = 0;
  renderScreen(<WeaponCaseDetail />, { params: { goodsInfo } });
  await screen.findByText('剩余库存：0');
});
