import { useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import UsersRound from 'lucide-react-native/icons/users-round';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { gradient } from '@/components/layout/GradientView';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useOwner } from '@/core/login/session';
import { useColours, useIsDark } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { FunaceSquare } from './FunaceSquare';
import { FurnaceRecord } from './FurnaceRecord';
import { MyCombinedsquare } from '../open/MyCombinedsquare';
import { useUserGroup } from './useUserGroup';

export interface FurnaceHallParams {
  /** 0 the square, 1 the user's own furnaces, 2 the records. An open hall follows a new one. */
  type?: number;
}

const TABS = 44;

function OwnFurnaces() {
  const user = useOwner();
  return user ? <MyCombinedsquare /> : <CommonLoginEmptyView clickLogin={() => Router.login()} />;
}
const pages = [() => <FunaceSquare />, () => <OwnFurnaces />, () => <FurnaceRecord />];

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

/** Furnaces: those that others fill, the user's own, and what has come of them. */
export default function FurnaceContainer() {
  const params = useParams('/FurnaceContainer');
  const t = useTexts();
  const colours = useColours();
  const isDark = useIsDark();
  const { insets } = useScreen();
  const group = useUserGroup();
  const [index, setIndex] = useState(params?.type ?? 0);
  const [followed, setFollowed] = useState(params);
  if (followed !== params) {
    setFollowed(params);
    if (params?.type !== undefined) setIndex(params.type);
  }
  return (
    <View style={{ flex: 1 }}>
      <View
        style={[
          StyleSheet.absoluteFill,
          { bottom: undefined, height: insets.top + topBarHeight + TABS + 80 },
          gradient(`linear-gradient(180deg, ${isDark ? '#3A2A22' : '#FFE3CF'}, ${colours.BackGroundColor})`),
        ]}
      />
      <CommonNavigationHeader
        title={t('furnace_title')}
        titleColor={colours.MainTitleColor}
        onGoBack={() => Router.pop()}
        rightButton={
          <View style={{ flexDirection: 'row' }}>
            <HeaderButton icon={UsersRound} title={t('furnace_group')} onPress={group.open} />
            <HeaderButton
              icon={CircleHelp}
              title={t('furnace_help')}
              onPress={() => Router.push('/HelpByTypeDetails', { title: t('setting_help_document'), contentNo: 113 })}
            />
          </View>
        }
      />
      <View style={{ height: TABS }}>
        <PageTabs
          tabs={[t('furnace_square'), t('furnace_of_my'), t('furnace_of_record')].map((title) => ({ title }))}
          index={index}
          onPress={setIndex}
          height={TABS}
        />
      </View>
      <Pager index={index} onChange={setIndex} pages={pages} canSwipe={false} />
      {group.question}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, height: 44, gap: 1, alignItems: 'center', justifyContent: 'center' },
});
