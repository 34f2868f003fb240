import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import UsersRound from 'lucide-react-native/icons/users-round';
import { Touchable } from '@/components/buttons/Touchable';
import { TintedTabs, type TintedTab } from '@/components/layout/TintedTabs';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { FunaceSquare } from './FunaceSquare';
import { FurnaceRecord } from './FurnaceRecord';
import { MyCombinedsquare } from '../open/MyCombinedsquare';
import { openUserGroup } from './openUserGroup';

export interface FurnaceHallParams {
  /** The tab: 0 the square, 1 the user's furnaces, 2 the records. Also switches the tab of an open screen. */
  type?: number;
}

const tabs: readonly TintedTab[] = [
  { title: 'furnace_square', draw: () => <FunaceSquare /> },
  { title: 'furnace_of_my', isOwn: true, draw: () => <MyCombinedsquare /> },
  { title: 'furnace_of_record', draw: () => <FurnaceRecord /> },
];

function HeaderButton({
  icon: Icon,
  title,
  onPress,
}: {
  icon: ComponentType<{ size: number; color: string }>;
  title: string;
  onPress: () => void;
}) {
  const colours = useColours();
  return (
    <Touchable label={title} onPress={onPress} hitSlop={0} style={styles.button}>
      <Icon size={20} color={colours.MainTitleColor} />
      <AppText size={9} numberOfLines={1}>
        {title}
      </AppText>
    </Touchable>
  );
}

/** The tabs with public furnaces, the user's own, and completed ones. */
export default function FurnaceContainer() {
  const params = useParams('/FurnaceContainer');
  const t = useTexts();
  const page = usePage();
  return (
    <TintedTabs
      tint={['#FFE3CF', '#3A2A22']}
      title="furnace_title"
      right={
        <View style={{ flexDirection: 'row' }}>
          <HeaderButton icon={UsersRound} title={t('furnace_group')} onPress={() => void openUserGroup(page)} />
          <HeaderButton
            icon={CircleHelp}
            title={t('furnace_help')}
            onPress={() => page.push('/HelpByTypeDetails', { title: t('setting_help_document'), contentNo: 113 })}
          />
        </View>
      }
      tabs={tabs}
      params={params}
      asked={params?.type}
    />
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, height: 44, gap: 1, alignItems: 'center', justifyContent: 'center' },
});
