import { useState } from 'react';
import { useCounts, waiting } from '@/core/account/counts';
import { useGame } from '@/core/account/selectedGame';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { GameTabs } from '@/trade/accounts/GameTabs';
import { AskBuyingView } from './AskBuyingView';
import { AskBuyRecordsView } from './AskBuyRecordsView';
import { PublishAskBuyView } from './publish/PublishAskBuyView';

export interface BuyParams {
  /** The page to open: 0 the user's requests, 1 the orders that resulted from them, 2 a new request. */
  selectPos?: number;
}

/** The index of "Buy" in the tab bar. */
const TAB = 3;
const RECORDS = 1;

/** The Buy tab: the user's purchase requests, at prices of their own. */
export default function Buy() {
  const params = useParams('/Buy');
  const t = useTexts();
  const game = useGame();
  const { counts } = useCounts();
  const count = counts ? waiting.requested(counts) : 0;
  // The first tap on the tab comes before this screen can listen to it.
  const [index, setIndex] = useState(params?.selectPos ?? (count > 0 ? RECORDS : 0));
  const [taken, take] = useState(params);
  if (taken !== params) {
    take(params);
    if (params?.selectPos !== undefined) setIndex(params.selectPos);
  }

  useEvent('TabBarItemSelectNoti', (tab) => void (tab === TAB && count > 0 && setIndex(RECORDS)));
  useEvent('PublishAskBuy', () => setIndex(0));

  return (
    <GameTabs
      tabs={[{ title: t('ask_zzqiugou') }, { title: t('ask_qiugou_jilu'), count }, { title: t('ask_new') }]}
      index={index}
      onChange={setIndex}
      pages={[
        () => <AskBuyingView key={game} isShown={index === 0} onPublish={() => setIndex(2)} />,
        () => <AskBuyRecordsView key={game} />,
        () => <PublishAskBuyView />,
      ]}
    />
  );
}
