import { getPnCode, saveShareRecord } from '@/core/api/sharing';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { callApi, emptyResponse, shownFailure } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { keepOwnCode } from '@/trade/links/readCommand';
import { linkOf } from '@/trade/share/shareTexts';
import type { Goods } from './useGoods';

/** The listing of the latest request. Earlier responses don't replace its link on the clipboard. */
let latest: Goods | undefined;

/** Copies the link to a private listing, which can't be found in any list. */
export async function copyPrivateLink(goods: Goods): Promise<void> {
  latest = goods;
  const { listing, code, game } = goods;
  const sent = { CodeType: code.type, CodeWord: code.word, ShareType: listing.IsSecret ? 6 : 0, gameId: game };
  const made = callApi(getPnCode, sent).then(({ PnCode }) => {
    if (latest !== goods) throw shownFailure();
    if (!PnCode) throw emptyResponse();
    keepOwnCode(PnCode);
    return PnCode;
  });
  const link = made.then((PnCode) => linkOf(stored.get('ShareUrlKey') ?? '', PnCode));
  if (await copyAndTell(link, t('v3d_copy_link_success')))
    await callApi(saveShareRecord, { PnCode: await made }, { quiet: true }).catch(() => undefined);
}
