/*
 * Sums up the chosen conditions of one section as a short text. `labelOf` chooses the fields by
 * section key and hands them to small formatters for ranges, prices, options and cooldown, which
 * return an empty string when nothing is limited.
 */
import { RMB } from '@/core/settings';
import type { LookUp } from '@/core/i18n/texts';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { styleName, tierName } from '@/trade/propertyFilter/names';
import type { PropertyFilterParams, PropertyFilterSection } from '@/trade/propertyFilter/params';
import { isPicked } from '@/trade/listings/stickers';
import { options, pricePresets } from './options';

/** A range such as "≥ 20", "≤ 500" or "20 ~ 500"; empty without limits. */
function range(from: string, to: string, unit = '', sign = ''): string {
  // Bounds are strings, so "0" counts as a limit and only '' as none. `sign` appears with a single
  // bound only.
  if (from && to) return `${from}${unit} ~ ${to}${unit}`;
  return from ? `≥ ${sign}${from}${unit}` : to ? `≤ ${sign}${to}${unit}` : '';
}

function price(from: string, to: string, t: LookUp): string {
  // Both bounds have to match exactly: '0' and '500' give the preset's title, while '' and '500'
  // give a "≤" text.
  const preset = pricePresets.find(({ bounds }) => bounds[0] === from && bounds[1] === to);
  return preset ? t(preset.title) : range(from, to, '', RMB);
}

/** The name of the selected option; empty for "no limit". */
function option(field: keyof typeof options, chosen: PropertyFilterConditions, t: LookUp): string {
  const at = chosen[field];
  // Comparing with 1 and 2 also narrows the type, so that the index is valid for each list of
  // options.
  return at === 1 || at === 2 ? t(options[field][at]) : '';
}

function cooldown({ startCDTime: from, endCDTime: to, inputCDTime }: PropertyFilterConditions, t: LookUp): string {
  if (from && to) return t('days_range', { from, to });
  if (from) return t('from_days', { count: from });
  // A lone upper bound reads the same as a custom number of days. The bound goes first, though
  // `CooldownSection` doesn't leave both filled.
  return to || inputCDTime ? t('within_days', { count: to || inputCDTime }) : '';
}

/** The short text that shows a section's selection. */
export function labelOf(
  section: PropertyFilterSection,
  chosen: PropertyFilterConditions,
  { colorsGroup = [] }: PropertyFilterParams,
  t: LookUp,
): string {
  switch (section) {
    case 'sy_kuanshiyaoqiu':
      return styleName(chosen.style, t);
    case 'sy_jiagequjian':
    case 'transfer_price':
      return price(chosen.startPrice, chosen.endPrice, t);
    case 'sy_paintseed2': {
      const colour = colorsGroup.find(
        ({ TemplateStart, TemplateEnd }) =>
          String(TemplateStart) === chosen.startPaint && String(TemplateEnd) === chosen.endPaint,
      );
      // Weapon patterns, tiers and keychain ranges share this section. The first that is set wins:
      // the single pattern, the tier, the colour with exactly these bounds, then the plain range.
      return (
        chosen.paintSeed ||
        tierName(chosen.selectedTier) ||
        (colour?.Color ?? range(chosen.startPaint, chosen.endPaint))
      );
    }
    case 'yinhua_gun':
      return chosen.stickers.some(isPicked) ? t('sy_yinhuazidingyi') : '';
    case 'sy_yitiebuzhang':
      return chosen.stickers.some(isPicked) ? t('sy_buzhangzidingyi') : '';
    case 'pendant_gun':
      return option('pendantType', chosen, t);
    case 'sy_mingchengbiaoqian':
      return option('alias', chosen, t);
    case 'sy_mosunqujian':
      return range(chosen.startWear, chosen.endWear);
    case 'sy_jianbianqujian':
      return range(chosen.startFade, chosen.endFade, '%');
    case 'trade_type':
      return option('tradeTypeIndex', chosen, t);
    case 'cd_time':
      return cooldown(chosen, t);
    case 'trade_protection':
      return option('tradeProtect', chosen, t);
    case 'compensation':
      return option('compensateWay', chosen, t);
    case 'rent_price':
      // Skips the presets: 0 and 500 read "0 ~ 500" here, but as a preset's title for a deposit.
      return range(chosen.rentStart, chosen.rentEnd, '', RMB);
    case 'deposit_price':
      return price(chosen.depositStart, chosen.depositEnd, t);
  }
}
