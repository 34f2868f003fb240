/*
 * Builds a picture of an item with a code beneath it and returns it as base64 text. An SVG holds
 * the background, the wear and the code, while the pictures behind the addresses are fetched side
 * by side, trimmed and laid on top. The code comes from barcode or qrCode; both give a path and
 * its size, which the SVG stretches to the room on the white panel.
 */
import sharp from 'sharp';
import { qrCode } from '@/core/helpers/qrCode';
import { picture } from '.';

/** The wide ones among the five strokes of each digit, "interleaved 2 of 5": one digit's bars with the next one's gaps between them. */
const digits = ['00110', '10001', '01001', '11000', '00101', '10100', '01100', '00011', '10010', '01010'];

function barcode(number: string): { size: number; path: string } {
  // Digits are coded in pairs, so an odd count gets a leading zero: 7 becomes 07.
  const even = number.length % 2 ? `0${number}` : number;
  // For 07 the strokes 00110 and 00011 interleave to 0000101101.
  const pairs = (even.match(/\d\d/g) ?? []).map(([bars, gaps]) =>
    [...digits[Number(bars)]!].map((wide, at) => wide + digits[Number(gaps)]![at]).join(''),
  );
  let size = 0;
  let path = '';
  [...`0000${pairs.join('')}100`].forEach((wide, at) => {
    const width = wide === '1' ? 3 : 1;
    // Even places are bars; odd ones only widen the gap. With its start and stop strokes, 07 is 27
    // units wide.
    if (at % 2 === 0) path += `M${size} 0h${width}v1h-${width}z`;
    size += width;
  });
  return { size, path };
}

const [WIDTH, HEIGHT] = [900, 1200];

/** An item from both sides with its wear, and a code: a JPEG in base64. */
export async function codePicture(
  addresses: readonly string[],
  wear: string,
  code: { link: string } | { barcode: string },
): Promise<string> {
  const isBar = 'barcode' in code;
  const { size, path } = isBar ? barcode(code.barcode) : qrCode(code.link);
  const [wide, high] = isBar ? [560, 110] : [200, 200];
  const top = 890 + (240 - high) / 2;
  const ground = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
    <defs><radialGradient id="g" cy=".36" r=".8"><stop offset="0" stop-color="#4a4f63"/><stop offset="1" stop-color="#1c1d21"/></radialGradient></defs>
    <rect width="100%" height="100%" fill="url(#g)"/>
    <text x="40" y="64" font-family="sans-serif" font-size="30" font-weight="700" fill="#fff" fill-opacity=".85">Tavrolin</text>
    <text x="${WIDTH - 40}" y="64" text-anchor="end" font-family="sans-serif" font-size="26" fill="#fff" fill-opacity=".6">${wear.replace(/[^\d.]/g, '')}</text>
    <rect x="${(WIDTH - wide) / 2 - 24}" y="${top - 24}" width="${wide + 48}" height="${high + 48}" rx="20" fill="#fff"/>
    <svg x="${(WIDTH - wide) / 2}" y="${top}" width="${wide}" height="${high}" viewBox="0 0 ${size} ${isBar ? 1 : size}" preserveAspectRatio="none" shape-rendering="crispEdges"><path d="${path}"/></svg>
  </svg>`;
  // There is room for two addresses: they fill y 100 to 450 and 480 to 830, and a third from 860
  // would run into the code.
  const layers = await Promise.all(
    addresses.map(async (address, at) => {
      const found = await picture(address.replace('//pictures.local/', ''), 'x-oss-process=image/resize,w_820');
      return {
        input: await sharp(found!.body)
          .trim()
          .resize({ width: 800, height: 350, fit: 'contain', background: { r: 0, g: 0, b: 0, alpha: 0 } })
          .toBuffer(),
        left: 50,
        top: 100 + at * 380,
      };
    }),
  );
  return (await sharp(Buffer.from(ground)).composite(layers).jpeg({ quality: 90 }).toBuffer()).toString('base64');
}
