import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { AppText } from '@/components/text/AppText';
import { getIntegrityInfo } from '@/core/api/integrity';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import OpenHonestySignatureView from './OpenHonestySignatureView';
import { signIntegrity } from './api';

const mockPage = ({ onSign }: { onSign: (picture: string) => void }) => (
  <AppText onPress={() => onSign('picture')}>sign</AppText>
);
jest.mock('@/components/forms/SignaturePage', () => ({ SignaturePage: (props: never) => mockPage(props) }));

const service = testService();

test('whoever hears nothing about a signature sees how the application stands', async () => {
  const open = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  service.before(signIntegrity.path, () => reply(true));
  service.before(getIntegrityInfo.path, () => reply({ LastApplyInfo: { Status: 0, IsSign: true } }));
  service.loseAnswer(signIntegrity.path);
  renderScreen(<OpenHonestySignatureView />);
  fireEvent.press(screen.getByText('sign'));
  await waitFor(() => expect(open).toHaveBeenCalledWith('/OpenHonestyResultView', { isUp: true }));
});
