import { Router } from '@/core/navigation/router';
import { getGotoGoodsFillter } from './openGoodsFilter';

test('the goods filter opens as it was left', () => {
  const navigated = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  getGotoGoodsFillter({ tempStartWear: 0.15 });
  expect(navigated).toHaveBeenCalledWith(
    '/CommonGoodsGoodsFillter',
    expect.objectContaining({ comeInType: '0', tempStartWear: 0.15, tradable: -1, skinId: [] }),
  );
});
