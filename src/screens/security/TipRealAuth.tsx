import { useState } from 'react';
import { ReadablePressable } from '@/platform/voiceover';
import { Button } from '@/components/buttons/Button';
import { useTapOutside } from '@/components/overlays/Backdrop';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';

export interface TipRealAuthParams {
  /** 1 if the settlement of the goods-treasure income needs the name; anything else for other actions. */
  type?: number | string;
}

/**
 * Explains that an action needs a verified name, and opens the verification. A tap anywhere but on the button closes
 * it.
 */
export default function TipRealAuth() {
  const { type } = useParams('/TipRealAuth') ?? {};
  const [isSettlement] = useState(Number(type) === 1);
  const t = useTexts();
  const close = () => Router.pop();
  const tapBeside = useTapOutside(close);
  return (
    <Dialog onClose={close} label={t('spb_auth_name')}>
      <ReadablePressable onPress={tapBeside} style={{ padding: space.xl, gap: space.xl }}>
        <AppText size="large" align="center" style={{ lineHeight: 24 }}>
          {t(isSettlement ? 'spb_jiesuan_no_auth_tip' : 'spb_real_name_auth_alert_title')}
        </AppText>
        <Button
          title={t(isSettlement ? 'spb_goto_real_name_auth' : 'spb_auth_name')}
          onPress={() => Router.replace('/RealNameAuth')}
        />
      </ReadablePressable>
    </Dialog>
  );
}
