import { useState } from 'react';
import { VerifyCodeView, type CaptchaResult } from '@/components/Captcha';
import { liftLimit } from '@/core/api/login';
import { useAction } from '@/core/answers';
import { ask } from '@/core/ask';
import { useTexts } from '@/core/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router, useParams, useScreenKey } from '@/shell/router';

/** The captcha that lifts a request limit. Whoever met the limit waits until it is solved or closed. */
export default function TCaptchaView() {
  const { TCodeAppID, guid, onEnd } = useParams('/TCaptchaView');
  const key = useScreenKey();
  const t = useTexts();
  // A refused solution brings up a new captcha.
  const [round, setRound] = useState(0);

  const { run, isBusy } = useAction(async ({ ticket, randstr }: CaptchaResult) => {
    const isLifted = await ask(liftLimit, { Guid: guid, Ticket: ticket, Randstr: randstr }, { quiet: true }).catch(() => false);
    if (isLifted) {
      onEnd(true);
      Router.close(key);
      return;
    }
    ToastUtil.showText(t('hk_refresh_and_retry'));
    setRound(round + 1);
  });

  return <VerifyCodeView key={round} visible={!isBusy} tencentCodeAppID={TCodeAppID} success={(result) => void run(result)} cancel={() => Router.close(key)} />;
}
