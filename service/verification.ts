/*
 * Answers whether a user is certified from one flag on the user; the trade settings and the
 * pre-sale check get fixed replies.
 */
import { checkPreSellLimit, getCertificate, getCertified, getQueryTradeConfig } from '@/core/api/verification';
import { answer, answerUser } from './dispatch';

answerUser(getCertified, (_sent, { user }) => ({ IsCertificate: user.certified }));
answerUser(getCertificate, (_sent, { user }) => ({ IsCertificate: Number(user.certified), State: user.certified ? '审核成功' : '' }));
answer(getQueryTradeConfig, () => ({ HBFQFreeFeeTime: 10 }));
answerUser(checkPreSellLimit, () => true);
