import { CS2, DOTA2 } from '@/core/account/selectedGame';
import type { GoodsProperty } from '@/core/api/market';
import { CommonWhite } from '@/core/theme/colours';
import { coreTexts } from '@/core/i18n/commonTexts';
import type { LookUp } from '@/core/i18n/texts';

/** What the small labels on a goods picture say. Names of exteriors, qualities and gems come in the user's language. */

interface Label {
  text: string;
  colour: string;
}

const shortExteriors = [
  ['zhanxinchuchang', 'zhanxin'],
  ['lueyoumosun', 'luemo'],
  ['jiujingshachang', 'jiujing'],
  ['posunbukan', 'posun'],
  ['zhanhenleilei', 'zhanhen'],
] as const;

const shortQualities: Record<string, string> = { 'StatTrak™': 'ST', '★ StatTrak™': '★ST' };

function shorten({ Category, Value }: GoodsProperty, t: LookUp): string {
  if (Category === 'Quality') return shortQualities[Value] ?? (Value === t('jinianpin') ? t('jinian') : Value);
  const known = shortExteriors.find(([long]) => t(long) === Value);
  return known ? t(known[1]) : Value;
}

/** A colour as it can be read on a dark ground: as much white goes into it as it needs. */
export function legible(colour: string): string {
  const parts = /^#(..)(..)(..)$/
    .exec(colour)
    ?.slice(1)
    .map((pair) => parseInt(pair, 16));
  if (!parts) return colour;
  const [red, green, blue] = parts as [number, number, number];
  const brightness = (0.299 * red + 0.587 * green + 0.114 * blue) / 255;
  const white = Math.max(0, (0.64 - brightness) / (1 - brightness));
  return `rgb(${parts.map((part) => Math.round(part + (255 - part) * white)).join(', ')})`;
}

/** "Phase3" is written "P3". */
const shortPhase = (label: string) => label.replace(/^Phase(?=[1-4]$)/, 'P');

const gemColours = { hongbaoshi: '#BA5143', lvbaoshi: '#3B9F52', lanbaoshi: '#316ECA', heizhenzhu: undefined } as const;

/** The gem that a label names, in whichever language the server says it. */
const gemOf = (label: string) =>
  (Object.keys(gemColours) as (keyof typeof gemColours)[]).find((key) =>
    (coreTexts[key] as readonly string[]).includes(label),
  );

/** An item's rarity, exterior … Some servers name the exterior of an item that has none, with an empty value. */
export const propertyOf = (
  properties: readonly GoodsProperty[] | null | undefined,
  category: GoodsProperty['Category'],
) => properties?.find(({ Category, Value }) => Category === category && Value);

export interface TagSource {
  propertyList?: readonly GoodsProperty[] | null;
  /** Short forms: "FT" for "Field-Tested". */
  simplify?: boolean;
  /** A gem's name, "Phase1" to "Phase4", or another label of the paint. */
  paintLabel?: string | null;
}

/** The tags in the corner of a picture, and the colour of the rarity bar before them. The selected game decides which there are. */
export function tagsOf(
  { propertyList, simplify, paintLabel }: TagSource,
  steamGame: string | undefined,
  t: LookUp,
): { rarity?: string; tags: Label[] } {
  const label = (property: GoodsProperty): Label => ({
    text: simplify ? shorten(property, t) : property.Value,
    colour: property.Color || CommonWhite,
  });
  const rarity = propertyOf(propertyList, 'Rarity');
  const exterior = propertyOf(propertyList, 'Exterior');
  const quality = propertyOf(propertyList, 'Quality');

  if (steamGame === DOTA2) {
    return {
      tags: [rarity, quality].flatMap((property) =>
        property ? [{ text: property.Value, colour: property.Color || CommonWhite }] : [],
      ),
    };
  }
  if (steamGame !== CS2) return { tags: [] };
  const tags: Label[] = [];
  if (rarity && quality) {
    const isOrdinary = quality.Value === t('putong');
    if (exterior) tags.push(label(exterior));
    if (!isOrdinary) tags.push(label(quality));
    else if (!exterior) tags.push({ text: rarity.Value, colour: rarity.Color || CommonWhite });
  }
  if (paintLabel) {
    const gem = gemOf(paintLabel);
    tags.push({
      text: gem ? t(gem) : shortPhase(paintLabel),
      colour: gem ? (gemColours[gem] ?? gemColours.lanbaoshi) : CommonWhite,
    });
  }
  return { rarity: rarity && quality ? rarity.Color || CommonWhite : undefined, tags };
}

/** The badge of a gem or a phase beside the wear. Gems have colours of their own, but black pearl and the phases take the given ones. */
export function specialBadge(value: string, t: LookUp, pearl: string, other: string): Label {
  const gem = gemOf(value);
  return { text: gem ? t(gem) : shortPhase(value), colour: gem ? (gemColours[gem] ?? pearl) : other };
}

/** What makes an item's paint special: its gem or phase, else the label of its pattern, without the word "fade". */
export const specialPropertyOf = (
  { PaintLabel, PaintSeedLabel }: { PaintLabel?: string | null; PaintSeedLabel?: string | null },
  t: LookUp,
): string => PaintLabel || (PaintSeedLabel ?? '').replace(t('gradient'), '').replace('渐变', '').trim();
