import encodeQR from 'qr';

/** A QR code: how many dots wide it is, and the dots as an SVG path. */
export function qrCode(text: string): { size: number; path: string } {
  // The package draws none without a border.
  const rows = encodeQR(text, 'raw', { border: 1 })
    .slice(1, -1)
    .map((row) => row.slice(1, -1));
  const path = rows.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : ''))).join('');
  return { size: rows.length, path };
}
