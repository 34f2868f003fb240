import { useLayoutEffect, useRef, useState } from 'react';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { checkURLInput, isURL } from '@/core/helpers/checks';
import { emit } from '@/core/events';
import { session } from '@/core/login/session';
import { useStored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { useEntered } from '@/core/navigation/leaving';
import { frontPage, usePage } from '@/core/navigation/page';
import {
  addRecipient,
  canSkipCode,
  editRecipient,
  getRecipients,
  refreshRecipients,
  verifyTradeLink,
  type GiftRecipient,
  type NewRecipient,
} from './api';

const isLegal = (link: string) => isURL(link) && checkURLInput(link);

/** Saves a recipient (a new one without `id`), then closes the form. Also closes it when the response is lost: the list below shows the result. */
export function useSaveRecipient(closeForm: () => void) {
  return async (id: string | undefined, recipient: NewRecipient): Promise<void> => {
    const leave = () => {
      closeForm();
      emit('EditSaveSuccess');
    };
    const isSaved = async () => {
      const saved = await callApi(getRecipients, undefined, { quiet: true });
      return saved?.some(
        ({ Remark, TradeLink }) => (Remark ?? '') === recipient.Remark && TradeLink === recipient.TradeLink,
      );
    };
    const wayOut = { ifUnanswered: leave, hasArrived: isSaved };
    if (id) await callApi(editRecipient, { ID: id, ...recipient }, wayOut);
    else await callApi(addRecipient, recipient, wayOut);
    leave();
  };
}

/** The form for a recipient: remark, trade link, and the Steam user that the link belongs to. */
export function useRecipientEditor(editData: GiftRecipient | undefined) {
  const page = usePage();
  const [remark, setRemark] = useState(editData?.Remark ?? '');
  const [link, setLink] = useState(editData?.TradeLink ?? '');
  useEntered(link !== (editData?.TradeLink ?? ''));
  const [known, setKnown] = useState(editData);
  const steamID = useStored('RECEIVEGOODSSTEAMINFO')?.SteamId ?? '';

  // The link is looked up as soon as it is complete. The query key contains it, so a response never belongs to another link.
  const isKnown = !!known && link === known.TradeLink;
  const found = useApiQuery(
    verifyTradeLink,
    { IsEdit: !!editData, tradeLink: link, steamID },
    { when: !isKnown && isLegal(link) },
  );
  const verified = isKnown ? undefined : found.data;

  const shown = useRef({ remark, link });
  useLayoutEffect(() => void (shown.current = { remark, link }));
  /** Closes the form, unless the user has closed the code dialog and typed something else before the recipient was saved. */
  const closeForm = () => {
    if (shown.current.remark === remark && shown.current.link === link) page.close();
  };
  const saveRecipient = useSaveRecipient(closeForm);
  const save = useAction(async () => {
    const isRemarkOnly = link === editData?.TradeLink && remark !== editData.Remark;
    if (!isRemarkOnly && !(await callApi(canSkipCode))) {
      // Users who log in through another service may have no phone number yet.
      if (session.user && !session.user.BindMobile)
        return ToastUtil.showLink(t('gift_needs_phone'), () => frontPage().push('/BindPhone'));
      return page.push('/SendVerifyCodeView', {
        closeForm,
        Id: editData?.Id,
        remark,
        link,
        phoneNum: session.user?.BindMobile ?? '',
      });
    }
    return saveRecipient(editData?.Id, { Remark: remark, TradeLink: link, VerfyCode: '', IsSkipVerfy: true });
  });

  return {
    remark,
    setRemark,
    link,
    changeLink: (typed: string) => {
      setLink(typed);
      if (typed && !isLegal(typed)) ToastUtil.showText(t('sy_tradeurlillegal'));
    },
    player: isKnown ? known : verified?.Success ? verified.Player : null,
    isChecking: found.isLoading,
    /** Why this link can't be used. */
    refusal: verified && !verified.Success ? verified.Error || t('sy_tradeurlillegal') : '',
    failure: isKnown ? undefined : found.failure,
    /** Reloads the user from Steam. */
    refresh: async () => {
      if (!isKnown) return found.refresh();
      const [fresh] = (await callApi(refreshRecipients, { ID: [known.Id] })) ?? [];
      if (fresh) setKnown({ ...fresh, TradeLink: known.TradeLink });
    },
    save: () => void save.run(),
    isSaving: save.isBusy,
  };
}
