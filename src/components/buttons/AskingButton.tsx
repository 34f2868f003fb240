import { useState } from 'react';
import { CommonAlert, type CommonAlertProps } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';
import { reloadForQuestion } from '@/core/net/reload';
import { Button, type ButtonProps } from './Button';

interface AskingButtonProps extends ButtonProps {
  question: Pick<CommonAlertProps, 'title' | 'message' | 'messageTop' | 'textAlign' | 'sure' | 'maskClosable'>;
}

/**
 * A button that asks before it acts. Once it has gone, with what it was for, nobody can say yes any more. The page loads anew as it asks: who
 * says yes to what has changed since, such as a sum that falls by the minute, is asked for that instead.
 */
export function AskingButton({ question, onPress, ...button }: AskingButtonProps) {
  const t = useTexts();
  const text = `${question.title}\n${question.message}`;
  /** As it was read, with what a yes does: a list reuses its rows, so the button may be another's by then. */
  const [asked, setAsked] = useState<{ question: typeof question; text: string; act: typeof onPress }>();
  const ask = () => setAsked({ question, text, act: onPress });
  const close = () => setAsked(undefined);
  return (
    <>
      <Button
        {...button}
        onPress={() => {
          ask();
          reloadForQuestion();
        }}
      />
      <CommonAlert
        key={asked?.text}
        {...asked?.question}
        visible={!!asked}
        cancel={t('cancel')}
        closeClick={close}
        sureClick={() => {
          if (asked?.text !== text) return ask();
          close();
          asked.act?.();
        }}
      />
    </>
  );
}
