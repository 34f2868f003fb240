import type { Failure } from './callApi';
import { BASEURL, uploadURL } from '@/core/settings';
import { ToastUtil } from '@/core/ToastUtil';
import { orderUploadImage, uploadImageWithPaths } from './upload';

jest.mock('@/platform/random', () => ({ newId: () => '9d3f2a10-6c1e-4b57-8a42-0c5d7e9f1b23' }));
jest.mock('@/platform/files', () => ({
  formFile: async (uri: string, name: string, type: string) => new File([uri], name, { type }),
}));

interface Sent {
  address: string;
  form: Record<string, string> & { file: File };
}
const sent: Sent[] = [];
const shown = jest.spyOn(ToastUtil, 'showText');
const ended = jest.spyOn(ToastUtil, 'hideLoading');

/** Responds to each picture with its own name, to the first one last. */
const answerWith = (code: (uri: string) => number) => {
  sent.length = 0;
  globalThis.fetch = (async (address: string, { body }: { body: FormData }) => {
    const form = Object.fromEntries(body as unknown as Iterable<[string, unknown]>) as Sent['form'];
    sent.push({ address, form });
    const uri = await form.file.text();
    await new Promise((resolve) => setTimeout(resolve, uri.startsWith('a') ? 20 : 0));
    return {
      json: async () => ({
        StatusCode: 0,
        StatusData: { ResultCode: code(uri), ResultMsg: 'too big', ResultData: { FileUrl: `/${uri}` } },
      }),
    };
  }) as never;
};

test('each picture goes out by itself, and the addresses keep the order', async () => {
  answerWith(() => 0);
  expect(await orderUploadImage([{ uri: 'a.png' }, { uri: 'b.jpg' }])).toEqual(['/a.png', '/b.jpg']);
  const [first] = sent;
  expect(first!.address).toBe(`${uploadURL}/Api/Upload/UploadFile`);
  expect(first!.form).toMatchObject({ fileInfoType: '9', chunk: '0', chunks: '1' });
  expect(first!.form.file.type).toBe('image/jpeg');
  expect(first!.form.name).toBe('9d3f2a106c1e4b578a420c5d7e9f1b23.png');
  expect(ended).toHaveBeenCalled();

  await uploadImageWithPaths(['me.jpg']);
  expect(sent.at(-1)).toMatchObject({ address: `${BASEURL}/Api/Upload/UploadFile`, form: { fileInfoType: '5' } });
});

test('one refused picture fails the whole, with the server’s message', async () => {
  answerWith((uri) => (uri === 'b.jpg' ? 70002 : 0));
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const failure = await orderUploadImage([{ uri: 'a.jpg' }, { uri: 'b.jpg' }]).catch((error: Failure) => error);
  expect(failure).toMatchObject({ shown: true });
  expect(shown.mock.calls).toEqual([['too big']]);
});
