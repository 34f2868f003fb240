import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Folder from 'lucide-react-native/icons/folder';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Sheet } from '@/components/overlays/Dialog';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { sameId, type Id } from '@/core/helpers/sameId';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { getGroupList } from '../api';

interface SelectGroupProps {
  /** The current group of the account. */
  defGroupId: Id;
  /** The list's filter, since the server's counts depend on it. */
  searchType: string;
  sureClick: (groupId: Id) => void;
  closeClick: () => void;
}

/** Selects the group that an account is moved to. */
export function MoreSteamSelectGroup({ defGroupId, searchType, sureClick, closeClick }: SelectGroupProps) {
  const colours = useColours();
  const t = useTexts();
  const { height } = useScreen();
  const [chosen, setChosen] = useState(defGroupId);
  const groups = useApiQuery(getGroupList, { searchType }, { fresh: true, empty: [] });
  return (
    <Sheet
      title={t('switch_group')}
      onClose={closeClick}
      style={{ height: Math.round(height * 0.8) }}
      bottom={<Button title={t('sure')} onPress={() => sureClick(chosen)} style={styles.sure} />}
    >
      <ScrollView contentContainerStyle={styles.list}>
        {groups.isLoading && <LoadingView />}
        {groups.failure && <FailedView failure={groups.failure} />}
        {groups.data?.map(({ GroupId, GroupName, Count }) => {
          const isChosen = sameId(GroupId, chosen);
          const Radio = isChosen ? CircleCheck : Circle;
          return (
            <Touchable
              key={GroupId}
              role="radio"
              aria-checked={isChosen}
              label={GroupName}
              hitSlop={0}
              onPress={() => setChosen(GroupId)}
              style={styles.row}
            >
              <Folder size={20} color={colours.ThemeColor} />
              <AppText numberOfLines={1} style={styles.name}>
                {t('group_with_count', { name: GroupName, count: Count ?? 0 })}
              </AppText>
              {sameId(GroupId, defGroupId) && (
                <AppText size="tiny" tone="theme" style={[styles.tag, { backgroundColor: colours.SubBackGroundColor }]}>
                  {t('current_group')}
                </AppText>
              )}
              <View style={styles.space} />
              <Radio size={20} color={isChosen ? colours.ThemeColor : colours.SubLightGrayTitleColor} />
            </Touchable>
          );
        })}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingHorizontal: space.l },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flexShrink: 1 },
  tag: { paddingHorizontal: 6, lineHeight: 18, borderRadius: corner.s, overflow: 'hidden' },
  space: { flex: 1 },
  sure: { margin: space.l },
});
