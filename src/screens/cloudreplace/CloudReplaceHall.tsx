import { StyleSheet, View } from 'react-native';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Picture } from '@/components/images/Picture';
import { SidewaysScroll } from '@/components/layout/Framed';
import { gradient } from '@/components/layout/GradientView';
import { PagedList } from '@/components/lists/PagedList';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { AppText } from '@/components/text/AppText';
import { saveNumber } from '@/core/helpers/money';
import { useLanguage, useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { noId } from '@/core/net/pagedQuery';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery, type QueryResult } from '@/core/net/queries';
import { useColours, useIsDark } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { percentage } from '@/trade/formulas/records';
import { TradeUpRecordRow } from '@/trade/formulas/TradeUpRecordRow';
import { gradeOfOutcome } from '@/trade/furnace/grades';
import {
  getHall,
  getHallPictures,
  getIncomes,
  type CloudHallPictures,
  type CloudIncomeGroup,
  type CloudIncomeRecord,
  type CloudProduct,
  type CloudReplaceHallInfo,
} from './api';

/** The aspect ratio of the banner. The products are as large as in other lists. */
const BANNER = 345 / 172;
const PRODUCT = { width: 120, height: 81 };

const rowsOf = (groups: CloudIncomeGroup[]) => groups.flatMap(({ RecordResponseModels }) => RecordResponseModels ?? []);

function Banner({ pictures }: { pictures: QueryResult<CloudHallPictures> }) {
  const { width: screen } = useScreen();
  const isDark = useIsDark();
  const language = useLanguage();
  const address = pictures.data?.[`ImageUrl${language === 'en' ? 'English' : 'Chinese'}${isDark ? 'Black' : 'White'}`];
  const width = Math.min(screen - 30, 500);
  const size = { width, height: width / BANNER };
  if (address) return <Picture address={address} {...size} fit="cover" style={styles.banner} />;
  return pictures.isLoading ? (
    <Skeleton style={styles.banner}>
      <Bone {...size} />
    </Skeleton>
  ) : null;
}

/** A product in front of the colours of its rarity. */
function ItemGoingVIew({ product }: { product: CloudProduct }) {
  const { light, dark } = gradeOfOutcome(product.Ratity);
  return (
    <CommonSKUImg
      {...PRODUCT}
      goodsPic={product.GoodsImg}
      propertyList={product.Property}
      spName={product.SPName}
      backImage={
        <View
          style={[StyleSheet.absoluteFill, gradient(`radial-gradient(circle at 50% 45%, ${light}, ${dark} 85%)`)]}
        />
      }
    />
  );
}

interface HeaderProps {
  pictures: QueryResult<CloudHallPictures>;
  hall: QueryResult<CloudReplaceHallInfo>;
  hasIncomes: boolean;
}

function CloudReplaceHallHeader({ pictures, hall: { data, isLoading }, hasIncomes }: HeaderProps) {
  const t = useTexts();
  const colours = useColours();
  const products = data?.TotalSyntheses ?? [];
  return (
    <View>
      <Banner pictures={pictures} />
      {isLoading && (
        <Skeleton style={styles.bones}>
          <Bone width={160} />
          <View style={styles.boneRow}>
            {[0, 1, 2, 3].map((at) => (
              <Bone key={at} {...PRODUCT} />
            ))}
          </View>
        </Skeleton>
      )}
      {products.length > 0 && (
        <>
          <View style={styles.title}>
            <AppText bold numberOfLines={1}>
              {t('cloud_replace_24_replace')}
            </AppText>
            <View style={[styles.split, { backgroundColor: colours.separatorColor }]} />
            <AppText size="small" tone="sub" numberOfLines={1} style={[tabularNums, { flexShrink: 1 }]}>
              {`${t('trade_up_break_even_rate')}${t('colon')}${percentage(data?.TotalCapRate)}`}
            </AppText>
          </View>
          <SidewaysScroll contentContainerStyle={styles.products}>
            {products.map((product, at) => (
              <ItemGoingVIew key={at} product={product} />
            ))}
          </SidewaysScroll>
        </>
      )}
      {hasIncomes && (
        <View style={styles.title}>
          <AppText bold>{t('cloud_replace_replaced')}</AppText>
        </View>
      )}
    </View>
  );
}

/** A cloud replace whose outcome was worth more than its materials. */
function IncomeRecordItem({ record }: { record: CloudIncomeRecord }) {
  const page = usePage();
  const t = useTexts();
  return (
    <TradeUpRecordRow
      record={record}
      cost={t('material_cost_price', { count: saveNumber(record.MatsPrice) })}
      income={t('cloud_replace_income', { count: saveNumber(record.Income) })}
      gain={record.Income}
      onPress={() => page.push('/RecipeDetails', { FormulaID: record.ReplaceId })}
    />
  );
}
const renderRow = (record: CloudIncomeRecord) => <IncomeRecordItem record={record} />;

/** The latest outcomes of all users' cloud replaces. */
export function CloudReplaceHall() {
  const t = useTexts();
  const pictures = useApiQuery(getHallPictures, undefined, { quiet: true });
  const hall = useApiQuery(getHall, { steamId: '' }, { quiet: true });
  const incomes = usePagedList(getIncomes, undefined as never, {
    // Several records can have the same formula id.
    idOf: noId,
    rowsOf,
    empty: [],
    paging: () => ({}),
    pageSize: Infinity,
  });
  return (
    <PagedList
      list={incomes}
      idOf={noId}
      renderRow={renderRow}
      header={<CloudReplaceHallHeader pictures={pictures} hall={hall} hasIncomes={incomes.rows.length > 0} />}
      loading={
        <Skeleton style={styles.bones}>
          {[0, 1, 2].map((at) => (
            <Bone key={at} height={76} />
          ))}
        </Skeleton>
      }
      empty={t('cloud_replace_no_income')}
    />
  );
}

const styles = StyleSheet.create({
  banner: { marginTop: space.s, alignSelf: 'center', borderRadius: corner.m, overflow: 'hidden' },
  title: { height: 40, paddingHorizontal: 15, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  split: { width: 1, height: 14 },
  products: { paddingHorizontal: 15, gap: 10 },
  bones: { paddingHorizontal: 15, paddingTop: 14, gap: 14 },
  boneRow: { flexDirection: 'row', gap: 10, overflow: 'hidden' },
});
