import { getIntegrityInfo, owesPenalty } from '@/core/api/integrity';
import { serveSignedIn } from '@service/core/dispatch';

// Nobody is in the trust programme yet, so nobody owes a penalty.
serveSignedIn(getIntegrityInfo, () => ({
  IsDisable: false,
  IsCanUpLevel: true,
  LastApplyInfo: null,
  LastSuccessInfo: null,
}));
serveSignedIn(owesPenalty, () => false);
