import { useState } from 'react';
import { CommonAlert, type CommonAlertProps } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';
import { reloadForQuestion } from '@/core/net/reload';
import { Button, type ButtonProps } from './Button';

interface AskingButtonProps extends ButtonProps {
  question: Pick<CommonAlertProps, 'title' | 'message' | 'messageTop' | 'textAlign' | 'sure' | 'maskClosable'>;
}

/**
 * A button that asks before it acts. Once it has gone, with what it was for, nobody can say yes any more. Nor once it would ask
 * something else, since the page has loaded again: another sum, say, or another day. So the page loads anew as it asks.
 */
export function AskingButton({ question, onPress, ...button }: AskingButtonProps) {
  const t = useTexts();
  const text = `${question.title}\n${question.message}`;
  /** With what a yes does: that of the tap. A list reuses its rows, so the button may be another's by then. */
  const [asked, setAsked] = useState<{ text: string; act: typeof onPress }>();
  if (asked && asked.text !== text) setAsked(undefined);
  const close = () => setAsked(undefined);
  return (
    <>
      <Button
        {...button}
        onPress={() => {
          setAsked({ text, act: onPress });
          reloadForQuestion();
        }}
      />
      <CommonAlert
        {...question}
        visible={asked?.text === text}
        cancel={t('cancel')}
        closeClick={close}
        sureClick={() => {
          close();
          asked?.act?.();
        }}
      />
    </>
  );
}
