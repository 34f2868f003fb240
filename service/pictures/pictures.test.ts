/** @jest-environment node */
import sharp from 'sharp';
import { picture } from '.';
import { banner, lookOf, pictureOf, type Look } from './address';
import { drawings } from './drawings';
import { colouringOf } from './finishes';
import { kinds, type KindId } from './kinds';

const path = (address: string) => address.replace('//pictures.local/', '');

test.each<Look>([
  { kind: 'ak-47', name: 'Neon Rain | 霓虹-雨_1.5 (100%)', colour: 'eb4b4b', wear: 0.26, pattern: 661, view: 'back' },
  { kind: 'karambit', name: '' },
])('an address tells the whole look', (look) => {
  const address = path(pictureOf(look));
  expect(decodeURIComponent(encodeURI(address))).toBe(address);
  expect(lookOf(address.replace(/^item\/|\.webp$/g, ''))).toEqual(look);
});

test('every kind has a drawing that can be read', () => {
  for (const kind of Object.keys(kinds) as KindId[]) {
    const { name, palette, seed } = colouringOf(kind, 'Any');
    expect(drawings[kind]({ name, colours: palette, seed }, 'hand').length).toBeLessThan(255);
  }
});

test('pictures come in the wanted size, items whole', async () => {
  const found = await picture(
    path(pictureOf({ kind: 'm4a4', name: 'fade' })),
    'x-oss-process=image%2Fresize,m_fill,h_120,w_120',
  );
  const { data, info } = await sharp(found!.body).raw().toBuffer({ resolveWithObject: true });
  expect([info.width, info.height, info.channels]).toEqual([120, 120, 4]);
  const column = (x: number) => Math.max(...Array.from({ length: 120 }, (_, y) => data[(y * 120 + x) * 4 + 3]!));
  expect([column(0), column(119)].every((alpha) => alpha < 40)).toBe(true);

  const advert = await picture(path(banner(2, ['租', 'Rent & buy'])), '');
  expect((await sharp(advert!.body).metadata()).width).toBe(1125);
  expect(await picture('item/ak-48/fade.webp', '')).toBeUndefined();
});
