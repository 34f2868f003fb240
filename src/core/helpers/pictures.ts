import { Dimensions } from 'react-native';
import { serviceOrigin } from '@/core/settings';
import { formatDate } from './time';

/** Servers often omit the scheme, or still send http. Addresses of the local service and of the phone stay unchanged. */
function wholeAddress(address: string): string {
  if (/^\/(?!\/)/.test(address)) return serviceOrigin + address;
  if (serviceOrigin && address.startsWith(`${serviceOrigin}/`)) return address;
  if (/^(data|file|blob|content|ph):/i.test(address)) return address;
  if (/^http:/i.test(address)) return address.replace(/http:/gi, 'https:');
  return /^https:/i.test(address) ? address : `https:${address}`;
}

const resize = 'x-oss-process=image/resize';

/** A picture's complete address, with the size to request. */
export function handleImageUrl(
  address: string | null | undefined,
  width?: number,
  height?: number,
): string | undefined {
  if (!address) return undefined;
  const whole = wholeAddress(address);
  if ((!width && !height) || whole.includes(resize) || !/^(https?:|\/)/i.test(whole)) return whole;
  const size = `${height ? `,h_${height}` : ''}${width ? `,w_${width}` : ''}`;
  return `${whole}${whole.includes('?') ? '&' : '?'}${resize},m_fill${size}`;
}

/** The size that a chat picture is shown in: a third of the screen along its shorter side. */
export function handleImageSize(width: number, height: number, screenWidth = Dimensions.get('window').width) {
  const base = screenWidth / 3;
  const longest = screenWidth - 184;
  if (width > height) return { width: Math.min((base * width) / height, longest), height: base };
  if (height > width) return { width: base, height: Math.min((base * height) / width, longest) };
  const side = width > longest ? longest : Math.max(width, base);
  return { width: side, height: side };
}

/** The badge for the whole years that a Steam account is old; none in its first year. */
export function getYearImg<Picture>(
  created: number,
  pictures: readonly Picture[] | null | undefined,
  now = Date.now(),
): Picture | undefined {
  const [today, birthday] = [now, created * 1000].map((moment) => Number(formatDate(moment, 'yyyyMMdd')));
  return pictures?.[Math.floor((today! - birthday!) / 10000) - 1];
}
