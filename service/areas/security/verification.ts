import { checkPreSellLimit, getCertificate, getCertified, getQueryTradeConfig } from '@/core/api/verification';
import { serve, serveSignedIn } from '@service/core/dispatch';

serveSignedIn(getCertified, (_sent, { user }) => ({ IsCertificate: user.certified }));
serveSignedIn(getCertificate, (_sent, { user }) => ({
  IsCertificate: Number(user.certified),
  State: user.certified ? '审核成功' : '',
}));
serve(getQueryTradeConfig, () => ({ HBFQFreeFeeTime: 10 }));
serveSignedIn(checkPreSellLimit, () => true);
