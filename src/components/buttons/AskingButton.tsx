import { useEffect, useEffectEvent, useState } from 'react';
import { CommonAlert, type CommonAlertProps } from '@/components/overlays/CommonAlert';
import { withTimeout } from '@/core/helpers/withTimeout';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { latestReload, reload } from '@/core/net/reload';
import { Button, type ButtonProps } from './Button';

interface AskingButtonProps extends ButtonProps {
  question: Pick<CommonAlertProps, 'title' | 'message' | 'messageTop' | 'textAlign' | 'sure' | 'maskClosable'>;
}

/**
 * A button that asks before it acts. Once it has gone, with what it was for, nobody can say yes any more. The page loads anew as it asks: who
 * says yes to what has changed since, such as a sum that falls by the minute, is asked for that instead.
 */
export function AskingButton({ question, onPress, ...button }: AskingButtonProps) {
  const page = usePage();
  const t = useTexts();
  const text = `${question.title}\n${question.message}`;
  /** As it was read, with what a yes does: a list reuses its rows, so the button may be another's by then. */
  const [asked, setAsked] = useState<{
    question: typeof question;
    text: string;
    act: typeof onPress;
    /** The user has said yes, and waits until the page has loaded. */
    loading?: Promise<unknown>;
  }>();
  const ask = () => setAsked({ question, text, act: onPress });
  const close = () => setAsked(undefined);
  const agree = () => {
    if (asked?.text !== text) return ask();
    close();
    asked.act?.();
  };
  // On another page, nobody would see what the action opens.
  const agreeLate = useEffectEvent(() => (page.isInFront() ? agree() : ask()));
  const loading = asked?.loading;
  useEffect(() => {
    if (!loading) return undefined;
    let isOver = false;
    void withTimeout(loading).then(() => isOver || agreeLate());
    return () => void (isOver = true);
  }, [loading]);
  return (
    <>
      <Button
        {...button}
        onPress={() => {
          ask();
          reload();
        }}
      />
      <CommonAlert
        key={asked?.text}
        {...asked?.question}
        visible={!!asked}
        cancel={t('cancel')}
        closeClick={close}
        isBusy={!!loading}
        sureClick={() => asked && setAsked({ ...asked, loading: latestReload() })}
      />
    </>
  );
}
