import { useState, type ReactNode } from 'react';
import { Button } from '@/components/buttons/Button';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { AgreementRow } from './AgreementRow';
import { FormPage } from './FormPage';
import { SignaturePadView } from './SignaturePadView';

interface SignaturePageProps {
  /** What is signed, and why. */
  children: ReactNode;
  consent: string;
  contract: { title: string; onOpen: () => void };
  /** Says that the consent is missing. */
  agreeFirst: string;
  isBusy: boolean;
  onSign: (picture: string) => void;
}

/** A contract signed by hand: the pad, the consent and the button. */
export function SignaturePage({ children, consent, contract, agreeFirst, isBusy, onSign }: SignaturePageProps) {
  const t = useTexts();
  const [signature, setSignature] = useState<string>();
  const [hasAgreed, setAgreed] = useState(false);
  const [isDrawing, setDrawing] = useState(false);
  const save = (picture: string) => (hasAgreed ? onSign(picture) : ToastUtil.showText(agreeFirst));
  return (
    // A finger that signs must not scroll.
    <FormPage
      scrollEnabled={!isDrawing}
      keyboardDismissMode="none"
      contentContainerStyle={{ padding: space.l, gap: space.m }}
    >
      {children}
      <SignaturePadView
        currentSignature={setSignature}
        onDrawing={setDrawing}
        saveSignature={(picture) => {
          setSignature(picture);
          save(picture);
        }}
      />
      <AppText size="small" tone="light" style={{ lineHeight: 17 }}>
        {t('signature_tip')}
      </AppText>
      <AgreementRow label={consent} isOn={hasAgreed} onChange={setAgreed} links={[contract]} />
      <Button
        title={t('sy_save')}
        isDisabled={!signature}
        isBusy={isBusy}
        onPress={() => signature && save(signature)}
      />
    </FormPage>
  );
}
