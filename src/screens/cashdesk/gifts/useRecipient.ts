import { useState } from 'react';
import { sameId } from '@/core/helpers/sameId';
import { useApiQuery } from '@/core/net/queries';
import { getRecipients, type GiftRecipient } from './api';

/** The recipient that was chosen, as long as they are there and their link works. */
export const stillThere = (
  recipients: readonly GiftRecipient[] | undefined,
  chosen: GiftRecipient | undefined,
): GiftRecipient | undefined =>
  recipients ? recipients.find(({ Id, TradeLinkIsEnable }) => TradeLinkIsEnable && sameId(Id, chosen?.Id)) : chosen;

/** Who gets a gift. Their link may get another one meanwhile, and with it another Steam account, whether or not the list hands them back. */
export function useRecipient() {
  const [chosen, choose] = useState<GiftRecipient>();
  const recipients = useApiQuery(getRecipients, undefined, { when: !!chosen, quiet: true, empty: [] });
  return [stillThere(recipients.data, chosen), choose] as const;
}
