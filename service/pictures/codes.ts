/** The wide ones among the five strokes of each digit, "interleaved 2 of 5": one digit's bars with the next one's gaps between them. */
const digits = ['00110', '10001', '01001', '11000', '00101', '10100', '01100', '00011', '10010', '01010'];

export function barcode(number: string): { size: number; path: string } {
  const even = number.length % 2 ? `0${number}` : number;
  const pairs = (even.match(/\d\d/g) ?? []).map(([bars, gaps]) =>
    [...digits[Number(bars)]!].map((wide, at) => wide + digits[Number(gaps)]![at]).join(''),
  );
  let size = 0;
  let path = '';
  [...`0000${pairs.join('')}100`].forEach((wide, at) => {
    const width = wide === '1' ? 3 : 1;
    if (at % 2 === 0) path += `M${size} 0h${width}v1h-${width}z`;
    size += width;
  });
  return { size, path };
}
