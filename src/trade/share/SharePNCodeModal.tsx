import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { space } from '@/core/theme/design';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { saveShareRecord } from '@/core/api/sharing';
import { bareCode, messageOf, type ShareKind } from './shareTexts';

interface SharePNCodeModalProps {
  visible: boolean;
  shareType: ShareKind;
  /** The name of the shop or team or, for a furnace, the text after the code. */
  title?: string;
  /** The code alone, or with the text from the share sheet. */
  pnCode: string;
  tapClose: () => void;
  /** Called after the text was copied. */
  tapShare: () => void;
}

const brand = '【TAVRolin】';

/** Reports to the server that a code was shared. Codes without a text aren't reported. */
export function recordShare(codeText: string): void {
  const code = bareCode(codeText);
  if (codeText.length > code.length) callApi(saveShareRecord, { PnCode: code }, { quiet: true }).catch(() => undefined);
}

/** Shows a share code as a message that can be copied into a chat. */
export function SharePNCodeModal({ visible, ...others }: SharePNCodeModalProps) {
  return visible && <CodeDialog {...others} />;
}

function CodeDialog({ shareType, title = '', pnCode, tapClose, tapShare }: Omit<SharePNCodeModalProps, 'visible'>) {
  const t = useTexts();
  // Kept in state, so that exactly the displayed text is copied.
  const [message] = useState(() =>
    messageOf(shareType, { title, pnCode, shareAddress: stored.get('ShareUrlKey') ?? '' }, t),
  );
  const copy = useAction(async () => {
    if (!(await copyAndTell(brand + message, t('v3d_copy_message_success')))) return;
    recordShare(pnCode);
    tapShare();
  });
  return (
    <Dialog
      label={t('sy_copypncode')}
      onClose={tapClose}
      maskClosable={false}
      style={{ padding: space.xl, gap: space.xl }}
    >
      <AppText selectable align="center" style={{ lineHeight: 22 }}>
        <AppText bold>{brand}</AppText>
        {message}
      </AppText>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Button title={t('cancel')} isMain={false} onPress={tapClose} style={{ flex: 1 }} />
        <Button
          title={t('sy_copypncodeandshare')}
          isBusy={copy.isBusy}
          onPress={() => void copy.run()}
          style={{ flex: 1 }}
        />
      </View>
    </Dialog>
  );
}
