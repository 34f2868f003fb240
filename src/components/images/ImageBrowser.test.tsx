import { waitFor } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { ImageBrowser } from './ImageBrowser';

jest.mock('./ImagePager', () => {
  throw new Error('no network');
});

test('without a connection the pictures close again', async () => {
  const onClose = jest.fn();
  renderScreen(<ImageBrowser visible imageUrls={[{ url: 'https://p.test/1.png' }]} onClose={onClose} />);
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
});
