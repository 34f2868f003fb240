import { fireEvent, screen } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { reply, testService } from '@service/testService';
import { setShopName } from './api';
import EditShopName from './EditShopName';

const service = testService();

test('what the platform says of a new name is shown', async () => {
  const closed = jest.spyOn(Router, 'close').mockImplementation();
  service.before(setShopName.path, () => reply(true, 0, '已提交审核'));
  renderScreen(<EditShopName />, { name: '/EditShopName', params: { name: '河岸小店' } });
  fireEvent.press(screen.getByRole('button', { name: t('commit') }));
  expect(await screen.findByText('已提交审核')).toBeTruthy();
  expect(closed).toHaveBeenCalled();
});
