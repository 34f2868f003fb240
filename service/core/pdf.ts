const [WIDTH, HEIGHT, MARGIN, SIZE, LINE] = [595, 842, 56, 13, 23];

const isLatin = (text: string) => /^[\x20-\x7e]*$/.test(text);
const hex = (text: string) => Buffer.from(text, 'utf16le').swap16().toString('hex');

/** A line in one of two fonts that every viewer has: one for Latin letters, one for Chinese. */
const draw = (line: string) =>
  isLatin(line) ? `/F1 ${SIZE} Tf (${line.replace(/[\\()]/g, '\\$&')}) Tj T*` : `/F2 ${SIZE} Tf <${hex(line)}> Tj T*`;

/** A PDF of one page, with these lines. */
export function makePdf(lines: readonly string[]): string {
  const content = `BT ${LINE} TL ${MARGIN} ${HEIGHT - MARGIN - SIZE} Td ${lines.map(draw).join('\n')} ET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${WIDTH} ${HEIGHT}] /Contents 4 0 R /Resources << /Font << /F1 5 0 R /F2 6 0 R >> >> >>`,
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [7 0 R] >>',
    '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> /FontDescriptor 8 0 R /DW 1000 >>',
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [-25 -254 1000 880] /ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>',
  ];
  let text = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = text.length;
    text += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  return `${text}xref\n0 ${places.length + 1}\n0000000000 65535 f \n${places.join('')}trailer\n<< /Size ${places.length + 1} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF`;
}
