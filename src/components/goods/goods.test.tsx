import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { PendantColor, StickerEntry } from '@/core/api/market';
import { stored } from '@/core/store';
import { firstGame } from '@/core/account/games';
import { chanceText, CommonSKUImg } from './CommonSKUImg';
import { GoodsPicOnGradientLayer } from './GoodsPicOnGradientLayer';
import { shareLeft } from './GoodsStickersView';
import { KeychainColorsView } from './KeychainColorsView';
import { smallSize } from './SmallGoodsPicOnGradientLayer';
import { GoodsWearAndStickersView } from './Wear';

const sticker: StickerEntry = {
  Id: '1',
  Name: '印花',
  HashName: 'Sticker',
  GameId: '730',
  Icon: '',
  Img: '/a.webp',
  Wear: 0.125,
  Slot: 0,
  Price: 1,
};

beforeEach(() => stored.change({ SELECTGAME: firstGame, LanguageAutoKey: false })); // in Chinese

it.each([
  [0, '100%'],
  [0.125, '88%'],
  [0.995, '1%'],
  [0.29, '71%'],
  [1, '0%'],
  [undefined, '100%'],
])('of a sticker with wear %s, %s is left', (wear, left) => {
  expect(shareLeft(wear)).toBe(left);
});

it.each([
  [25, '25%'],
  [12.34, '12.3%'],
  ['80', '80%'],
  ['0', ''],
  [undefined, ''],
  ['稀有', '稀有'],
  ['特殊', ''],
])('a chance of %s is written "%s"', (chance, text) => {
  expect(chanceText(chance)).toBe(text);
});

it.each([
  [1, 300, 105, 70],
  [2, 210, 210, 124],
  [4, 210, 210, 140],
  [3, 300, 88, 66],
  [9, 300, 105, 70],
])('small picture of kind %s, at most %s wide: %s × %s', (kind, full, width, height) => {
  expect(smallSize(kind, full)).toEqual({ width, height });
});

it('shows the wear only where there is one, and lets taps on its marks through', () => {
  const tapRerent = jest.fn();
  const { rerender } = render(
    <GoodsPicOnGradientLayer width={165} wearAmount="0" stickers={[sticker]} SupportSublet tapRerent={tapRerent} />,
  );
  expect(screen.queryByText(/磨损/)).toBeNull();
  expect(screen.getByLabelText('印花')).toBeTruthy();
  fireEvent.press(screen.getByLabelText('支持转租'));
  expect(tapRerent).toHaveBeenCalledTimes(1);
  // The next item of a recycled row has other facts.
  rerender(<GoodsPicOnGradientLayer width={165} wearAmount="0.0712" SupportSublet={2} />);
  expect(screen.getByText('磨损:0.0712')).toBeTruthy();
  expect(screen.queryByLabelText('印花')).toBeNull();
  expect(screen.queryByLabelText('支持转租')).toBeNull();
});

it('writes fades cut, not rounded, and keeps wear and stickers to CS2', () => {
  const line = (
    <GoodsWearAndStickersView
      paintWear={0.01}
      fade={0.87659}
      isSamllWearAmount
      stickers={[sticker]}
      gems={[{ Name: '宝石', HashName: '', GameId: '570', Icon: '/g.webp', Attribute: '', Type: '', Price: 0 }]}
    />
  );
  render(line);
  expect(screen.getByText('87.65%')).toBeTruthy();
  act(() => stored.set('SELECTGAME', { ...firstGame, SteamGameID: '570' }));
  expect(screen.queryByText(/磨损/)).toBeNull();
  expect(screen.getByLabelText('宝石')).toBeTruthy();
});

it('draws the colours of a keychain whose zeros the server has left out', () => {
  render(<KeychainColorsView pattern={45678} colorConfig={[{ G: 120, B: 255 } as PendantColor]} />);
  expect(JSON.stringify(screen.toJSON())).toContain('to right, rgb(0, 120, 255) 0%, rgb(0, 120, 255) 100%');
});

it('leaves out costs that come to nothing', () => {
  const { rerender } = render(<CommonSKUImg width={100} cost={0.004} />);
  expect(screen.queryByText(/¥/)).toBeNull();
  rerender(<CommonSKUImg width={100} cost={12.5} from="funace" />);
  expect(screen.getByText('¥12.50')).toBeTruthy();
});
