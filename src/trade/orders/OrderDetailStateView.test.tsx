import { act, fireEvent, screen } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { OrderDetailStateView } from './OrderDetailStateView';

test('whoever goes on tapping “remind” doesn’t accept the offer that comes meanwhile', async () => {
  const actions = { reminder: jest.fn(), acceptPrice: jest.fn() };
  const tap = (title: string, pageX: number) =>
    fireEvent.press(screen.getByText(title), { nativeEvent: { pageX, pageY: 780 } });
  const { rerender } = renderScreen(<OrderDetailStateView orderId="1" buttons={['reminder']} actions={actions} />);
  await act(async () => tap(t('co_reminder_order'), 300));
  rerender(<OrderDetailStateView orderId="1" buttons={['acceptPrice']} actions={actions} />);
  tap(t('os_receive_offer'), 300);
  expect(actions.acceptPrice).not.toHaveBeenCalled();
  tap(t('os_receive_offer'), 200);
  expect(actions.acceptPrice).toHaveBeenCalledTimes(1);
});
