import { TintedTabs, type TintedTab } from '@/components/layout/TintedTabs';
import { HelpButton } from '@/components/layout/useHeader';
import { useParams } from '@/core/navigation/router';
import { BOUNTY_HELP } from '../BountyHead';
import { BountyOrderContainer } from '../orders/BountyOrderContainer';
import { MyBountyContainer } from '../orders/MyBountyContainer';
import { BountyHallContainer } from './BountyHallContainer';

export interface BountyHallParams {
  /** The tab: 0 the hall, 1 bounties that the user has created, 2 bounties that the user has taken. */
  index?: number;
}

const tabs: readonly TintedTab[] = [
  { title: 'sj_hall_labe', draw: () => <BountyHallContainer /> },
  { title: 'my_bounties', isOwn: true, draw: () => <MyBountyContainer /> },
  { title: 'sj_apply_order_list', isOwn: true, draw: () => <BountyOrderContainer /> },
];

/** The tabs with the hall, the bounties that the user has created, and those that the user has taken. */
export default function BountyReplaceContaier() {
  const params = useParams('/BountyReplaceContaier');
  return (
    <TintedTabs
      tint={['#DFD8FF', '#2A2140']}
      right={<HelpButton article={BOUNTY_HELP} />}
      tabs={tabs}
      params={params}
      asked={params?.index}
    />
  );
}
