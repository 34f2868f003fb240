import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { onBackKey } from '@/platform/backKey';
import { shownFailure } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { ReportRecipeDetailAlert } from './ReportDialogs';

jest.mock('@/platform/backKey', () => ({ onBackKey: jest.fn(() => () => undefined) }));

const closeClick = jest.fn();
const sendReport = jest.fn<Promise<unknown>, [number, string]>(async () => true);
const open = () => renderScreen(<ReportRecipeDetailAlert visible sendReport={sendReport} closeClick={closeClick} />);
const tap = async (label: string) => fireEvent.press(await screen.findByLabelText(label));

beforeEach(() => {
  jest.clearAllMocks();
  stored.set('LanguageAutoKey', false);
});

test('a reason is confirmed twice and sent once, and the dialog stays until that has worked', async () => {
  sendReport.mockRejectedValueOnce(shownFailure());
  open();
  expect(await screen.findByLabelText('确定')).toBeDisabled();
  fireEvent.press(screen.getByText('网络暴力'));
  await tap('确定');
  await screen.findByText('确定提交举报吗？');
  await tap('确定');
  await waitFor(() => expect(screen.getByLabelText('确定')).toBeEnabled());
  expect(closeClick).not.toHaveBeenCalled();
  await tap('确定');
  await waitFor(() => expect(closeClick).toHaveBeenCalledTimes(1));
  expect(sendReport.mock.calls).toEqual([
    [2, ''],
    [2, ''],
  ]);
});

test('another reason is asked for in words', async () => {
  open();
  fireEvent.press(await screen.findByText('其他'));
  fireEvent.changeText(await screen.findByPlaceholderText('请输入举报内容'), '材料与描述不符');
  await tap('确定');
  await screen.findByText('确定提交举报吗？');
  await tap('确定');
  await waitFor(() => expect(sendReport).toHaveBeenCalledWith(6, '材料与描述不符'));
});

test.each(['网络暴力', '其他'])('the back key leaves what follows “%s”', async (reason) => {
  open();
  fireEvent.press(await screen.findByText(reason));
  await tap('确定');
  await screen.findByLabelText('取消');
  jest.mocked(onBackKey).mock.lastCall![0]();
  expect(closeClick).toHaveBeenCalledTimes(1);
});
