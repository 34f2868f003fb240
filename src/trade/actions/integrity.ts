import { callApi } from '@/core/net/callApi';
import { getIntegrityInfo, type IntegrityInfo } from '@/core/api/integrity';
import { Router } from '@/core/navigation/router';

/** Opens the trust programme's screen for the user's state: result, choice of level, or application. */
export function openIntegrityInfoStausPage(result: IntegrityInfo): void {
  const from = Router.getCurrentRouteName();
  const { IsDisable, IsCanUpLevel: isCanUp, LastApplyInfo: applyInfo, LastSuccessInfo } = result;
  const showResult = () => Router.navigate('/OpenHonestyResultView', { result, from });
  const chooseLevel = () => Router.navigate('/ApplySelectIntegrity', { from, isCanUp });

  if (IsDisable) showResult();
  else if (!applyInfo) chooseLevel();
  else if (applyInfo.Status === 0 && !applyInfo.IsSign)
    Router.navigate('/ApplyIntegrityPassage', { level: applyInfo.PayType, applyInfo, from, isCanUp });
  else if (applyInfo.Status === 0 || (applyInfo.Status === -100 && !applyInfo.IsLook) || LastSuccessInfo?.PayType)
    showResult();
  else chooseLevel();
}

export const queryIntegrityInfo = async (): Promise<void> =>
  openIntegrityInfoStausPage(await callApi(getIntegrityInfo));
