import { sameId } from '@/core/helpers/sameId';
import { useState } from 'react';
import { useGameOf } from '@/core/account/selectedGame';
import {
  BargainStatus,
  getBargain,
  getBargainMessages,
  nameBargainPrice,
  sendBargainMessage,
  type BargainingMsgTemplate,
} from '@/core/api/bargaining';
import { CounterOfferState, getMyCounterOffers } from '@/core/api/counterOffers';
import { getAssetPreviews } from '@/core/api/market';
import { Role } from '@/core/api/orders';
import { filled } from '@/core/helpers/checks';
import { compareMoney } from '@/core/helpers/money';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { getRecord } from '@/core/net/record';
import { stop } from '@/trade/actions/checks';
import { gameOf } from '@/trade/listings/item';
import type { ListingRecord } from '@/trade/listings/listing';
import { offersQuery, OfferTab } from '@/trade/offers/source';
import { bargainIdOf, sideNumber } from './bargain';
import type { ShownMessage } from './Messages';
import type { NegotiatingPriceParams } from './params';

const PAGE = 100;

/** What two people have named and said about a listing, and what this one can name and say. */
export function useBargain({ goodsInfo, bargainInfo, role = 'buyer' }: NegotiatingPriceParams) {
  const isBuyer = role === 'buyer';

  const goodsNum = goodsInfo?.GoodsNum;
  const firstId = bargainIdOf(bargainInfo);
  // A listing's conversation begins with the first message. From then on it has a number, and keeps that when the listing gets another one.
  const [id, setId] = useState(firstId);
  const bargain = useApiQuery(getBargain, firstId ? { BargainingId: firstId } : { goodsNum }, {
    keep: true,
    fresh: true,
    load: (options) =>
      id
        ? getRecord(getBargain, { BargainingId: id }, options)
        : getRecord(getBargain, { goodsNum }, options, { Status: BargainStatus.nothingNamed }),
  });
  const found = bargainIdOf(bargain.data);
  if (found && !sameId(found, id)) setId(found);
  const record = bargain.data ?? bargainInfo ?? {};

  const listed = record.GoodsInfo ?? undefined;
  // The seller may have changed the price since the listing was opened, which gives it another number.
  const now = filled({ GoodsNum: listed?.GoodsNum, SellingPrice: listed?.SellingPrice });
  // From the last to the first that counts: what a list knows, the bargain's listing, its record, the listing that was opened.
  const item = { ...filled(bargainInfo), ...filled(listed), ...filled(record), ...filled(goodsInfo), ...now };
  // A notice or a favourite may have led to an item of the other game.
  const game = useGameOf(gameOf(item));
  const assetId = String(item.AssetId ?? '');
  const previews = useApiQuery(
    getAssetPreviews,
    { SteamGameId: game, AssetIds: [assetId] },
    { when: !!assetId, quiet: true, keep: true, empty: [] },
  ).data;
  const facts = filled(previews?.[0]);
  // A counter-offer isn't a listing, though it names one.
  const source = goodsInfo?.SellingPrice === undefined ? listed : { ...goodsInfo, ...now };
  const listing = source && ({ ...source, GoodsImg: source.GoodsImg || item.Img, ...facts } as ListingRecord);

  const Type = sideNumber(role);
  const BusinessNo = (isBuyer ? item.GoodsNum : id) || undefined;
  /** The listing gets another number whenever the seller changes its price, also while this page or the form over it is open. */
  const loadNow = async () => {
    const now = isBuyer && id ? await callApi(getBargain, { BargainingId: id }) : null;
    return { number: now?.GoodsInfo?.GoodsNum || BusinessNo, price: (now ?? record).BuyerPrice };
  };

  const side = isBuyer ? Role.buyer : Role.seller;
  const offersSent = { ...offersQuery(side, game, OfferTab.waiting), PageIndex: 1, PageSize: PAGE };
  const offers = useApiQuery(getMyCounterOffers, offersSent, { quiet: true });
  const paidIn = (page: typeof offers.data) =>
    page?.PageResult?.find(
      ({ State, GoodsNo, BargainingId }) =>
        // Servers send numbers as such, and as texts.
        State === CounterOfferState.waiting && sameId(isBuyer ? GoodsNo : BargainingId, BusinessNo),
    );
  const loadPaid = async () => {
    const [page, { number, price }] = await Promise.all([callApi(getMyCounterOffers, offersSent), loadNow()]);
    const isRepriced = !sameId(number, BusinessNo);
    // Both may have agreed on another price, which the buyer has named on another phone.
    if (isRepriced || compareMoney(price, record.BuyerPrice) !== 0) {
      await bargain.refresh();
      stop(isRepriced ? 'listing_repriced' : 'due_changed');
    }
    // Taken for “none”, the whole price would be paid once more.
    if (!page) throw emptyResponse();
    editResponse(getMyCounterOffers, offersSent, () => page);
    return paidIn(page);
  };

  const list = usePagedList(
    getBargainMessages,
    { BargainingId: id || goodsNum || '' },
    {
      idOf: ({ place }: ShownMessage) => place,
      rowsOf: (page) => page?.PageResult?.map((message, at) => ({ ...message, place: `${at} ${message.CreateTime}` })),
      pageSize: PAGE,
      scope: goodsNum ?? firstId,
      when: !!bargain.data,
      quiet: true,
    },
  );
  /** Messages that the server didn't send. */
  const [lost, setLost] = useState<readonly ShownMessage[]>([]);

  const reload = async () => {
    await bargain.refresh();
    await list.refresh();
  };
  const sent = () => void reload();
  const say = useQuickAction(async ({ ID, Content }: BargainingMsgTemplate) => {
    const answer = await callApi(sendBargainMessage, { Type, MsgTemplateId: ID, BusinessNo: (await loadNow()).number });
    // Servers may leave out a `false`. Without any answer, the list says what was sent.
    if (!answer || answer.SendFlag) return sent();
    const message: ShownMessage = {
      place: `lost ${lost.length}`,
      RoleType: Type,
      Content,
      CreateTime: '',
      IsDiffTime: false,
      FailureMsg: true,
      after: list.rows.length + lost.length,
    };
    return setLost([...lost, message]);
  });

  return {
    /** What is known by now; `hasLoaded` once the server has answered. */
    record,
    hasLoaded: !!bargain.data,
    failure: bargain.failure,
    retry: bargain.refresh,
    item,
    game,
    listing,
    facts,
    /** The counter-offer that the buyer has paid already, and the seller decides on. */
    paid: paidIn(offers.data),
    /** The same from the server, for whoever is about to pay: on a slow line, `paid` doesn't know yet what was paid a moment ago. */
    loadPaid,
    hasOffers: !!offers.data,
    list,
    lost,
    reload,
    name: async (Price: string, leave: () => void) => {
      const isNamed = async () => {
        const now = await callApi(getBargain, id ? { BargainingId: id } : { goodsNum }, { quiet: true });
        return compareMoney(isBuyer ? now?.BuyerPrice : now?.SellerPrice, Price) === 0;
      };
      const wayOut = { ifUnanswered: leave, hasArrived: isNamed };
      await callApi(nameBargainPrice, { Type, Price, BusinessNo: (await loadNow()).number }, wayOut);
      sent();
    },
    say,
  };
}
