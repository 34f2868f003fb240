import { get } from '@/core/contract';

/** Whether a buyer should be warned of fraud before he pays. `TipDes` may hold markup. */
export const getFraudWarning = get<{ Amount: string | number; SteamId: string; GameId: string }, { IsTips: boolean; TipDes: string }>('Pay/GetIsNoticeFraudPrevention');
