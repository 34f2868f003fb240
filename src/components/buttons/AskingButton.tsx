import { useState } from 'react';
import { CommonAlert, type CommonAlertProps } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';
import { Button, type ButtonProps } from './Button';

interface AskingButtonProps extends ButtonProps {
  question: Pick<CommonAlertProps, 'title' | 'message' | 'messageTop' | 'textAlign' | 'sure' | 'maskClosable'>;
}

/** A button that asks before it acts. Once it has gone, with what it was for, nobody can say yes any more. */
export function AskingButton({ question, onPress, ...button }: AskingButtonProps) {
  const t = useTexts();
  const [isAsking, setAsking] = useState(false);
  const close = () => setAsking(false);
  return (
    <>
      <Button {...button} onPress={() => setAsking(true)} />
      <CommonAlert
        {...question}
        visible={isAsking}
        cancel={t('cancel')}
        closeClick={close}
        sureClick={() => {
          close();
          onPress?.();
        }}
      />
    </>
  );
}
