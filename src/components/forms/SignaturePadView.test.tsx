import { ScrollView } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { lockLandscape, lockPortrait } from '@/platform/orientation';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { SignaturePage } from './SignaturePage';
import { SignaturePadView } from './SignaturePadView';

jest.mock('@/platform/orientation', () => ({ lockLandscape: jest.fn(), lockPortrait: jest.fn() }));

const mockPictures: (() => void)[] = [];
jest.mock('react-native-svg', () => {
  const actual = jest.requireActual('react-native-svg');
  /** Its picture says how many strokes the native view has: they are mounted after the task that has rendered them. */
  class Svg extends actual.Svg {
    strokes = 0;
    componentDidMount = () => void setTimeout(() => (this.strokes = this.props.children.length));
    componentDidUpdate = this.componentDidMount;
    toDataURL = (callback: (data: string) => void) => {
      const { strokes } = this;
      mockPictures.push(() => callback(String(strokes)));
    };
  }
  return { ...actual, __esModule: true, default: Svg };
});

const touch = (x: number) => {
  const finger = { identifier: '0', pageX: x, pageY: 9, locationX: x, locationY: 9 };
  return { nativeEvent: { ...finger, touches: [finger], changedTouches: [finger] } };
};
const sheet = () => screen.getAllByLabelText('签名处').at(-1)!;
const begin = () => {
  fireEvent(sheet(), 'responderGrant', touch(5));
  fireEvent(sheet(), 'responderMove', touch(50));
};
const sign = () => {
  begin();
  fireEvent(sheet(), 'responderRelease', touch(50));
};
const ask = () => act(async () => new Promise((resolve) => setTimeout(resolve)));
const finish = () => act(() => mockPictures.shift()!());
const pictureOf = (strokes: number) => `data:image/png;base64,${strokes}`;

beforeEach(() => stored.set('LanguageAutoKey', false));

test('reports each drawing with all its strokes, and none that is no longer there', async () => {
  const changed = jest.fn();
  renderScreen(<SignaturePadView currentSignature={changed} />);
  sign();
  await ask();
  finish();
  expect(changed).toHaveBeenLastCalledWith(pictureOf(1));

  sign();
  expect(changed).toHaveBeenLastCalledWith(undefined);
  await ask();
  begin();
  finish();
  expect(changed).toHaveBeenLastCalledWith(undefined);
  fireEvent(sheet(), 'responderRelease', touch(50));
  await ask();
  finish();
  expect(changed).toHaveBeenLastCalledWith(pictureOf(3));

  sign();
  await ask();
  fireEvent.press(screen.getByLabelText('清空'));
  finish();
  expect(changed).toHaveBeenLastCalledWith(undefined);
});

test('the full screen hands its drawing over', async () => {
  const [changed, saved] = [jest.fn(), jest.fn()];
  renderScreen(<SignaturePadView currentSignature={changed} saveSignature={saved} />);
  fireEvent.press(screen.getByText('切换全屏'));
  expect(lockLandscape).toHaveBeenCalled();
  sign();
  await ask();
  expect(screen.getByLabelText('保存')).toBeDisabled();
  finish();
  fireEvent.press(screen.getByLabelText('保存'));
  expect(saved.mock.calls).toEqual([[pictureOf(1)]]);
  expect(lockPortrait).toHaveBeenCalled();
  expect(screen.queryByText('退出全屏')).toBeNull();
  expect(changed).toHaveBeenLastCalledWith(pictureOf(1));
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
  let keepsFinger: unknown;
  act(() => (keepsFinger = sheet().props.onResponderGrant(touch(5))));
  expect([keepsFinger, scrolls()]).toEqual([true, false]);
  fireEvent(sheet(), 'responderRelease', touch(5));
  expect(scrolls()).toBe(true);
});
