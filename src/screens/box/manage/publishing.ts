import { toMoney } from '@/core/helpers/money';
import { checkNumberInput } from '@/core/helpers/typing';
import type { TextKey } from '@/core/i18n/texts';
import type { CasePublishing, OwnerCaseSet } from '../api';
import type { OwnerListType } from './sets';

/** The typed values of one row. */
export interface CasePublishEntry {
  UnitPrice: string;
  OpenBaseCount: string;
  PublishCount: string;
}
export const newEntry: CasePublishEntry = { UnitPrice: '', OpenBaseCount: '1', PublishCount: '' };

/** Limits a typed number to the available cases. Empty instead of 0. */
export function checkCaseCount(typed: string, available: number): string {
  const count = Math.min(Number(checkNumberInput(typed)), available);
  return count > 0 ? String(count) : '';
}

/** The request body for the typed rows, or the text that says what is wrong. `type`: 0 adds to sets on sale, 1 creates new sets. */
export function publishingOf(
  type: OwnerListType,
  SteamId: string,
  rows: readonly OwnerCaseSet[],
  entries: readonly CasePublishEntry[],
): CasePublishing | TextKey {
  const request: CasePublishing = {
    SteamId,
    PublishBoxGoodsItems: [],
    PublishBoxGoodsAppendItems: [],
    BoxPublsihType: type === 0 ? 1 : 0,
  };
  for (const [at, { GoodsNum = '', BoxHashName }] of rows.entries()) {
    const entry = entries[at] ?? newEntry;
    const count = Number(entry.PublishCount);
    const price = Number(toMoney(entry.UnitPrice));
    if (type === 0) {
      if (count > 0) request.PublishBoxGoodsAppendItems.push({ GoodsNum, AppendCount: count });
    } else if (count > 0 && price > 0) {
      const OpenBaseCount = Number(entry.OpenBaseCount);
      if (!OpenBaseCount) return 'box_no_minimum';
      if (count < OpenBaseCount) return 'box_minimum_too_high';
      request.PublishBoxGoodsItems.push({ BoxHashName, UnitPrice: price, OpenBaseCount, PublishCount: count });
    }
  }
  const complete = request.PublishBoxGoodsItems.length + request.PublishBoxGoodsAppendItems.length;
  return complete && complete === rows.length ? request : 'box_incomplete';
}
