import { useState } from 'react';
import { confirmFaceCheck, openFaceCheck, passFaceCheck } from '@/core/account/faceVerification';
import { useGame } from '@/core/account/selectedGame';
import { getRentOrders, LeaseRole, LeaseState } from '@/core/api/rentOrders';
import type { SteamAccount } from '@/core/api/steam';
import { getQueryTradeConfig } from '@/core/api/verification';
import type { Failure } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { usePage } from '@/core/navigation/page';
import { freeInstalmentDays } from '@/trade/leases/lease';
import { isRentedOut, numberOf, type ListingRecord } from '@/trade/listings/listing';
import { getInstalmentConfig } from '@/trade/payment/api';
import { getDepositTypes, getRentFreeUser, type RentDepositTypes } from '../api';
import { isInRange, typeOf, Way, type RentSums } from './rules';

/** Users with this many finished leases aren't shown the rules for new renters. */
const EXPERIENCED = 3;
/** The error codes for a missing face check. */
const FACE_FIRST = [1200101, 1200102];
export const wantsFace = (failure: Failure | undefined): boolean => failure?.is(...FACE_FIRST) === true;

interface Chosen {
  listing: ListingRecord;
  isFree: boolean;
  receiver: SteamAccount | undefined;
  sums: RentSums;
}

/** The ways in which the user can rent a listing, and the checks and notices that come first. */
export function useRentTerms({ listing, isFree, receiver, sums }: Chosen) {
  const page = usePage();
  const typesQuery = {
    steamId: receiver?.SteamId ?? '',
    rentType: sums.rentType,
    goodsNum: numberOf(listing, 'rent'),
  };
  const types = useApiQuery(getDepositTypes, typesQuery, { quiet: true, keep: true, when: !!receiver?.SteamId });
  // The response of a refusal may also contain the ways.
  const refused = types.failure?.envelope.StatusData.ResultData as RentDepositTypes | false | null | undefined;
  const ways = types.data ?? (refused || undefined);
  const config = useApiQuery(getQueryTradeConfig, undefined, { quiet: true });
  const instalments = useApiQuery(getInstalmentConfig, undefined, { quiet: true });
  const chances = useApiQuery(getRentFreeUser, undefined, { quiet: true, fresh: true, when: isFree });
  const pastRents = useApiQuery(
    getRentOrders,
    {
      UserRole: LeaseRole.renter,
      Status: [LeaseState.returned, LeaseState.boughtOut].map(String),
      GoodsName: '',
      GameId: useGame(),
      PageIndex: 1,
      PageSize: 1,
    },
    { quiet: true },
  );

  const needsFace = wantsFace(types.failure);
  const [isFaceLater, setFaceLater] = useState(false);
  const checkFace = useQuickAction(async () => {
    await passFaceCheck(await openFaceCheck(page, { Source: 3 }));
    if (await confirmFaceCheck()) return types.refresh();
    return setFaceLater(true);
  });

  return {
    types,
    typesQuery,
    ways,
    /** The number of days for which instalments cost no fee. */
    freeDays: freeInstalmentDays(config.data?.HBFQFreeFeeTime),
    isNew: !((pastRents.data?.TotalRecord ?? 0) >= EXPERIENCED),
    hasInstalments:
      !!config.data &&
      !isRentedOut(listing) &&
      typeOf(ways, Way.instalments)?.Available === true &&
      isInRange(sums.total, instalments.data?.HBFQPayConfigs),
    chances: chances.data,
    hasFailed: !!(config.failure ?? instalments.failure ?? (!ways && !needsFace && types.failure)),
    needsFace,
    isAskedForFace: needsFace && !isFaceLater && !checkFace.isBusy,
    askForFace: () => setFaceLater(false),
    answerFace: (isNow: boolean) => (isNow ? void checkFace.run() : setFaceLater(true)),
  };
}

export type RentTerms = ReturnType<typeof useRentTerms>;
