import { useState } from 'react';
import { View } from 'react-native';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { useOwner } from '@/core/login/session';
import { useColours } from '@/core/theme/colours';
import { CaseRole } from '../api';
import { CaseOrderTabs } from './CaseOrderTabs';

const tabs: [TextKey, number][] = [
  ['ob_all', 0],
  ['box_waite_pay', 1],
  ['box_opening', 2],
  ['os_completed', 3],
  ['os_order_cancel', 4],
];
const BEING_OPENED = 2;

const firstTab = (params: { from?: string } | undefined) =>
  params?.from?.includes('BuyCaseSuccess') ? BEING_OPENED : undefined;

/** The user's orders of cases. */
export default function BoxOrder() {
  const colours = useColours();
  const t = useTexts();
  const isSignedIn = !!useOwner();
  const params = useParams('/BoxOrder');
  const [index, setIndex] = useState(firstTab(params) ?? 0);
  // Switches the tab when a purchase opens this page again.
  const [seen, setSeen] = useState(params);
  if (params !== seen) {
    setSeen(params);
    setIndex(firstTab(params) ?? index);
  }
  const title = t('box_opening_detail');
  if (isSignedIn)
    return <CaseOrderTabs title={title} tabs={tabs} roleType={CaseRole.buyer} index={index} onChange={setIndex} />;
  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader title={title} backgroundColor={colours.ItemBackGroundColor} />
      <CommonLoginEmptyView title={t('box_please_login')} clickLogin={() => Router.login()} />
    </View>
  );
}
