import { useState, type ReactNode } from 'react';
import { useAction } from '@/core/net/queries';
import { callApi, Failure } from '@/core/net/callApi';
import { getCaptchaConfig, type CodeLock } from '@/core/api/login';
import { useCountdown, type Target } from '@/core/helpers/useCountdown';
import { VerifyCodeView, type CaptchaResult } from './Captcha';

/** What goes out with the request for a code, under the names that the servers read. */
export interface CodeProof {
  /** The captcha's type, once one was asked for. */
  TCodeType?: string;
  TCodeTicket?: string;
  TCodeRandstr?: string;
}

export interface SmsCode {
  /** Has a code sent; the captcha comes first where the server wants one. */
  getCode: () => void;
  /** Seconds until another can be sent; 0 when one can. */
  countSecond: number;
  isBusy: boolean;
  /** Belongs somewhere into the screen's drawing. */
  captcha: ReactNode;
}

/**
 * A code by text message: captcha where it is asked for, then `send`, then the wait until another can be sent.
 * `send` makes the screen's own request, and shows what it has to say about its success. `way` is the type that the server's configuration names.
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
      // A code is on its way already: the server says for how long.
      if (error instanceof Failure && error.is(60005)) {
        const lock = error.envelope.StatusData.ResultData as CodeLock | null;
        setTarget({ inSeconds: Number(lock?.ResidueTime) || 0, since: Date.now() });
      }
      throw error;
    }
  };
  const withType = (known: string): CodeProof => (known ? { TCodeType: known } : {});

  const asking = useAction(async () => {
    const config = await callApi(getCaptchaConfig);
    if (!config.IsNeedGraphicVerifyCode) return deliver(withType(type), config.Type);
    setType(config.Type);
    setAppId(config.TCaptchaConfigAppId);
  });
  const solved = useAction(({ ticket, randstr }: CaptchaResult) =>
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
