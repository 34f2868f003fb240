import { getIntegrityInfo, owesPenalty } from '@/core/api/integrity';
import { serveSignedIn } from '@service/core/dispatch';

// Nobody has applied for the trust programme yet, and so nobody has broken its rules.
serveSignedIn(getIntegrityInfo, () => ({
  IsDisable: false,
  IsCanUpLevel: true,
  LastApplyInfo: null,
  LastSuccessInfo: null,
}));
serveSignedIn(owesPenalty, () => false);
