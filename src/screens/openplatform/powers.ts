import { callApi, type FormOptions } from '@/core/net/callApi';
import { editResponse } from '@/core/net/queries';
import { getApplyState, setPowers, setRelated, type ApiPowers, type OpenApplyState, type RelatedSetting } from './api';

export const PURPOSE = 'Steam_用户中心_OpenApi购买出售开关设置';

export type Power = keyof ApiPowers;
export const powers: readonly Power[] = ['IsBuy', 'IsRent', 'IsSell'];

/** All permissions with one of them changed, since requests contain all three. */
export const withSwitched = (now: Partial<ApiPowers>, power: Power, isOn: boolean): ApiPowers => ({
  IsBuy: !!now.IsBuy,
  IsRent: !!now.IsRent,
  IsSell: !!now.IsSell,
  [power]: isOn,
});

/** Updates the cached record, so that all screens show it. */
function keep(state: OpenApplyState): OpenApplyState {
  editResponse(getApplyState, undefined, () => state);
  return state;
}

export const changePowers = async (
  wanted: ApiPowers,
  VerfyCode = '',
  options?: FormOptions,
): Promise<OpenApplyState> => {
  const sent = { ...wanted, Purpose: PURPOSE, VerfyCode, RequestSource: '1', AuthorizationCode: '' } as const;
  return keep(await callApi(setPowers, sent, options));
};

export const changeSetting = async (setting: RelatedSetting, options?: FormOptions): Promise<OpenApplyState> =>
  keep(await callApi(setRelated, setting, options));
