import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { onBackKey } from '@/platform/backKey';
import { shownFailure } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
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

/** The question lies over the form. */
const confirm = async () => {
  await screen.findByText('确定提交举报吗？');
  fireEvent.press(screen.getAllByLabelText('确定').at(-1)!);
  await waitFor(() => expect(screen.queryByText('确定提交举报吗？')).toBeNull());
};

test('a reason is confirmed twice and sent once, and the dialog stays until that has worked', async () => {
  sendReport.mockRejectedValueOnce(shownFailure());
  open();
  expect(await screen.findByLabelText('确定')).toBeDisabled();
  fireEvent.press(screen.getByText('网络暴力'));
  await tap('确定');
  await confirm();
  await screen.findByRole('button', { name: '确定', busy: false });
  expect(closeClick).not.toHaveBeenCalled();
  await tap('确定');
  await confirm();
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
  await confirm();
  await waitFor(() => expect(sendReport).toHaveBeenCalledWith(6, '材料与描述不符'));
});

test('the words of a refused report are still there to be corrected', async () => {
  sendReport.mockRejectedValueOnce(shownFailure());
  open();
  fireEvent.press(await screen.findByText('其他'));
  fireEvent.changeText(await screen.findByPlaceholderText('请输入举报内容'), '材料与描述不符');
  await tap('确定');
  await confirm();
  await waitFor(() => expect(sendReport).toHaveBeenCalled());
  expect(screen.getByPlaceholderText('请输入举报内容')).toHaveProp('value', '材料与描述不符');
  expect(closeClick).not.toHaveBeenCalled();
});

test('a late answer closes only the report that it is about', async () => {
  let answer = () => {};
  sendReport.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)));
  const { rerender } = open();
  fireEvent.press(await screen.findByText('网络暴力'));
  await tap('确定');
  await confirm();
  await waitFor(() => expect(sendReport).toHaveBeenCalled());
  rerender(<ReportRecipeDetailAlert visible={false} sendReport={sendReport} closeClick={closeClick} />);
  rerender(<ReportRecipeDetailAlert visible sendReport={sendReport} closeClick={closeClick} />);
  fireEvent.press(await screen.findByText('其他'));
  const said = jest.spyOn(ToastUtil, 'showText');
  answer();
  await waitFor(() => expect(said).toHaveBeenCalled());
  expect(closeClick).not.toHaveBeenCalled();
});

test('the back key closes the form for one’s own words', async () => {
  open();
  fireEvent.press(await screen.findByText('其他'));
  await screen.findByLabelText('取消');
  jest.mocked(onBackKey).mock.lastCall![0]();
  expect(closeClick).toHaveBeenCalledTimes(1);
});
