import { getFraudWarning } from '@/core/api/payments';
import { answerUser } from './dispatch';

/** Yuan. Who pays more is reminded that nobody should be talked into it. */
const LARGE = 2000;

answerUser(getFraudWarning, ({ Amount }, { language }) => {
  const text =
    language === '1'
      ? 'This is a large purchase. Never buy because somebody on the phone or in a chat tells you to: nobody from the platform does.'
      : '本次交易金额较大。请勿听信电话或聊天中的陌生人诱导购买，平台工作人员不会要求您交易。';
  return { IsTips: Number(Amount) >= LARGE, TipDes: `<p>${text}</p>` };
});
