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

/** The state of a conversation about a price, and the actions of one of the two users. */
export function useBargain({ goodsInfo, bargainInfo, role = 'buyer' }: NegotiatingPriceParams) {
  const isBuyer = role === 'buyer';

  const goodsNum = goodsInfo?.GoodsNum;
  const firstId = bargainIdOf(bargainInfo);
  // Empty until the first message creates the conversation. Then it identifies the conversation, also when the listing gets a new number.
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
  // A price change by the seller has given the listing a new number.
  const now = filled({ GoodsNum: listed?.GoodsNum, SellingPrice: listed?.SellingPrice });
  // Merges all known details of the item; later ones override earlier ones.
  const item = { ...filled(bargainInfo), ...filled(listed), ...filled(record), ...filled(goodsInfo), ...now };
  // The item may belong to another game than the selected one, after opening a notice or a favourite.
  const game = useGameOf(gameOf(item));
  const assetId = String(item.AssetId ?? '');
  const previews = useApiQuery(
    getAssetPreviews,
    { SteamGameId: game, AssetIds: [assetId] },
    { when: !!assetId, quiet: true, keep: true, empty: [] },
  ).data;
  const facts = filled(previews?.[0]);
  // A counter-offer isn't a listing, so its conversation's listing is used.
  const source = goodsInfo?.SellingPrice === undefined ? listed : { ...goodsInfo, ...now };
  const listing = source && ({ ...source, GoodsImg: source.GoodsImg || item.Img, ...facts } as ListingRecord);

  const Type = sideNumber(role);
  const BusinessNo = (isBuyer ? item.GoodsNum : id) || undefined;
  /** Loads the listing's current number and the agreed price, since the seller may have changed the price while the page is open. */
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
        // `sameId`, since servers send ids as numbers or as strings.
        State === CounterOfferState.waiting && sameId(isBuyer ? GoodsNo : BargainingId, BusinessNo),
    );
  const loadPaid = async () => {
    const [page, { number, price }] = await Promise.all([callApi(getMyCounterOffers, offersSent), loadNow()]);
    const isRepriced = !sameId(number, BusinessNo);
    // The agreed price may have changed on another phone.
    if (isRepriced || compareMoney(price, record.BuyerPrice) !== 0) {
      await bargain.refresh();
      stop(isRepriced ? 'listing_repriced' : 'due_changed');
    }
    // Treating an empty response as "nothing paid" would charge the full price again.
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
  /** Messages that the server has rejected. */
  const [lost, setLost] = useState<readonly ShownMessage[]>([]);

  const reload = async () => {
    await bargain.refresh();
    await list.refresh();
  };
  const say = useQuickAction(async ({ ID, Content }: BargainingMsgTemplate) => {
    const answer = await callApi(sendBargainMessage, { Type, MsgTemplateId: ID, BusinessNo: (await loadNow()).number });
    // Only `false` or a missing `SendFlag` means that the message wasn't sent. After an empty response, the list shows whether it was.
    if (!answer || answer.SendFlag) return;
    const message: ShownMessage = {
      place: `lost ${lost.length}`,
      RoleType: Type,
      Content,
      CreateTime: '',
      IsDiffTime: false,
      FailureMsg: true,
      after: list.rows.length + lost.length,
    };
    setLost([...lost, message]);
  });

  return {
    /** The conversation as far as it is known. `hasLoaded` is set after the server's response. */
    record,
    hasLoaded: !!bargain.data,
    failure: bargain.failure,
    retry: bargain.refresh,
    item,
    game,
    listing,
    facts,
    /** The buyer's paid counter-offer, which the seller hasn't decided on. */
    paid: paidIn(offers.data),
    /** Loads `paid` again. Use it before a payment, since `paid` may not include one that was made a moment ago. */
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
    },
    say,
  };
}
