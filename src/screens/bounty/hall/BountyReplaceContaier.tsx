import { TintedTabs, type TintedTab } from '@/components/layout/TintedTabs';
import { HelpButton } from '@/components/layout/useHeader';
import { useParams } from '@/core/navigation/router';
import { BOUNTY_HELP } from '../BountyHead';
import { BountyOrderContainer } from '../orders/BountyOrderContainer';
import { MyBountyContainer } from '../orders/MyBountyContainer';
import { BountyHallContainer } from './BountyHallContainer';

export interface BountyHallParams {
  /** 0 the hall, 1 what the user has others trade up, 2 what the user trades up for others. */
  index?: number;
}

const tabs: readonly TintedTab[] = [
  { title: 'sj_hall_labe', draw: () => <BountyHallContainer /> },
  { title: 'my_bounties', isOwn: true, draw: () => <MyBountyContainer /> },
  { title: 'sj_apply_order_list', isOwn: true, draw: () => <BountyOrderContainer /> },
];

/** Bounties: the hall, and both sides of the user's own. */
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
