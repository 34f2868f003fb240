import sharp, { type OverlayOptions, type Sharp } from 'sharp';

/** An SVG background with pictures on top. */
export async function composed(svg: string, layers: OverlayOptions[]): Promise<Sharp> {
  // A second start, because sharp resizes before it lays pictures on top.
  return sharp(await sharp(Buffer.from(svg)).composite(layers).png({ compressionLevel: 1 }).toBuffer());
}
