import { useState, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { Tint } from '@/components/layout/Tint';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { PageTabs } from '@/components/layout/PageTabs';
import { Pager } from '@/components/layout/Pager';
import { useHeader } from '@/components/layout/useHeader';
import { PagedList } from '@/components/lists/PagedList';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { getSeller } from '@/core/api/sellers';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { GradeBadge } from '@/trade/formulas/GradeBadge';
import { ResultMode } from '@/trade/formulas/params';
import { TradeUpListSearch } from '@/trade/formulas/TradeUpListSearch';
import { getUserFormulas, getUserResults, type UserFormula, type UserRealResult } from '../api';
import { idOfFormula } from '../lists/grid';
import { FormulaRow, ResultRow } from './rows';

interface TabProps<Row> {
  text: string;
  onSearch: (text: string) => void;
  list: PagedResult<Row>;
  idOf: (row: Row) => string;
  renderRow: (row: Row) => ReactElement;
  end: TextKey;
}

function Tab<Row>({ text, onSearch, list, idOf, renderRow, end }: TabProps<Row>) {
  const t = useTexts();
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.search}>
        <TradeUpListSearch text={text} onSearch={onSearch} />
      </View>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        loading={<GoodsRowsSkeleton pictureWidth={120} pictureHeight={81} rowHeight={112} />}
        empty={t(end)}
        endTip={t(end)}
      />
    </View>
  );
}

const idOfResult = ({ Id }: UserRealResult) => Id;

const renderFormula = (item: UserFormula) => (
  <FormulaRow
    item={item}
    onPress={({ FormulaID }) => frontPage().push('/RecipeDetails', { FormulaID, canPublishPurchase: true })}
  />
);
const renderResult = (item: UserRealResult) => (
  <ResultRow
    item={item}
    onPress={({ Id }) =>
      frontPage().push('/SimulationResultsDetails', {
        type: ResultMode.real,
        formulaID: Id,
        from: 'TradeUpUserResults',
      })
    }
  />
);

function TradeUpUserFormula({ userNum }: { userNum: string }) {
  const [text, setText] = useState('');
  const list = usePagedList(
    getUserFormulas,
    { UserID: userNum, GameId: CS2, ...(text && { SPName: text }) },
    { idOf: idOfFormula, paging: (pageIndex, PageSize) => ({ pageIndex, PageSize }) },
  );
  return (
    <Tab
      text={text}
      onSearch={setText}
      list={list}
      idOf={idOfFormula}
      renderRow={renderFormula}
      end="trade_up_nomore_collect"
    />
  );
}

function TradeUpUserResults({ userNum }: { userNum: string }) {
  const [text, setText] = useState('');
  const list = usePagedList(
    getUserResults,
    { userKey: userNum, GameId: CS2, ...(text && { searchContent: text }) },
    { idOf: idOfResult },
  );
  return (
    <Tab
      text={text}
      onSearch={setText}
      list={list}
      idOf={idOfResult}
      renderRow={renderResult}
      end="trade_up_nomore_results"
    />
  );
}

/** A user's public formulas and real trade-ups. */
export default function TradeUpUserPage() {
  const page = usePage();
  const { userNum, nickName, avatar, level } = useParams('/TradeUpUserPage');
  const t = useTexts();
  const { insets } = useScreen();
  const [index, setIndex] = useState(0);
  const top = insets.top + topBarHeight;

  const shop = useQuickAction(async () => {
    const userInfo = await ToastUtil.showLoading(callApi(getSeller, { UserID: userNum }));
    page.push('/SellerStoreContainer', { userInfo });
  });
  useHeader({ right: <HeaderLink title={t('go_user_shop')} onPress={() => void shop.run()} /> });

  return (
    <View style={{ flex: 1, paddingTop: top }}>
      <Tint height={200} />
      <View style={styles.user}>
        <Avatar address={avatar} size={64} />
        <AppText size="head" bold numberOfLines={1} style={styles.shrinks}>
          {nickName}
        </AppText>
        <GradeBadge level={level} size={30} />
      </View>
      <View style={styles.tabs}>
        <PageTabs
          tabs={[{ title: t('trade_up_formula') }, { title: t('trade_up_result_show') }]}
          index={index}
          onPress={setIndex}
          height={45}
        />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        pages={[() => <TradeUpUserFormula userNum={userNum} />, () => <TradeUpUserResults userNum={userNum} />]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  user: { height: 84, paddingHorizontal: 15, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  shrinks: { flexShrink: 1 },
  tabs: { height: 45 },
  search: { height: 48, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center' },
});
