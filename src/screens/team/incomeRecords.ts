import { formatNumberMoney, saveDownNumber } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';
import type { IncomeQuery, IncomeRecord, IncomeRecordSource } from './api';
import type { Conditions } from '@/core/net/pagedQuery';

/** The filter of the list: everything, one kind of record, or the number of one source. */
export type IncomeFilter = 'all' | 'income' | 'settled' | 'invalid' | number;

export const kinds: readonly { filter: IncomeFilter; title: TextKey }[] = [
  { filter: 'all', title: 'ob_all' },
  { filter: 'income', title: 'spb_income' },
  { filter: 'settled', title: 'spb_settled' },
  { filter: 'invalid', title: 'spb_invalidation' },
];

/** The server's sources that repeat the filters "all" and "settled". */
const doubled = [0, 201];
export const sourcesOf = (sources: readonly IncomeRecordSource[]): IncomeRecordSource[] =>
  sources.filter(({ ResourceCode }) => !doubled.includes(Number(ResourceCode)));

export function conditionsOf(month: string, filter: IncomeFilter): Conditions<IncomeQuery> {
  // The server wants the month without a leading zero.
  const Date = month.replace(/-0/, '-');
  if (filter === 'invalid') return { Date, Status: 3 };
  if (typeof filter === 'number') return { Date, RecordType: 0, RecordSource: filter };
  return { Date, RecordType: ['all', 'income', 'settled'].indexOf(filter) };
}

/** The amount with its sign, which depends on the kind of record and not on the server's sign. */
export function getItemIncomeValue({
  RecordType,
  IncomeValue,
  Status,
}: Pick<IncomeRecord, 'RecordType' | 'IncomeValue' | 'Status'>): string {
  // Only removes the sign, since a tiny number is written as "5e-7".
  const value = String(IncomeValue).replace(/^-/, '');
  switch (RecordType) {
    case 1:
      return `${Status === 3 ? '-' : '+'}${formatNumberMoney(value)}`;
    case 2:
      return saveDownNumber(value);
    case 3:
      return `-${formatNumberMoney(value)}`;
    default:
      return '';
  }
}
