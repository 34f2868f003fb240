import { View } from 'react-native';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import type { CaseRole } from '../api';
import { MyBoxOrderList } from './MyBoxOrderList';

interface CaseOrderTabsProps {
  title: string;
  /** The title and `OrderType` of each tab. */
  tabs: readonly [title: TextKey, type: number][];
  roleType: CaseRole;
  index: number;
  onChange: (index: number) => void;
}

/** Tabs with orders of cases, by state. */
export function CaseOrderTabs({ title, tabs, roleType, index, onChange }: CaseOrderTabsProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader title={title} backgroundColor={colours.ItemBackGroundColor} />
      <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
        <PageTabs height={44} tabs={tabs.map(([key]) => ({ title: t(key) }))} index={index} onPress={onChange} />
      </View>
      <Pager
        index={index}
        onChange={onChange}
        pages={tabs.map(([key, type]) => () => <MyBoxOrderList key={key} type={type} roleType={roleType} />)}
      />
    </View>
  );
}
