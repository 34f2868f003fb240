import { getIntegrityInfo, owesPenalty } from '@/core/api/integrity';
import { answerUser } from './dispatch';

// Nobody has applied for the trust programme yet, and so nobody has broken its rules.
answerUser(getIntegrityInfo, () => ({ IsDisable: false, IsCanUpLevel: true, LastApplyInfo: null, LastSuccessInfo: null }));
answerUser(owesPenalty, () => false);
