import { useEffect } from 'react';
import Inbox from 'lucide-react-native/icons/inbox';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { PagedList } from '@/components/lists/PagedList';
import { Placeholder } from '@/components/states/placeholders';
import { usePurchaseFund } from '@/core/account/fund';
import { useGame } from '@/core/account/selectedGame';
import { stopPurchase } from '@/core/api/purchases';
import { useEvent } from '@/core/events';
import { accSub, type Amount } from '@/core/helpers/money';
import type { Page } from '@/core/contract';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useBackKey } from '@/core/navigation/useBackKey';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { timed, usePagedList, type Timed } from '@/core/net/pagedList';
import { ToastUtil } from '@/core/ToastUtil';
import { space } from '@/core/theme/design';
import type { GoodsFilterFields } from '@/trade/goodsFilter/selection';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import {
  getOwnRequests,
  openRequests,
  pauseRequests,
  RequestState,
  stopRequests,
  type OwnRequest,
  type OwnRequestQuery,
} from '../api';
import { openRecharge } from '../openRecharge';
import { questionOf, type ActionName } from './questionOf';
import { RequestRow, type RequestButton } from './RequestRow';
import { canEdit, canReopen, canSelect, isPaused, needsRecharge } from './rules';
import { ShortFundBand } from './ShortFundBand';
import { useRequestSelection } from './useRequestSelection';

export type ListKind = 'buying' | 'paused';

interface RequestListProps {
  kind: ListKind;
  searchText: string;
  conditions: Partial<GoodsFilterFields>;
  /** Resets the filter; `undefined` while it is off. */
  onClear: (() => void) | undefined;
  isShown: boolean;
  isEditing: boolean;
  onEndEditing: () => void;
  onPublish: () => void;
}

const idOf = ({ Id }: OwnRequest) => Id;

/** The user's requests of one state. */
export const RequestList = (props: RequestListProps) => (
  <NeedsSteamAccount type="求购">{() => <OwnRequests {...props} />}</NeedsSteamAccount>
);

