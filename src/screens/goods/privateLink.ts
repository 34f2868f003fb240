import { getPnCode, saveShareRecord } from '@/core/api/sharing';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { unlessLeft } from '@/trade/actions/checks';
import { linkOf } from '@/trade/share/shareTexts';
import type { Goods } from './useGoods';

/** Copies the link to a private listing, which no list shows. */
export async function copyPrivateLink({ listing, code, game }: Goods): Promise<void> {
  const sent = { CodeType: code.type, CodeWord: code.word, ShareType: listing.IsSecret ? 6 : 0, gameId: game };
  // For somebody who has swiped on, the clipboard stays as it is.
  const made = unlessLeft(callApi(getPnCode, sent)).then(({ PnCode }) => {
    if (!PnCode) throw emptyResponse();
    // The clipboard check ignores one's own code.
    stored.set('UserShareCodeKey', PnCode);
    return PnCode;
  });
  const link = made.then((PnCode) => linkOf(stored.get('ShareUrlKey') ?? '', PnCode));
  if (await copyAndTell(link, t('v3d_copy_link_success')))
    await callApi(saveShareRecord, { PnCode: await made }, { quiet: true }).catch(() => undefined);
}
