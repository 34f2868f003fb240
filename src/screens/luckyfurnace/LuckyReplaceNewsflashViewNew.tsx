import { StyleSheet, View } from 'react-native';
import MoveRight from 'lucide-react-native/icons/move-right';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPropertyTag } from '@/components/goods/GoodsPropertyTag';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import type { Page } from '@/core/contract';
import type { SKUInfo } from '@/core/api/market';
import { useTexts } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { noId } from '@/core/net/pagedQuery';
import { usePagedList } from '@/core/net/pagedList';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { gradeOfOutcome } from '@/trade/furnace/grades';
import { getLuckyNews, type ItemInNews, type LuckyNews } from './api';
import { CARD_WIDTH, useSlotWidth } from './art';
import { MaterialTile } from './LuckyCard';

/** The list has a single page, so its length is the total. */
const news = { idOf: noId, totalOf: (page: Page<LuckyNews> | null) => page?.PageResult?.length };

const medals = ['#FFCF6B', '#C9D3E3', '#D9925B'];
const PRODUCT = 97;

const openItem = (item: ItemInNews) =>
  frontPage().push('/SKUNew', { goodsInfo: { ...item, SteamGameId: CS2 } as unknown as SKUInfo, type: 'buy' });

/** A user who has won an item, with the probability of that. */
function LuckyNewsflashItemView({ item, index }: { item: LuckyNews; index: number }) {
  const t = useTexts();
  const colours = useColours();
  const width = useSlotWidth();
  const { light, dark, colour } = gradeOfOutcome(item.Rarity);
  const medal = medals[index];
  return (
    <View style={styles.place}>
      <View
        style={[
          styles.card,
          { backgroundColor: colours.ItemBackGroundColor, borderColor: medal ? `${medal}66` : 'transparent' },
          !!medal && gradient(`linear-gradient(120deg, ${medal}30, ${medal}05 60%)`),
        ]}
      >
        <View style={styles.head}>
          <Avatar address={item.LuckyUserHead} size={22} />
          <AppText size={13} numberOfLines={1} style={{ flex: 1 }}>
            {item.LuckyUserName}
          </AppText>
          {index < 10 && (
            <AppText
              size={13}
              bold
              colour={medal ? '#1E2023' : CommonWhite}
              align="center"
              accessibilityLabel={t('lucky_rank', { rank: index + 1 })}
              style={[styles.rank, tabularNums, { backgroundColor: medal ?? '#3A3E4A' }]}
            >
              {index + 1}
            </AppText>
          )}
        </View>
        <View style={styles.row}>
          <View style={{ width, gap: 7 }}>
            {(item.LuckyFurnaceItems ?? []).slice(0, 2).map((material, at) => (
              <Touchable
                key={at}
                label={material.BoxName}
                hitSlop={0}
                pressedOpacity={1}
                onPress={() => openItem(material)}
              >
                <MaterialTile slot={material} width={width} />
              </Touchable>
            ))}
          </View>
          <View style={styles.middle}>
            <MoveRight size={34} strokeWidth={1.4} color={light} />
            <AppText
              size="small"
              bold
              colour={CommonWhite}
              numberOfLines={1}
              style={[styles.rate, { backgroundColor: `${colour}99` }]}
            >
              {`${item.RealBoomRate ?? ''}%`}
            </AppText>
          </View>
          <Touchable
            label={t('lucky_see_item')}
            hitSlop={0}
            pressedOpacity={1}
            onPress={() => openItem(item)}
            style={[styles.product, gradient(`radial-gradient(circle at 50% 45%, ${light}66, ${dark} 72%)`)]}
          >
            <Picture address={item.ProductIcon} width={PRODUCT * 1.2} height={PRODUCT - 26} fit="contain" />
            {!!item.Property?.length && <GoodsPropertyTag propertyList={item.Property} simplify game={CS2} />}
          </Touchable>
        </View>
      </View>
    </View>
  );
}

const renderRow = (item: LuckyNews, index: number) => <LuckyNewsflashItemView item={item} index={index} />;

/** The latest results of all lucky furnaces. */
export function LuckyReplaceNewsflashViewNew() {
  const list = usePagedList(getLuckyNews, {}, news);
  return <PagedList list={list} idOf={noId} renderRow={renderRow} contentStyle={{ paddingTop: space.m }} />;
}

const styles = StyleSheet.create({
  place: { width: '100%', maxWidth: CARD_WIDTH, alignSelf: 'center', paddingHorizontal: 15, paddingBottom: space.m },
  card: { padding: space.m, gap: space.s, borderWidth: 1, borderRadius: corner.l, overflow: 'hidden' },
  head: { gap: space.s, flexDirection: 'row', alignItems: 'center' },
  rank: { minWidth: 24, paddingHorizontal: 4, lineHeight: 22, borderRadius: 11, overflow: 'hidden' },
  row: { gap: space.s, flexDirection: 'row', alignItems: 'center' },
  middle: { flex: 1, minWidth: 44, alignItems: 'center' },
  rate: { paddingHorizontal: 6, lineHeight: 18, borderRadius: 9, overflow: 'hidden' },
  product: {
    flex: 2,
    height: PRODUCT,
    borderRadius: corner.m,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
