import { screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { scanLoginCode } from '@/core/api/scanLogin';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import ScannerLogin from './ScannerLogin';

const service = testService();

test.each([null, { ExpireTime: null }, { ExpireTime: '0' }, { ExpireTime: '120' }])(
  'a login is there to be confirmed when the server answers %j',
  async (answer) => {
    service.before(scanLoginCode.path, () => reply(answer));
    renderScreen(<ScannerLogin />, { params: { scanData: 'ABC' } });
    await screen.findByRole('button', { name: t('sc_make_sure_login') });
  },
);
