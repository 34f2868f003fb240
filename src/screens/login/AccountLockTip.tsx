import { useState } from 'react';
import { Dialog } from '@/components/overlays/Dialog';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { Common3959DC, CommonWhite } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';

/** The dialog for a locked account, on top of any screen. The same in both themes. */
export function AccountLockTip() {
  const [message, setMessage] = useState<string>();
  const { width } = useScreen();
  const t = useTexts();
  useEvent('LoginLockNoti', setMessage);
  if (message === undefined) return null;
  const close = () => setMessage(undefined);
  return (
    <Dialog
      onClose={close}
      style={{ width: width - 80, padding: space.xl, gap: space.xl, backgroundColor: CommonWhite }}
    >
      {!!message && (
        <AppText size={15} colour="#262626" align="center" style={{ lineHeight: 22 }}>
          {message}
        </AppText>
      )}
      <Touchable
        pressedOpacity={1}
        onPress={close}
        style={{
          height: 40,
          borderRadius: corner.s,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: Common3959DC,
        }}
      >
        <AppText colour={CommonWhite} bold>
          {t('got_it')}
        </AppText>
      </Touchable>
    </Dialog>
  );
}
