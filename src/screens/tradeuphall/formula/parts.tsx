import { StyleSheet, View } from 'react-native';
import Flame from 'lucide-react-native/icons/flame';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { useCardWidth } from '@/components/goods/GoodsCard';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import type { TradeUpFormula } from '@/core/api/formulas';
import { accMul, moneyAsGiven } from '@/core/helpers/money';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { GradeBadge } from '@/trade/formulas/GradeBadge';
import type { FormulaChangeRecord, FormulaRealResult } from '../api';

/** The sections of a formula's page. */

export const Heat = ({ count }: { count: number | undefined }) => {
  const colours = useColours();
  const t = useTexts();
  return (
    <View accessible accessibilityLabel={t('trade_up_hot_count', { count: count ?? 0 })} style={styles.heat}>
      <Flame size={13} color={colours.PriceColor} fill={colours.PriceColor} />
      <AppText size="small" tone="price" style={tabularNums}>
        {count ?? 0}
      </AppText>
    </View>
  );
};

/** The formula's name and its author. */
export function RecipeHeader({ formula }: { formula: TradeUpFormula }) {
  const page = usePage();
  const colours = useColours();
  const { UserID, UserProfile, UserNickName, Level } = formula;
  return (
    <View style={[styles.header, { backgroundColor: colours.ItemBackGroundColor }]}>
      <AppText size="title" bold>
        {formula.FormulaDescribe}
      </AppText>
      <View style={styles.line}>
        <Touchable
          disabled={!UserID}
          onPress={() =>
            page.push('/TradeUpUserPage', {
              userNum: UserID!,
              avatar: UserProfile,
              nickName: UserNickName,
              level: Level,
            })
          }
          style={styles.author}
        >
          <Avatar address={UserProfile} size={30} />
          <AppText numberOfLines={1} style={styles.shrinks}>
            {UserNickName}
          </AppText>
        </Touchable>
        <GradeBadge level={Level} />
      </View>
      <View style={styles.between}>
        <AppText size="small" tone="light">
          {formula.PublishTime}
        </AppText>
        <Heat count={formula.Hot} />
      </View>
    </View>
  );
}

/** The real results that other users have got with the formula. */
export function RealResults({ results }: { results: readonly FormulaRealResult[] }) {
  const t = useTexts();
  const width = useCardWidth();
  return (
    <View style={styles.results}>
      {results.map((result, at) => (
        <View key={at} style={{ width, gap: space.xs }}>
          <View style={styles.line}>
            <Avatar address={result.Icon} size={30} />
            <View style={styles.grows}>
              <AppText size="small" numberOfLines={1}>
                {result.UserName}
              </AppText>
              <AppText size="tiny" tone="light" numberOfLines={1}>
                {result.ReplaceTiem}
              </AppText>
            </View>
          </View>
          <CommonSKUImg
            width={width}
            goodsPic={result.RealImg}
            propertyList={result.Property}
            probability={result.RealProbability > 0 ? accMul(result.RealProbability, 100) : undefined}
          />
          <AppText size="small" tone="sub" numberOfLines={1} style={tabularNums}>
            {t('trade_up_real_value')}
            <AppText size="small" tone="price">
              {moneyAsGiven(result.RealValue)}
            </AppText>
          </AppText>
        </View>
      ))}
      <AppText size="small" tone="light" align="center" style={styles.foot}>
        {t(results.length ? 'trade_up_no_more_real' : 'sy_no_content')}
      </AppText>
    </View>
  );
}

/** A timeline of the formula's changes. */
export function ChangeRecords({ records }: { records: readonly FormulaChangeRecord[] }) {
  const colours = useColours();
  const t = useTexts();
  const connector = (isShown: boolean) => (
    <View style={[styles.connector, isShown && { backgroundColor: colours.separatorColor }]} />
  );
  if (!records.length)
    return (
      <AppText size="small" tone="light" align="center" style={styles.foot}>
        {t('trade_up_no_changes')}
      </AppText>
    );
  return records.map((record, at) => (
    <View key={at} style={styles.change}>
      <View style={styles.track}>
        {connector(at > 0)}
        <View style={[styles.dot, { backgroundColor: colours.ThemeColor }]} />
        {connector(at < records.length - 1)}
      </View>
      <View style={styles.told}>
        <View style={styles.line}>
          <Avatar address={record.UserProfile} size={16} />
          <AppText size="small" numberOfLines={1} style={styles.shrinks}>
            {record.UserNickName}
          </AppText>
        </View>
        <AppText size="small" tone="light" numberOfLines={2}>
          {record.EditRecord}
        </AppText>
      </View>
    </View>
  ));
}

const styles = StyleSheet.create({
  heat: { gap: 2, flexDirection: 'row', alignItems: 'center' },
  header: { padding: 15, gap: 10 },
  line: { gap: space.s, flexDirection: 'row', alignItems: 'center' },
  between: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  author: { flexShrink: 1, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  shrinks: { flexShrink: 1 },
  grows: { flex: 1 },
  results: { paddingHorizontal: 15, paddingTop: space.s, gap: 15, flexDirection: 'row', flexWrap: 'wrap' },
  foot: { width: '100%', paddingVertical: space.l },
  change: { minHeight: 61, paddingHorizontal: 15, gap: space.m, flexDirection: 'row' },
  track: { width: 8, alignItems: 'center' },
  connector: { flex: 1, width: 1 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  told: { flex: 1, gap: space.xs, justifyContent: 'center' },
});
