import type { Id } from '@/core/helpers/sameId';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { activateProgramme, programmeOf } from '@/core/account/programme';
import { checkSubsidy } from '@/core/api/sharing';
import { showFailure } from '@/core/net/actions';
import { callApi, Failure } from '@/core/net/callApi';
import { parseNumber, type Amount } from '@/core/helpers/money';
import { session } from '@/core/login/session';
import { getPncodeParams } from '@/core/shareRecords';
import { t } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';

/** Whether there is a subsidy for the share code with which the listing was opened. */
async function hasSubsidy(goodsNum: Id, price: Amount): Promise<boolean> {
  const PnCode = getPncodeParams(goodsNum);
  if (!PnCode) return false;
  const subsidies = await callApi(checkSubsidy, {
    Items: [{ GoodsNum: goodsNum, PnCode, GoodsPrice: parseNumber(price) }],
  });
  return Number(subsidies?.Items?.[0]?.Amount ?? 0) > 0;
}

/** Only members of the programme get the subsidy. Other users can join first, or continue without it. */
async function askToJoin(page: OpenPage): Promise<boolean> {
  let joins = false;
  const goesOn = await page.ask((answer) => (
    <CommonAlert
      visible
      message={t('spb_user_only')}
      cancel={t('spb_abandon_subsiby')}
      cancelClick={() => answer(true)}
      sure={t('spb_open_pay')}
      sureClick={() => {
        joins = true;
        answer(true);
      }}
      closeClick={() => answer(false)}
    />
  ));
  if (joins) await activateProgramme();
  return goesOn;
}

/**
 * Before a purchase with a share code: checks whether there is a subsidy. Resolves to whether the user continues to the
 * payment.
 */
export async function settleSubsidy(page: OpenPage, goodsNum: Id, price: Amount): Promise<boolean> {
  const isSubsidised = await hasSubsidy(goodsNum, price).catch((error: unknown) => {
    if (error instanceof Failure && error.cancelled) throw error;
    showFailure(error);
  });
  if (isSubsidised === undefined) return page.ask({ message: t('subsidy_unknown'), sure: t('buy_without_subsidy') });
  if (!isSubsidised) return true;
  const programme = programmeOf(session.user);
  if (programme === 'inactive') return askToJoin(page);
  const remark = session.user?.SpbInfo?.Remark;
  if (programme === 'disabled' && remark) ToastUtil.showText(remark);
  return true;
}
