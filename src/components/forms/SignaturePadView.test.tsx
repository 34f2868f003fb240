import { ScrollView } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { lockLandscape, lockPortrait } from '@/platform/orientation';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { SignaturePage } from './SignaturePage';
import { SignaturePadView } from './SignaturePadView';

jest.mock('@/platform/orientation', () => ({ lockLandscape: jest.fn(), lockPortrait: jest.fn() }));

const mockRendered: ((data: string) => void)[] = [];
jest.mock('react-native-svg', () => {
  const actual = jest.requireActual('react-native-svg');
  class Svg extends actual.Svg {
    toDataURL = (callback: (data: string) => void) => void mockRendered.push(callback);
  }
  return { ...actual, __esModule: true, default: Svg };
});

const touch = (x: number) => {
  const finger = { identifier: '0', pageX: x, pageY: 9, locationX: x, locationY: 9 };
  return { nativeEvent: { ...finger, touches: [finger], changedTouches: [finger] } };
};
const sign = () => {
  const sheet = screen.getAllByLabelText('签名处').at(-1)!;
  fireEvent(sheet, 'responderGrant', touch(5));
  fireEvent(sheet, 'responderMove', touch(50));
  fireEvent(sheet, 'responderRelease', touch(50));
};
const finish = (data: string) => act(() => mockRendered.shift()!(data));

beforeEach(() => stored.set('LanguageAutoKey', false));

test('reports each drawing, and none that was cleared meanwhile; the full screen hands its drawing over', () => {
  const [changed, saved] = [jest.fn(), jest.fn()];
  renderScreen(<SignaturePadView currentSignature={changed} saveSignature={saved} />);
  sign();
  finish('one');
  expect(changed).toHaveBeenLastCalledWith('data:image/png;base64,one');

  sign();
  fireEvent.press(screen.getByLabelText('清空'));
  finish('late');
  expect(changed).toHaveBeenLastCalledWith(undefined);

  fireEvent.press(screen.getByText('切换全屏'));
  expect(lockLandscape).toHaveBeenCalled();
  expect(screen.getByLabelText('保存')).toBeDisabled();
  sign();
  finish('two');
  fireEvent.press(screen.getByLabelText('保存'));
  expect(saved.mock.calls).toEqual([['data:image/png;base64,two']]);
  expect(lockPortrait).toHaveBeenCalled();
  expect(screen.queryByText('退出全屏')).toBeNull();
  expect(changed).toHaveBeenLastCalledWith('data:image/png;base64,two');
});

test('the page stands still while a finger signs', () => {
  renderScreen(
    <SignaturePage
      consent="同意"
      contract={{ title: '合同', onOpen: jest.fn() }}
      agreeFirst="请同意"
      isBusy={false}
      onSign={jest.fn()}
    >
      {null}
    </SignaturePage>,
  );
  const scrolls = () => screen.UNSAFE_getByType(ScrollView).props.scrollEnabled as boolean;
  const sheet = screen.getByLabelText('签名处');
  fireEvent(sheet, 'responderGrant', touch(5));
  expect(scrolls()).toBe(false);
  fireEvent(sheet, 'responderRelease', touch(5));
  expect(scrolls()).toBe(true);
});
