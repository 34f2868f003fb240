import type { Id } from '@/core/helpers/sameId';
import type { ReactNode } from 'react';
import { useDialog } from '@/components/overlays/useDialog';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { activateProgramme, programmeOf } from '@/core/account/programme';
import { checkSubsidy } from '@/core/api/sharing';
import { showFailure, useAction } from '@/core/net/actions';
import { callApi, Failure } from '@/core/net/callApi';
import { parseNumber, type Amount } from '@/core/helpers/money';
import { session } from '@/core/login/session';
import { getPncodeParams } from '@/core/shareRecords';
import { useTexts } from '@/core/i18n/texts';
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

interface Offer<Thing> {
  thing: Thing;
  /** There is a subsidy for members; otherwise nobody knows. */
  isForMembers: boolean;
}

/**
 * Before a purchase with a share code: checks whether there is a subsidy. Resolves to whether the user continues to the
 * payment.
 */
export function useSubsidy<Thing>(pay: (thing: Thing) => Promise<unknown>): {
  payWithSubsidy: (thing: Thing, goodsNum: Id, price: Amount) => Promise<unknown>;
  dialog: ReactNode;
} {
  const t = useTexts();
  const { open: offer, show, close } = useDialog<Offer<Thing>>();

  const payWithSubsidy = async (thing: Thing, goodsNum: Id, price: Amount) => {
    const isSubsidised = await hasSubsidy(goodsNum, price).catch((error: unknown) => {
      if (error instanceof Failure && error.cancelled) throw error;
      showFailure(error);
    });
    if (isSubsidised === undefined) return show({ thing, isForMembers: false });
    const programme = programmeOf(session.user);
    if (isSubsidised && programme === 'inactive') return show({ thing, isForMembers: true });
    const remark = session.user?.SpbInfo?.Remark;
    if (isSubsidised && programme === 'disabled' && remark) ToastUtil.showText(remark);
    return pay(thing);
  };

  const answer = useAction(async (answered: Offer<Thing>, joins: boolean) => {
    if (joins) await activateProgramme();
    close();
    await pay(answered.thing);
  });

  const dialog = offer && (
    <CommonAlert
      visible
      message={t(offer.isForMembers ? 'spb_user_only' : 'subsidy_unknown')}
      cancel={t(offer.isForMembers ? 'spb_abandon_subsiby' : 'cancel')}
      sure={t(offer.isForMembers ? 'spb_open_pay' : 'buy_without_subsidy')}
      isBusy={answer.isBusy}
      cancelClick={() => (offer.isForMembers ? void answer.run(offer, false) : close())}
      sureClick={() => void answer.run(offer, offer.isForMembers)}
      closeClick={close}
    />
  );
  return { payWithSubsidy, dialog };
}
