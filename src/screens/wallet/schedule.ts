import type { useTexts } from '@/core/i18n/texts';
import type { WithdrawRecord } from './api';

type Record = Pick<WithdrawRecord, 'Schedule'>;

/** Whether the withdrawal has succeeded. The server sends this word in every language. */
export const hasArrived = ({ Schedule }: Record): boolean => Schedule === '提现成功';
export const hasFailed = ({ Schedule }: Record): boolean => Schedule === '提现失败';

export const scheduleOf = (record: Record, t: ReturnType<typeof useTexts>): string =>
  hasArrived(record) ? t('withdraw_done') : hasFailed(record) ? t('withdraw_failed') : record.Schedule;
