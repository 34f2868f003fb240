import { unzlibSync } from 'fflate';
import decodeQR from 'qr/decode.js';

/** Reads the pixels of a PNG with eight bits per colour, which is the format that phones write. */
function readPixels(png: Uint8Array) {
  const view = new DataView(png.buffer, png.byteOffset);
  const [width, height] = [view.getUint32(16), view.getUint32(20)];
  const colours = png[25] === 6 ? 4 : 3;

  const parts: number[][] = [];
  for (let at = 8; at < png.length; at += 12 + view.getUint32(at))
    if (view.getUint32(at + 4) === 0x49444154) parts.push([at + 8, at + 8 + view.getUint32(at)]); // "IDAT"
  const packed = new Uint8Array(parts.reduce((sum, [from, to]) => sum + to! - from!, 0));
  let filled = 0;
  for (const [from, to] of parts) {
    packed.set(png.subarray(from, to), filled);
    filled += to! - from!;
  }

  // Each row starts with the number of its filter, which tells what was subtracted from its bytes.
  const rows = unzlibSync(packed);
  const length = width * colours;
  const data = new Uint8Array(length * height);
  for (let row = 0, from = 0, to = 0; row < height; row++) {
    const filter = rows[from++];
    for (let x = 0; x < length; x++, to++) {
      const left = x < colours ? 0 : data[to - colours]!;
      const above = row ? data[to - length]! : 0;
      let added = 0;
      if (filter === 1) added = left;
      else if (filter === 2) added = above;
      else if (filter === 3) added = (left + above) >> 1;
      else if (filter === 4) {
        const corner = row && x >= colours ? data[to - length - colours]! : 0;
        const [toLeft, toAbove] = [Math.abs(above - corner), Math.abs(left - corner)];
        const toCorner = Math.abs(left + above - 2 * corner);
        added = toLeft <= toAbove && toLeft <= toCorner ? left : toAbove <= toCorner ? above : corner;
      }
      data[to] = rows[from++]! + added;
    }
  }
  return { width, height, data };
}

/** The text of the QR code in a PNG; empty if there is none. */
export function findCode(png: Uint8Array): string {
  try {
    return decodeQR(readPixels(png), { timeLimit: 1000 });
  } catch {
    return '';
  }
}
