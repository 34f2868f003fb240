import { useState } from 'react';
import { sameId } from '@/core/helpers/sameId';
import { useApiQuery } from '@/core/net/queries';
import { getRecipients, type GiftRecipient } from './api';

/** The chosen recipient as the list has it now, or `undefined` if it was deleted or its trade link no longer works. */
export const stillThere = (
  recipients: readonly GiftRecipient[] | undefined,
  chosen: GiftRecipient | undefined,
): GiftRecipient | undefined =>
  recipients ? recipients.find(({ Id, TradeLinkIsEnable }) => TradeLinkIsEnable && sameId(Id, chosen?.Id)) : chosen;

/** The recipient of a gift. Follows the list, since the trade link may change after the choice, and with it the Steam account. */
export function useRecipient() {
  const [chosen, choose] = useState<GiftRecipient>();
  const recipients = useApiQuery(getRecipients, undefined, { when: !!chosen, quiet: true, empty: [] });
  return [stillThere(recipients.data, chosen), choose] as const;
}
