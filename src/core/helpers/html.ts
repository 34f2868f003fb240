import { handleImageUrl } from './pictures';
import { AppScheme } from '@/core/settings';

const entities = new Map(
  Object.entries({
    nbsp: ' ',
    amp: '&',
    lt: '<',
    gt: '>',
    quot: '"',
    apos: "'",
    yen: '¥',
    copy: '©',
    reg: '®',
    trade: '™',
    deg: '°',
    middot: '·',
    bull: '•',
    times: '×',
    hellip: '…',
    ndash: '–',
    mdash: '—',
    lsquo: '‘',
    rsquo: '’',
    ldquo: '“',
    rdquo: '”',
    laquo: '«',
    raquo: '»',
    ensp: ' ',
    emsp: ' ',
    ge: '≥',
    le: '≤',
    ne: '≠',
    asymp: '≈',
    plusmn: '±',
    divide: '÷',
    permil: '‰',
    euro: '€',
    larr: '←',
    uarr: '↑',
    rarr: '→',
    darr: '↓',
  }),
);

/** Decodes entities once: "&amp;lt;" becomes "&lt;". */
export const htmlDecode = (text: string): string =>
  text.replace(
    /&(?:#(\d{1,7})|#x([\da-f]{1,6})|([a-z]+));/gi,
    (whole, decimal?: string, hex?: string, name?: string) => {
      if (name) return entities.get(name) ?? whole;
      const code = decimal ? Number(decimal) : parseInt(hex!, 16);
      return code <= 0x10ffff ? String.fromCodePoint(code) : whole;
    },
  );

/** The plain text of server HTML. Removes encoded tags, too. */
export function removeHtmlTags(
  html: string | null | undefined,
  { preserveSpace = false, preserveNewlines = false, maxConsecutiveNewlines = 2 } = {},
): string {
  const decoded = htmlDecode(html ?? '');
  const lines = preserveNewlines ? decoded.replace(/<br\s*\/?>|<\/(p|div)>/gi, '\n') : decoded;
  const text = lines.replace(/<[^>]*>/g, '');
  const spaced = preserveNewlines
    ? text
        .replace(/\n\s*\n/g, '\n\n')
        .replace(new RegExp(`\n{${maxConsecutiveNewlines},}`, 'g'), '\n'.repeat(maxConsecutiveNewlines))
    : text.replace(/\s+/g, ' ');
  return preserveSpace ? spaced : spaced.trim();
}

/** A title in one line, without markup. */
export const htmlStringValFilter = (title: string | null | undefined): string => removeHtmlTags(title);

const allowedTags = new Set(
  (
    'a b blockquote br center code col colgroup dd del div dl dt em figcaption figure font h1 h2 h3 h4 h5 h6 hr i img ins li ol p pre s section small ' +
    'span strike strong sub sup table tbody td tfoot th thead tr u ul'
  ).split(' '),
);
const allowedAttributes = new Set(
  'align alt bgcolor border cellpadding cellspacing class color colspan face height href rowspan size src start style title valign width'.split(
    ' ',
  ),
);
const notContent =
  /<!--[\s\S]*?-->|<[!?][^>]*>|<(script|style|title|iframe|noscript|template|textarea|svg|math)\b[\s\S]*?<\/\1\s*>/gi;
const allowedLinks = new RegExp(`^(https?:|/|#|mailto:|tel:|${AppScheme})`, 'i');
const allowedSources = /^(https?:|\/|data:image\/)/i;

function cleanAttribute(name: string, value: string): string {
  if (
    !allowedAttributes.has(name) ||
    (name === 'href' && !allowedLinks.test(value)) ||
    (name === 'src' && !allowedSources.test(value))
  )
    return '';
  const checked = name === 'src' ? handleImageUrl(value)! : value;
  return ` ${name}="${checked.replace(/"/g, '&quot;').replace(/</g, '&lt;').replace(/>/g, '&gt;')}"`;
}

/**
 * Sanitises server HTML. Every tag is rebuilt from the lists above, and every other "<" becomes text,
 * so that nothing depends on how a browser parses broken markup. Paragraphs become blocks.
 */
export function cleanHtml(html: string | null | undefined): string {
  const withoutCode = (html ?? '').replace(notContent, '');
  return withoutCode.replace(
    /<(\/?)([a-z][a-z\d]*)((?:"[^"]*"|'[^']*'|[^'"<>])*)>|</gi,
    (_whole, slash?: string, name?: string, attributes = '') => {
      if (!name) return '&lt;';
      const tag = name.toLowerCase();
      if (!allowedTags.has(tag)) return '';
      const kept = slash ? [] : [...attributes.matchAll(/([a-z-]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/gi)];
      const written = kept
        .map(([, key, double, single, bare]) => cleanAttribute(key.toLowerCase(), (double ?? single ?? bare).trim()))
        .join('');
      return `<${slash}${tag === 'p' ? 'div' : tag}${written}>`;
    },
  );
}
