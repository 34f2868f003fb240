import { getPnCode, saveShareRecord } from '@/core/api/sharing';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { linkOf } from '@/trade/share/shareTexts';
import type { Goods } from './useGoods';

/** Copies the link to a private listing, which no list shows. */
export async function copyPrivateLink({ listing, code, game }: Goods): Promise<void> {
  const made = callApi(getPnCode, {
    CodeType: code.type,
    CodeWord: code.word,
    ShareType: listing.IsSecret ? 6 : 0,
    gameId: game,
  }).then(({ PnCode }) => {
    if (!PnCode) throw emptyResponse();
    // The clipboard check ignores one's own code.
    stored.set('UserShareCodeKey', PnCode);
    return PnCode;
  });
  const link = made.then((PnCode) => linkOf(stored.get('ShareUrlKey') ?? '', PnCode));
  if (await copyAndTell(link, t('v3d_copy_link_success')))
    await callApi(saveShareRecord, { PnCode: await made }, { quiet: true }).catch(() => undefined);
}
