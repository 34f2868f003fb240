import { useState } from 'react';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { CaseRole } from '../api';
import { CaseOrderTabs } from './CaseOrderTabs';

const tabs: [TextKey, number][] = [
  ['ob_all', 0],
  ['box_opening', 2],
  ['os_completed', 3],
];

/** The orders that owners have received for their cases. */
export default function MyBoxOrderContainer() {
  const t = useTexts();
  const [index, setIndex] = useState(0);
  return (
    <CaseOrderTabs
      title={t('box_master_center_myOrder')}
      tabs={tabs}
      roleType={CaseRole.owner}
      index={index}
      onChange={setIndex}
    />
  );
}
