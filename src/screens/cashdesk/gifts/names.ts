import type { GiftRecipient } from './api';

/** What the user calls a recipient, else his name on Steam. */
export const nameOf = ({
  Remark,
  NickName,
}: Pick<GiftRecipient, 'NickName'> & Partial<Pick<GiftRecipient, 'Remark'>>): string => Remark || NickName;

/** "2016-03-12" */
export const dayOf = (time: string | undefined): string => (time ?? '').split(' ')[0]!;
