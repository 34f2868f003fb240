import { onBackKey } from '@/platform/backKey';
import { renderScreen } from '@/testing/renderScreen';
import { SureOrnamentShelfView } from './SureOrnamentShelfView';

jest.mock('@/platform/backKey', () => ({ onBackKey: jest.fn(() => () => undefined) }));

test('the back key leads back to the prices', () => {
  const [closeClick, sureClick] = [jest.fn(), jest.fn()];
  renderScreen(<SureOrnamentShelfView data={[]} band={{}} closeClick={closeClick} sureClick={sureClick} />);
  jest.mocked(onBackKey).mock.lastCall![0]();
  expect(closeClick).toHaveBeenCalledTimes(1);
  expect(sureClick).not.toHaveBeenCalled();
});
