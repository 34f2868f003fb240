import { render, screen } from '@testing-library/react-native';
import { Toasts } from '@/components/overlays/Toasts';
import { t } from '@/core/i18n/texts';
import { connection } from '@/core/net/connection';
import { ToastUtil } from '@/core/ToastUtil';
import { FailedView } from './placeholders';

test('a page that failed without a connection says so itself, not also a toast over its button', () => {
  connection.found(true);
  ToastUtil.showText(t('net_lost'));
  render(
    <>
      <FailedView />
      <Toasts />
    </>,
  );
  screen.getByText(t('net_lost'));
  expect(screen.queryByRole('alert')).toBeNull();
});
