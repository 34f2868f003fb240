import { TintedTabs, type TintedTab } from '@/components/layout/TintedTabs';
import { HelpButton } from '@/components/layout/useHeader';
import { useParams } from '@/core/navigation/router';
import { AllReplaceListView } from './AllReplaceListView';
import { CloudReplaceHall } from './CloudReplaceHall';
import { CloudReplacePage } from './CloudReplacePage';

export interface CloudReplaceParams {
  /** The tab: 1 the cloud list, 2 the user's cloud replaces, 3 all of them. 0 keeps the current tab. Links pass it as text. */
  selectIndex?: number | string;
}

const tabs: readonly TintedTab[] = [
  { title: 'cloud_replace_hall_title', draw: () => <CloudReplaceHall /> },
  { title: 'create_cloud_replace_title', draw: (isInFront) => <CloudReplacePage isInFront={isInFront} /> },
  { title: 'my_replace_title', draw: () => <AllReplaceListView showType={0} /> },
  { title: 'all_replace_title', draw: () => <AllReplaceListView showType={1} /> },
];

/** The tabs of cloud replaces, in which several users supply the materials for one formula. */
export default function CloudReplaceContainer() {
  const params = useParams('/CloudReplaceContainer');
  const asked = Number(params?.selectIndex);
  return (
    <TintedTabs
      tint={['#CFE8FF', '#1F3344']}
      title="zel_0cd_hall"
      right={<HelpButton article={116} />}
      tabs={tabs}
      params={params}
      asked={[1, 2, 3].find((index) => index === asked)}
    />
  );
}