function OwnRequests({
  kind,
  searchText,
  conditions,
  onClear,
  isShown,
  isEditing,
  onEndEditing,
  onPublish,
}: RequestListProps) {
  const page = usePage();
  const t = useTexts();
  const isPaused = kind === 'paused';
  const game = useGame();
  const fund = usePurchaseFund();
  const balance = fund.data?.Remaining;

  const { Color: ArrColorKey, ...others } = conditions;
  const list = usePagedList<OwnRequestQuery, Page<OwnRequest>, Timed<OwnRequest>>(
    getOwnRequests,
    {
      State: isPaused ? RequestState.paused : RequestState.buying,
      GoodName: searchText,
      GameId: game,
      ...others,
      ...(ArrColorKey && { ArrColorKey }),
    },
    { idOf, scope: game, enrich: timed },
  );

  const isActive = isShown && isEditing;
  const selected = useRequestSelection(list, {
    kind,
    isActive,
    canSelect: (request, first) => canSelect(request, first, { isPaused, balance }),
  });
  const { clear } = selected;
  useEffect(() => {
    if (!isEditing) clear();
    // Clears the selection when select mode starts.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isEditing]);
  useBackKey(onEndEditing, isActive);

  const act = useRowAction(async (ids: string[], action: ActionName, requests: readonly OwnRequest[]) => {
    if (!(await page.ask(questionOf(action, requests)))) return;
    const isSingle = ids.length === 1 && !(isEditing && !isPaused);
    await ToastUtil.showLoading(
      action === 'pause'
        ? callApi(pauseRequests, ids)
        : action === 'open'
          ? callApi(openRequests, ids)
          : isSingle
            ? callApi(stopPurchase, { Id: ids[0]! })
            : callApi(stopRequests, ids),
    );
    for (const id of ids) list.edit(id, null);
  });
  const ask = (action: ActionName, requests: readonly OwnRequest[]) =>
    void act.run(requests.map(idOf), action, requests);
  const askChosen = (action: ActionName) => selected.withChosen((requests) => ask(action, requests));
  useEvent('PurchaseBottomSelectStop', () => void (!isPaused && askChosen('stop')));
  useEvent('PurchaseBottomSelectSuspend', () => void (!isPaused && askChosen('pause')));
  useEvent('SuspendingBottomSelectStop', () => void (isPaused && askChosen('stop')));
  useEvent('SuspendingBottomSelectOpen', () => void (isPaused && askChosen('open')));
  useEvent('SuspendingBottomSelectGoCharge', () => void (isPaused && openRecharge()));
  useEvent('SuspendingBottomSelectEditCount', () => {
    if (!isPaused) return;
    selected.withChosen((requests) => page.push('/EditPurchaseCountModal', { purchaseIds: requests.map(idOf) }));
  });

  const isFiltered = !!searchText || Object.keys(conditions).length > 0;
  const renderRow = (request: Timed<OwnRequest>) => (
    <ListedRequest
      request={request}
      balance={balance}
      selection={isEditing ? selected.selection : undefined}
      canBe={canSelect(request, selected.first, { isPaused, balance })}
      onSelect={selected.tap}
      onAsk={(action) => ask(action, [request])}
    />
  );
  return (
    <PagedList
      list={list}
      idOf={idOf}
      contentStyle={{ paddingBottom: space.m }}
      loading={<GoodsRowsSkeleton rows={5} rowHeight={165} above={48} />}
      empty={
        isFiltered || isPaused ? (
          t(isFiltered ? 'no_own_request_fits' : 'no_paused_request')
        ) : (
          <Placeholder icon={Inbox} title={t('no_own_request')} button={t('ask_new')} onPress={onPublish} />
        )
      }
      onClear={onClear}
      renderRow={renderRow}
    />
  );
}

interface ListedRequestProps {
  request: Timed<OwnRequest>;
  balance: Amount;
  /** Only set in select mode. */
  selection: SelectionStore | undefined;
  canBe: boolean;
  onSelect: (request: OwnRequest) => void;
  onAsk: (action: ActionName) => void;
}

function ListedRequest({ request, balance, selection, canBe, onSelect, onAsk }: ListedRequestProps) {
  const page = usePage();
  const t = useTexts();
  const rests = isPaused(request);
  const buttons: RequestButton[] = [
    { title: t('ask_zhongzhi'), onPress: () => onAsk('stop') },
    ...(rests ? [] : [{ title: t('ask_zanting'), onPress: () => onAsk('pause') }]),
    ...(canEdit(request)
      ? [
          {
            title: t('xiugai'),
            isMain: true,
            onPress: () => page.push('/PublishAskBuyDetails', { skuInfo: request, type: '修改' }),
          },
        ]
      : []),
    ...(canReopen(request) ? [{ title: t('ask_kaiqi'), isMain: true, onPress: () => onAsk('open') }] : []),
    ...(needsRecharge(request, balance)
      ? [{ title: t('ask_go_recharge'), isMain: true, onPress: () => openRecharge(accSub(request.UnitPrice, balance)) }]
      : []),
  ];
  const row = { request, buttons, band: rests ? <ShortFundBand request={request} /> : undefined };
  return selection ? (
    <SelectableRow {...row} selection={selection} canBe={canBe} onSelect={onSelect} />
  ) : (
    <RequestRow {...row} />
  );
}

type SelectableRowProps = Pick<ListedRequestProps, 'request' | 'canBe' | 'onSelect'> &
  Omit<Parameters<typeof RequestRow>[0], 'selecting'> & { selection: SelectionStore };

function SelectableRow({ selection, canBe, onSelect, ...row }: SelectableRowProps) {
  const isOn = !!useSelectedItems(selection, row.request.Id);
  return <RequestRow {...row} selecting={{ isOn, canBe, onPress: () => onSelect(row.request) }} />;
}
