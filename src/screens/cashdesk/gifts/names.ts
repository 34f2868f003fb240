import type { GiftRecipient } from './api';

/** The user's remark for a recipient, else the name on Steam. */
export const nameOf = ({ Remark, NickName }: GiftRecipient): string => Remark || NickName;

/** The day of a timestamp, such as "2016-03-12". */
export const dayOf = (time: string | undefined): string => (time ?? '').split(' ')[0]!;
