import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { useGameOf } from '@/core/account/selectedGame';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { getCollectibles } from './api';
import { GoodsBoxList } from './GoodsBoxList';
import { Subgroups } from './Subgroups';

/** All cases and collections of the game, by group. */
export default function GoodsBoxController() {
  const { tradeType = 'buy', gameId } = useParams('/GoodsBoxController') ?? {};
  const colours = useColours();
  const t = useTexts();
  const page = usePage();
  const { insets } = useScreen();
  const game = useGameOf(gameId);
  const { data: groups, isLoading, failure } = useApiQuery(getCollectibles, { steamGameId: game }, { empty: [] });
  const [index, setIndex] = useState(0);
  const group = groups?.[index];
  const opened = { tradeType, gameId: game };
  return (
    <View style={{ flex: 1, paddingTop: insets.top, backgroundColor: colours.whiteBgColor }}>
      <View style={styles.top}>
        <ClickImageView icon={ArrowLeft} label={t('back')} onPress={page.close} />
        {!!groups?.length && (
          <PageTabs
            isMain
            tabs={groups.map(({ GroupName }) => ({ title: GroupName }))}
            index={index}
            onPress={setIndex}
            height={topBarHeight}
          />
        )}
      </View>
      {failure ? (
        <FailedView failure={failure} />
      ) : isLoading ? (
        <LoadingView />
      ) : !group ? (
        <CommonLoadingEmptyView />
      ) : group.Childrens?.length ? (
        <Subgroups key={index} itemData={group.Childrens} {...opened} />
      ) : (
        <GoodsBoxList key={index} itemData={group.Items} {...opened} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  top: { height: topBarHeight, paddingHorizontal: 2, flexDirection: 'row', alignItems: 'center' },
});
