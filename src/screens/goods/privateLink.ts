import { getPnCode, saveShareRecord } from '@/core/api/sharing';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { callApi } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { linkOf } from '@/trade/share/shareTexts';
import type { Goods } from './useGoods';

/** Copies the link to a private listing, which no list shows. */
export async function copyPrivateLink({ listing, code, game }: Goods): Promise<void> {
  const { PnCode } = await callApi(getPnCode, {
    CodeType: code.type,
    CodeWord: code.word,
    ShareType: listing.IsSecret ? 6 : 0,
    gameId: game,
  });
  if (!PnCode) return;
  // The clipboard check ignores one's own code.
  stored.set('UserShareCodeKey', PnCode);
  if (await copyAndTell(linkOf(stored.get('ShareUrlKey') ?? '', PnCode), t('v3d_copy_link_success')))
    await callApi(saveShareRecord, { PnCode }, { quiet: true }).catch(() => undefined);
}
