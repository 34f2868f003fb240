import { renderHook, waitFor } from '@testing-library/react-native';
import type { Failure } from './callApi';
import { BASEURL, uploadURL } from '@/core/settings';
import { ToastUtil, useToasts } from '@/core/ToastUtil';
import { orderUploadImage, uploadImageWithPaths } from './upload';

jest.mock('@/platform/random', () => ({ newId: () => '9d3f2a10-6c1e-4b57-8a42-0c5d7e9f1b23' }));
type Options = import('expo-file-system').UploadOptions;
const mockDeleted: string[] = [];
const mockUpload = jest.fn<Promise<{ body: string }>, [uri: string, address: string, options: Options]>();
jest.mock('expo-file-system', () => ({
  UploadType: { MULTIPART: 1 },
  File: class {
    uri;
    constructor(uri: string) {
      this.uri = uri;
    }
    upload = (address: string, options: Options) => mockUpload(this.uri, address, options);
    delete = () => void mockDeleted.push(this.uri);
  },
}));

const shown = jest.spyOn(ToastUtil, 'showText');

/** Responds to each picture with its own name, to the first one last. */
const answerWith = (code: (uri: string) => number) =>
  mockUpload.mockImplementation(async (uri) => {
    await new Promise((resolve) => setTimeout(resolve, uri.startsWith('a') ? 20 : 0));
    const StatusData = { ResultCode: code(uri), ResultMsg: 'too big', ResultData: { FileUrl: `/${uri}` } };
    return { body: JSON.stringify({ StatusCode: 0, StatusData }) };
  });

test('each picture goes out by itself, and the addresses keep the order', async () => {
  answerWith(() => 0);
  expect(await orderUploadImage([{ uri: 'a.png' }, { uri: 'b.jpg' }])).toEqual(['/a.png', '/b.jpg']);
  expect(mockUpload).toHaveBeenCalledWith(
    'a.png',
    `${uploadURL}/Api/Upload/UploadFile`,
    expect.objectContaining({
      uploadType: 1,
      fieldName: 'file',
      mimeType: 'image/jpeg',
      parameters: { fileInfoType: '9', name: '9d3f2a106c1e4b578a420c5d7e9f1b23.png', chunk: '0', chunks: '1' },
    }),
  );

  await uploadImageWithPaths(['me.jpg']);
  expect(mockUpload.mock.lastCall).toMatchObject([
    'me.jpg',
    `${BASEURL}/Api/Upload/UploadFile`,
    { parameters: { fileInfoType: '5' } },
  ]);
  expect(renderHook(useToasts).result.current).toEqual([]);
});

test('one refused picture fails the whole, with the server’s message; the phone keeps no copies', async () => {
  mockDeleted.length = 0;
  answerWith((uri) => (uri === 'b.jpg' ? 70002 : 0));
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const failure = await uploadImageWithPaths(['a.jpg', 'b.jpg']).catch((error: Failure) => error);
  expect(failure).toMatchObject({ shown: true });
  expect(shown.mock.calls).toEqual([['too big']]);
  await waitFor(() => expect(mockDeleted.toSorted()).toEqual(['a.jpg', 'b.jpg']));
});

test.each([null, {}, { FileUrl: '' }])('a success with %j is a failure, and the user is told', async (ResultData) => {
  mockUpload.mockResolvedValue({ body: JSON.stringify({ StatusCode: 0, StatusData: { ResultCode: 0, ResultData } }) });
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  shown.mockClear();
  await expect(orderUploadImage([{ uri: 'a.jpg' }])).rejects.toMatchObject({ shown: true });
  expect(shown).toHaveBeenCalledTimes(1);
});
