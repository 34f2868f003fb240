/** @jest-environment node */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import { World } from '@service/world';
import { phases } from '@service/world/terms';
import { picture } from '.';
import { banner, pictureOf, spell, unspell } from './address';
import { files } from './items';

/**
 * `picture` is called with the part after the host, while `pictureOf` and `banner` give whole
 * addresses.
 */
const path = (address: string) => address.replace('//pictures.local/', '');

test('an address keeps any name through every encoding', () => {
  const name = 'Neon Rain | 霓虹-雨_1.5 (100%)';
  expect(decodeURIComponent(encodeURI(spell(name)))).toBe(spell(name));
  expect(unspell(spell(name))).toBe(name);
});

test('every item has a picture of its own', () => {
  // Looks with phases need further files: one for each entry of `phases` from the fifth on, its
  // second label appended to the look before spelling.
  const looks = new World().types.flatMap(({ kind, look, special }) => [
    `${kind}/${spell(look)}`,
    ...(special === 'phases' ? phases.slice(4) : []).map(({ label }) => `${kind}/${spell(`${look} ${label[1]}`)}`),
  ]);
  // The set drops looks that several types share, and comparing with an empty list makes a failure
  // print the missing names.
  expect([...new Set(looks)].filter((look) => !existsSync(join(files, 'items', `${look}.avif`)))).toEqual([]);
});

test('pictures come in the wanted size, items whole', async () => {
  const found = await picture(
    path(pictureOf({ kind: 'm4a4', name: 'put together by a user', wear: 0.9 })),
    'x-oss-process=image%2Fresize,m_fill,h_120,w_120',
  );
  const { data, info } = await sharp(found!.body).raw().toBuffer({ resolveWithObject: true });
  expect([info.width, info.height, info.channels]).toEqual([120, 120, 4]);
  // Finds the highest alpha in a column. Pixels take four bytes with alpha last, so x = 119, y = 0
  // reads byte 479.
  const column = (x: number) => Math.max(...Array.from({ length: 120 }, (_, y) => data[(y * 120 + x) * 4 + 3]!));
  // An item cropped to fill the square would reach the sides, so nearly clear outer columns show
  // that it was fitted whole.
  expect([column(0), column(119)].every((alpha) => alpha < 40)).toBe(true);

  const advert = await picture(path(banner(2, ['租', 'Rent & buy'])), '');
  expect((await sharp(advert!.body).metadata()).width).toBe(1125);
  expect(await picture('item/ak-48.fade.0.front.webp', '')).toBeUndefined();
});
