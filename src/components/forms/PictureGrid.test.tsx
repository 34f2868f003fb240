import { useState } from 'react';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { discardFile } from '@/platform/files';
import { pickFiles } from '@/platform/picker';
import { stored } from '@/core/store';
import { shownFailure } from '@/core/net/callApi';
import { orderUploadImage } from '@/core/net/upload';
import { Button } from '@/components/buttons/Button';
import { t } from '@/core/i18n/texts';
import { useAction } from '@/core/net/actions';
import { renderScreen } from '@/testing/renderScreen';
import { PictureGrid } from './PictureGrid';

jest.mock('@/platform/picker', () => ({ offersCameraItself: true, pickFiles: jest.fn() }));
jest.mock('@/platform/files', () => ({ discardFile: jest.fn() }));
jest.mock('@/core/net/upload', () => ({ orderUploadImage: jest.fn() }));

const MB = 1024 * 1024;
const pick = (...bytes: number[]) => {
  jest
    .mocked(pickFiles)
    .mockResolvedValueOnce(bytes.map((size, index) => ({ uri: `${index}`, width: 1, height: 1, bytes: size })));
  fireEvent.press(screen.getByLabelText('添加图片'));
};

const sent = jest.fn(async (_pictures: readonly string[]) => undefined);

function Form() {
  const [pictures, setPictures] = useState<string[]>(['/1', '/2']);
  const send = useAction(() => sent(pictures));
  return (
    <>
      <PictureGrid pictures={pictures} onChange={setPictures} maximum={4} maxMegabytes={8} />
      <Button title="send" onPress={() => void send.run()} />
    </>
  );
}

beforeEach(() => stored.set('LanguageAutoKey', false));

test('one large picture refuses all; a picture removed during an upload stays removed, and the maximum holds', async () => {
  renderScreen(<Form />);
  pick(MB, 9 * MB);
  await screen.findByText('图片尺寸不超过8M');
  expect(orderUploadImage).not.toHaveBeenCalled();
  expect(jest.mocked(discardFile).mock.calls).toEqual([['0'], ['1']]);

  let finish!: (addresses: string[]) => void;
  jest.mocked(orderUploadImage).mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  pick(8 * MB, MB);
  await waitFor(() => expect(orderUploadImage).toHaveBeenCalled());
  expect(pickFiles).toHaveBeenLastCalledWith({ count: 2 });
  fireEvent.press(screen.getByLabelText('删除第1张图片'));
  await act(async () => finish(['/3', '/4', '/5', '/6']));
  expect(screen.getAllByLabelText(/张图片，共4张/)).toHaveLength(4);
  expect(screen.queryByLabelText('添加图片')).toBeNull();
});

test('pictures that couldn’t be uploaded stay, and can be tried again or removed', async () => {
  jest.mocked(discardFile).mockClear();
  renderScreen(<Form />);
  jest.mocked(orderUploadImage).mockRejectedValueOnce(shownFailure());
  pick(MB, MB);
  const retry = await screen.findByText(t('try_again'));
  expect(discardFile).not.toHaveBeenCalled();
  jest.mocked(orderUploadImage).mockResolvedValueOnce(['/3', '/4']);
  fireEvent.press(retry);
  await waitFor(() => expect(screen.getAllByLabelText(/张图片，共4张/)).toHaveLength(4));
  expect(jest.mocked(discardFile).mock.calls).toEqual([['0'], ['1']]);

  fireEvent.press(screen.getByLabelText('删除第1张图片'));
  jest.mocked(orderUploadImage).mockRejectedValueOnce(shownFailure());
  pick(MB);
  await screen.findByText(t('try_again'));
  fireEvent.press(screen.getByLabelText(t('stop_upload')));
  await screen.findByLabelText(t('add_picture'));
  expect(discardFile).toHaveBeenCalledTimes(3);
});

test('a picture that the phone can’t read, or has to download first, doesn’t fail silently', async () => {
  jest.spyOn(console, 'warn').mockImplementationOnce(() => undefined);
  renderScreen(<Form />);
  jest.mocked(pickFiles).mockRejectedValueOnce(new Error('no such file'));
  fireEvent.press(screen.getByLabelText('添加图片'));
  await screen.findByText(t('refused'));
});

test('no form goes without the picture that is on its way, unless its user does without it', async () => {
  renderScreen(<Form />);
  const send = () => act(async () => void fireEvent.press(screen.getByText('send')));
  let finish!: (addresses: string[]) => void;
  const upload = () => {
    jest.mocked(orderUploadImage).mockImplementationOnce(
      (_files, _type, stop) =>
        new Promise((resolve, reject) => {
          finish = resolve;
          stop!.signal.addEventListener('abort', () => reject(shownFailure()));
        }),
    );
    pick(MB);
    return screen.findByText(t('uploading'));
  };
  await upload();
  await send();
  await screen.findByText(t('upload_first'));
  expect(sent).not.toHaveBeenCalled();
  await act(async () => finish(['/3']));
  await send();
  expect(sent).toHaveBeenLastCalledWith(['/1', '/2', '/3']);

  // The server is silent.
  await upload();
  fireEvent.press(screen.getByLabelText(t('stop_upload')));
  await screen.findByLabelText(t('add_picture'));
  await send();
  expect(sent).toHaveBeenCalledTimes(2);
  expect(sent).toHaveBeenLastCalledWith(['/1', '/2', '/3']);
});
