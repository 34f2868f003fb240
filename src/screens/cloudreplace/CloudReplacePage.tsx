import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Cloud from 'lucide-react-native/icons/cloud';
import { Button } from '@/components/buttons/Button';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { Placeholder } from '@/components/states/placeholders';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { TipStrip } from '@/components/text/TipStrip';
import type { OwnFormula } from '@/core/api/formulas';
import { sameId } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { ReceiveSteamPickerModal } from '@/trade/accounts/ReceiveSteamPickerModal';
import { needSteamAccount } from '@/trade/actions/checks';
import { ResultMode } from '@/trade/formulas/params';
import {
  addToCloud,
  endCloudReplace,
  getCloudList,
  getCloudRoom,
  getImportable,
  removeFromCloud,
  type CloudReplaceFormula,
} from './api';
import { CloudFormlaItem } from './CloudFormlaItem';
import { MyFormulaImportModal } from './MyFormulaImportModal';

const idOf = ({ ID }: CloudReplaceFormula) => String(ID);
const options = {
  idOf,
  rowsOf: (rows: CloudReplaceFormula[] | null) => rows,
  empty: [],
  paging: () => ({}),
  pageSize: Infinity,
};

function open({ ID, IsFurnace, FurnaceId = '' }: CloudReplaceFormula) {
  if (IsFurnace) frontPage().push('/FurnaceInfnDetailView', { FurnaceID: FurnaceId });
  else
    frontPage().push('/SimulationResultsDetails', {
      type: ResultMode.cloudReplace,
      formulaID: ID,
      isShowBottom: false,
    });
}

/** `num`: how many formulas can be added, if known. */
function CloudReplaceEmptyView({ num, addFormula }: { num: number | undefined; addFormula: () => void }) {
  const t = useTexts();
  return (
    <Placeholder
      icon={Cloud}
      title={num === undefined ? t('cloud_replace_none') : t('no_formula_tip', { num })}
      button={t('add_formula')}
      onPress={addFormula}
    />
  );
}

/** The user's cloud list: formulas whose materials other users can supply. */
export function CloudReplacePage({ isInFront }: { isInFront: boolean }) {
  const page = usePage();
  const t = useTexts();
  const list = usePagedList(getCloudList, undefined as never, options);
  const importable = useApiQuery(getImportable, undefined, { quiet: true, empty: [] });
  const room = useApiQuery(getCloudRoom, undefined, { quiet: true, empty: { LeftAddFormulaCount: 0 } });
  const left = room.data && (room.data.LeftAddFormulaCount ?? 0);
  const [swiped, swipe] = useState('');
  /** Set while the sheet for choosing formulas is open. Each opening has its own object, so that a late response doesn't close the next one. */
  const [sheet, setSheet] = useState<object>();
  const openSheet = () => setSheet({});
  const [ending, setEnding] = useState<string>();

  // When the page opens with an empty list, the sheet for choosing formulas opens at once.
  const isLoaded = !list.isLoading && !list.failure;
  const isEmpty = isLoaded && !list.rows.length;
  const [isFirst, setFirst] = useState(true);
  if (isFirst && isLoaded && isInFront) {
    setFirst(false);
    if (isEmpty) openSheet();
  }

  const add = useAction(async (formulas: readonly OwnFormula[]) => {
    const close = () => setSheet((now) => (now === sheet ? undefined : now));
    const FormulaIds = formulas.map(({ FormulaID }) => FormulaID);
    const hasArrived = async () => {
      const left = await callApi(getImportable, undefined, { quiet: true });
      return !left?.some(({ FormulaID }) => FormulaIds.includes(FormulaID));
    };
    await callApi(addToCloud, { FormulaIds }, { ifUnanswered: close, hasArrived });
    close();
  });
  const { run: remove } = useAction(async (YunReplaceId: string) => {
    await ToastUtil.showLoading(callApi(removeFromCloud, { YunReplaceId }));
    list.edit(YunReplaceId, null);
  });
  const { run: askWhere } = useAction(async (id: string) => {
    await needSteamAccount(page);
    setEnding(id);
  });
  const { run: end } = useAction(async (YunReplaceId: string, ReturnMatSteamId: string) => {
    setEnding(undefined);
    await ToastUtil.showLoading(callApi(endCloudReplace, { YunReplaceId, ReturnMatSteamId }));
  });

  const openRow = (item: CloudReplaceFormula) => {
    swipe('');
    open(item);
  };
  const renderRow = (item: CloudReplaceFormula) => (
    <View>
      <SwipeRow
        actions={[
          {
            label: t('sy_delete'),
            onPress: () => {
              if (item.IsFurnace) return ToastUtil.showText(t('cloud_replace_no_removal'));
              swipe('');
              void remove(item.ID);
            },
          },
        ]}
        buttonWidth={80}
        isOpen={swiped === idOf(item)}
        onChange={(isOpen) => swipe(isOpen ? idOf(item) : '')}
        isLocked={!!item.Count}
      >
        <CloudFormlaItem
          item={item}
          answeredAt={list.answeredAt}
          onItemClick={openRow}
          clickReply={openRow}
          clickOverFurnace={({ ID }) => void askWhere(ID)}
        />
      </SwipeRow>
      <CommonSeparator />
    </View>
  );

  return (
    <View style={{ flex: 1 }}>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        header={list.rows.length ? <TipStrip>{t('cloud_replace_add_material_tip')}</TipStrip> : null}
        loading={
          <Skeleton style={styles.bones}>
            {[0, 1, 2].map((at) => (
              <Bone key={at} height={110} />
            ))}
          </Skeleton>
        }
        empty={<CloudReplaceEmptyView num={left} addFormula={openSheet} />}
      />
      {list.rows.length > 0 && (
        <View style={styles.foot}>
          <Button title={t('add_formula')} onPress={openSheet} />
        </View>
      )}
      {sheet && (
        <MyFormulaImportModal
          formulas={importable.data ?? undefined}
          limit={left}
          failure={importable.failure ?? room.failure}
          isBusy={add.isBusy}
          addFormulaList={(formulas) => void add.run(formulas)}
          onClose={() => setSheet(undefined)}
        />
      )}
      {ending !== undefined && list.rows.some(({ ID, IsShowFinish }) => sameId(ID, ending) && IsShowFinish) && (
        <ReceiveSteamPickerModal
          title={t('sys_tip')}
          message={t('cloud_replace_content_over_tip')}
          sureClick={({ SteamId }) => void end(ending, SteamId)}
          cancelClick={() => setEnding(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bones: { padding: 15, gap: space.m },
  foot: { paddingHorizontal: 15, paddingVertical: space.s },
});
