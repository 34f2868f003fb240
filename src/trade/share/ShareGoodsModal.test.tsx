/*
 * Runs the share sheet against a test service with a mocked clipboard, so that a test can compare
 * what the user would paste with what the server was sent. Most tests tap a channel, wait for the
 * resulting request or close call, and then read the last copied text. The mocks and the service
 * are shared by the tests, so they are reset before each one.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { isOwnCommand, readCommand } from '@/trade/links/readCommand';
import { ShareGoodsModal } from './ShareGoodsModal';

const mockCopied = jest.fn();
// Jest hoists this call above the imports. The factory may still use `mockCopied`, because its
// name begins with "mock" and it is only read when something is copied. The text is awaited first,
// so a code that fails is never recorded as copied.
jest.mock('@/platform/clipboard', () => ({
  copyText: async (text: string | Promise<string>) => {
    mockCopied(await text);
    return true;
  },
}));

const service = testService();
const listing = [...service.world.listings.values()].find(({ trade }) => trade === 'sale')!;

const tapClose = jest.fn();
const open = (sheet: Partial<Parameters<typeof ShareGoodsModal>[0]>) =>
  renderScreen(
    <ShareGoodsModal visible codeType={0} codeWord={listing.num} goodsName="AWP" tapClose={tapClose} {...sheet} />,
  );

beforeEach(() => {
  jest.clearAllMocks();
  service.seen = [];
  service.before('Setting/GetPnCodeInfo', undefined);
  stored.change({ ShareUrlKey: 'https://s.test/', LanguageAutoKey: false });
});

test('a copied link carries a fresh code', async () => {
  open({});
  fireEvent.press(await screen.findByLabelText('复制链接'));
  await waitFor(() => expect(tapClose).toHaveBeenCalledTimes(1));
  // The link must end in a code of 26 characters. Otherwise `exec` gives null, and the
  // destructuring fails the test.
  const [, PnCode] = /^https:\/\/s\.test\/share\/(\w{26})$/.exec(mockCopied.mock.lastCall?.[0])!;
  expect(service.seen.find(({ path }) => path === 'Setting/SaveShareRecords')?.sent).toEqual({ PnCode });
});

test('without a code nothing is copied, and the sheet stays', async () => {
  service.before('Setting/GetPnCodeInfo', () => reply(null, 7, 'no'));
  open({});
  fireEvent.press(await screen.findByLabelText('复制链接'));
  await waitFor(() => expect(service.count('Setting/GetPnCodeInfo')).toBe(1));
  // The button is enabled again once the action has ended. Without this wait, the checks below
  // could pass before anything had a chance to be copied.
  await waitFor(() => expect(screen.getByLabelText('复制链接')).toBeEnabled());
  expect(mockCopied).not.toHaveBeenCalled();
  expect(tapClose).not.toHaveBeenCalled();
});

test('a code that comes after the sheet was closed is not shared', async () => {
  // Replaced by the real resolver when the request arrives, so the test must wait for the request
  // before it calls `answer`.
  let answer = () => {};
  service.before(
    'Setting/GetPnCodeInfo',
    () => new Promise<undefined>((resolve) => (answer = () => resolve(undefined))),
  );
  const { unmount } = open({ codeType: 2 });
  fireEvent.press(await screen.findByLabelText('复制链接'));
  await waitFor(() => expect(service.count('Setting/GetPnCodeInfo')).toBe(1));
  unmount();
  await act(async () => answer());
  expect(mockCopied).not.toHaveBeenCalled();
});

test('a notice is shared by its own link, once it is there', async () => {
  open({ shareNotice: true });
  expect(await screen.findByLabelText('复制链接')).toBeDisabled();
  expect(screen.queryByLabelText('复制口令')).toBeNull();
  open({ shareNotice: true, noticeLink: 'https://s.test/notice' });
  fireEvent.press(screen.getAllByLabelText('复制链接').at(-1)!);
  await waitFor(() => expect(mockCopied).toHaveBeenCalledWith('https://s.test/notice'));
  expect(service.count('Setting/GetPnCodeInfo')).toBe(0);
});

test('the share code is shown as a sentence, and closes with it', async () => {
  open({});
  fireEvent.press(await screen.findByLabelText('复制口令'));
  fireEvent.press(await screen.findByLabelText('复制并分享'));
  await waitFor(() => expect(tapClose).toHaveBeenCalledTimes(1));
  expect(mockCopied.mock.lastCall?.[0]).toMatch(/^【TAVRolin】.*PN:[0-9A-Z]{26}「AWP/);
});

test('a text that was copied for a friend stays one’s own, whatever is shared after it', async () => {
  const { unmount } = open({});
  fireEvent.press(await screen.findByLabelText('复制口令'));
  fireEvent.press(await screen.findByLabelText('复制并分享'));
  await waitFor(() => expect(tapClose).toHaveBeenCalled());
  unmount();
  // The second sheet creates another code, but cancelling copies nothing. The last copied text is
  // therefore still the first one.
  open({ codeType: 2 });
  fireEvent.press(await screen.findByLabelText('复制口令'));
  fireEvent.press(await screen.findByLabelText('取消'));
  expect(isOwnCommand(readCommand(mockCopied.mock.lastCall?.[0])!)).toBe(true);
});
