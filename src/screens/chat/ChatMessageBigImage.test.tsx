import { Image } from 'react-native';
import { screen } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { ChatHtmlPicture, ChatMessageBigImage } from './ChatMessageBigImage';

test('a picture whose size can’t be found out has its place in the chat', async () => {
  jest.spyOn(Image, 'getSize').mockImplementation((_address, _found, failed) => failed?.(new Error('offline')));
  renderScreen(
    <>
      <ChatMessageBigImage message="//a.example/b.png" additionContent="0" />
      <ChatHtmlPicture address="//a.example/c.png" />
    </>,
  );
  expect(await screen.findAllByLabelText(t('pictures'))).toHaveLength(2);
});
