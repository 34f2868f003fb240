import { post } from '@/core/contract';

/** The conversations in which the user bargains. `CurentPage` 1: those as seller come first; `LaterRedType`: 1 seller, 2 buyer, 3 both have unread messages. Spelled so. */
export const findBargainingMessages = post<
  { GameId: string; MsgType: number; PageIndex: number; PageSize: number },
  { CurentPage: number; LaterRedType: number }
>('CounterOfferApplication/BargainingMsgList');
