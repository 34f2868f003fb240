import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { useHeader } from '@/components/layout/useHeader';
import { CommonLoadingEmptyView, FailedView, RowsLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useGameOf } from '@/core/account/selectedGame';
import { getRelationship, type RelatedGoods } from '@/core/api/itemTypes';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { gameOf } from '@/trade/listings/item';
import { getSpecialItems } from './api';
import { BoxCard } from './BoxCard';
import { ContentSection, gold, SectionHeader, SpecialItems } from './ContentSection';
import { requestOf, sectionsOf } from './contents';

/** Loads the contents of a case or collection. For an item, loads those of the case that contains it, or a list of cases if there are several. */
function useContents(steamGameId: string, hashName: string, isOn: boolean) {
  const own = useApiQuery(getRelationship, { steamGameId, hashName }, { when: isOn });
  const [box, ...others] = (own.data?.Relation !== 1 && own.data?.RelationshipGoods) || [];
  const only = box && !others.length ? box.HashName : '';
  const itsBox = useApiQuery(getRelationship, { steamGameId, hashName: only }, { when: !!only });
  return only ? { ...itsBox, isBox: true } : { ...own, isBox: own.data?.Relation === 1 };
}

/** The contents of a case or collection by rarity, or the cases that contain an item. */
export default function GoodsBoxDetail() {
  const page = usePage();
  const {
    title = '',
    hashName = '',
    tradeType = 'buy',
    isSpecal = false,
    skuInfo,
    gameId,
  } = useParams('/GoodsBoxDetail');
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  useHeader({ title });
  const game = useGameOf(gameId || gameOf(skuInfo));
  const contents = useContents(game, hashName, !isSpecal);
  const special = useApiQuery(getSpecialItems, { steamGameId: game, hashName }, { when: isSpecal });
  const { isLoading, failure } = isSpecal ? special : contents;

  if (failure || isLoading)
    return (
      <View style={{ flex: 1, backgroundColor: colours.whiteBgColor }}>
        {failure ? <FailedView failure={failure} /> : <RowsLoading />}
      </View>
    );
  const openItem = (item: RelatedGoods) =>
    page.push('/SKUNew', { goodsInfo: { ...item, GoodsImg: item.Icon }, type: tradeType });
  const box = isSpecal ? undefined : (contents.data?.CurrentGoods ?? undefined);
  const goods = isSpecal ? special.data?.UnusualGoods : contents.data?.RelationshipGoods;
  const holds = isSpecal || contents.isBox;
  const sections = holds ? sectionsOf(goods) : [];
  const request = (name: string) => {
    const { listData, quality } = requestOf(sections, name);
    if (isSpecal || quality < 0) return undefined;
    return () =>
      page.push('/PublishWeaponCasePurchase', {
        caseInfo: box,
        listData,
        quality,
        qualityName: name,
        category: 0,
        exterior: 0,
      });
  };
  const caption = (text: string) => (
    <AppText size="small" tone="light" style={styles.caption}>
      {text}
    </AppText>
  );

  return (
    <ScrollView
      style={{ backgroundColor: colours.whiteBgColor }}
      contentContainerStyle={[styles.content, { paddingBottom: 40 + insets.bottom }]}
    >
      {holds && box && (
        <>
          {caption(t('sy_belongsgamebox'))}
          <BoxCard box={box} canBuyMany onPress={() => openItem(box)} />
        </>
      )}
      {holds && !!sections.length && caption(t(isSpecal ? 'sy_boxcontainsthings' : 'sy_boxcontainsoneofthings'))}
      {sections.map((section) => (
        <ContentSection key={section.name} section={section} onItem={openItem} onRequest={request(section.name)} />
      ))}
      {!isSpecal && box && contents.data?.HasUnusual && (
        <>
          <SectionHeader name={t('special_items')} color={gold} />
          <SpecialItems
            onPress={() =>
              page.push('/GoodsBoxDetail', {
                isSpecal: true,
                title: box.GoodsName,
                hashName: box.HashName,
                tradeType,
                gameId: game,
              })
            }
          />
        </>
      )}
      {!holds && !!goods?.length && caption(t('sy_belongsgamebox'))}
      {!holds && goods?.map((each) => <BoxCard key={each.HashName} box={each} onPress={() => openItem(each)} />)}
      {!goods?.length && <CommonLoadingEmptyView />}
      {!isSpecal && (
        <Button
          title={t('sy_allofcollections')}
          height={40}
          onPress={() => page.push('/GoodsBoxController', { tradeType, gameId: game })}
          style={styles.all}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: space.l },
  caption: { marginTop: space.m },
  all: { marginTop: 50, alignSelf: 'center', minWidth: 128 },
});
