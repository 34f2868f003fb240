import { useState, type ReactNode } from 'react';
import { useQuickAction } from '@/core/net/actions';
import { callApi, Failure } from '@/core/net/callApi';
import { getCaptchaConfig, type CodeLock } from '@/core/api/login';
import { useCountdown, type Target } from '@/core/helpers/useCountdown';
import { VerifyCodeView, type CaptchaResult } from './Captcha';

/** Fields of a request for a code. */
export interface CodeProof {
  /** The captcha's type, if there was one. */
  TCodeType?: string;
  TCodeTicket?: string;
  TCodeRandstr?: string;
}

interface SmsCode {
  /** Requests a code, after a captcha if the server wants one. */
  getCode: () => void;
  /** Seconds until another code can be requested. */
  countSecond: number;
  isBusy: boolean;
  /** The captcha. Render it anywhere in the screen. */
  captcha: ReactNode;
}

/**
 * Requests a code by text message: a captcha if the server wants one, then `send`, then the countdown until the next.
 * `send` makes the screen's own request and shows its success. `way` is the type in the server's captcha configuration.
 */
export function useSmsCode(send: (proof: CodeProof, way: string) => Promise<unknown>): SmsCode {
  const [type, setType] = useState('');
  const [appId, setAppId] = useState<string>();
  const [target, setTarget] = useState<Target>();
  const countSecond = useCountdown(target);

  const deliver = async (proof: CodeProof, way: string) => {
    try {
      await send(proof, way);
      setTarget({ inSeconds: 60, since: Date.now() });
    } catch (error) {
      // A code was sent already. The server returns the seconds left.
      if (error instanceof Failure && error.is(60005)) {
        const lock = error.envelope.StatusData.ResultData as CodeLock | null;
        setTarget({ inSeconds: lock?.ResidueTime || 0, since: Date.now() });
      }
      throw error;
    }
  };
  const withType = (known: string): CodeProof => (known ? { TCodeType: known } : {});

  const asking = useQuickAction(async () => {
    const config = await callApi(getCaptchaConfig);
    if (!config.IsNeedGraphicVerifyCode) return deliver(withType(type), config.Type);
    setType(config.Type);
    setAppId(config.TCaptchaConfigAppId);
  });
  const solved = useQuickAction(({ ticket, randstr }: CaptchaResult) =>
    deliver({ ...withType(type), TCodeTicket: ticket, TCodeRandstr: randstr }, type),
  );

  return {
    getCode: () => void asking.run(),
    countSecond,
    isBusy: asking.isBusy || solved.isBusy,
    captcha: (
      <VerifyCodeView
        visible={appId !== undefined}
        tencentCodeAppID={appId ?? ''}
        success={(result) => {
          setAppId(undefined);
          void solved.run(result);
        }}
        cancel={() => setAppId(undefined)}
      />
    ),
  };
}
