import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { AppText } from '@/components/text/AppText';
import { getIntegrityInfo } from '@/core/api/integrity';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import OpenHonestySignatureView from './OpenHonestySignatureView';
import { signIntegrity } from './api';

const mockPage = ({ onSign, isBusy }: { onSign: (picture: string) => void; isBusy: boolean }) => (
  <AppText onPress={() => onSign('picture')}>{isBusy ? 'signing' : 'sign'}</AppText>
);
jest.mock('@/components/forms/SignaturePage', () => ({ SignaturePage: (props: never) => mockPage(props) }));

const service = testService();

test('a signature that didn’t arrive stays, and can be sent again; after one that did, the application shows', async () => {
  const ways = (['navigate', 'openAnew', 'close'] as const).map((way) =>
    jest.spyOn(Router, way).mockImplementation(() => undefined),
  );
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  let IsSign = false;
  service.before(getIntegrityInfo.path, () => reply({ LastApplyInfo: { Status: 0, IsSign } }));
  service.before(signIntegrity.path, () => {
    throw new TypeError('Network request failed');
  });
  renderScreen(<OpenHonestySignatureView />);
  fireEvent.press(screen.getByText('sign'));
  await screen.findByText('signing');
  await screen.findByText('sign');
  for (const way of ways) expect(way).not.toHaveBeenCalled();

  service.before(signIntegrity.path, () => reply((IsSign = true)));
  service.loseAnswer(signIntegrity.path);
  fireEvent.press(screen.getByText('sign'));
  await waitFor(() => expect(Router.openAnew).toHaveBeenCalledWith('/OpenHonestyResultView'));
});

test('whoever has signed on another phone gets to the application, though the second signature is refused', async () => {
  const replace = jest.spyOn(Router, 'openAnew').mockReset();
  service.before(getIntegrityInfo.path, () => reply({ LastApplyInfo: { Status: 0, IsSign: true } }));
  service.before(signIntegrity.path, () => reply(false));
  renderScreen(<OpenHonestySignatureView />);
  fireEvent.press(screen.getByText('sign'));
  await waitFor(() => expect(replace).toHaveBeenCalledWith('/OpenHonestyResultView'));
});
