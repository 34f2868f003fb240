import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/Button';
import { Dialog } from '@/components/Layer';
import { Words } from '@/components/Words';
import { ask } from '@/core/ask';
import { useAction } from '@/core/answers';
import { space } from '@/core/design';
import { stored } from '@/core/store';
import { useTexts } from '@/core/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { saveShareRecord } from '@/core/api/sharing';
import { copyText } from '@/platform/clipboard';
import { bareCode, messageOf, type ShareKind } from './shareTexts';

interface SharePNCodeModalProps {
  visible: boolean;
  shareType: ShareKind;
  /** The shop's or the team's name; a furnace's text stands behind the code. */
  title?: string;
  /** The code, alone or with what the share sheet has written behind it. */
  pnCode: string;
  tapClose: () => void;
  /** The text was copied. */
  tapShare: () => void;
}

const brand = '【TAVRolin】';

/** Tells the servers which code has been passed on. A code without facts behind it is not recorded. */
export function recordShare(codeText: string): void {
  const code = bareCode(codeText);
  if (codeText.length > code.length) ask(saveShareRecord, { PnCode: code }, { quiet: true }).catch(() => undefined);
}

/** Turns a share code into a sentence that can be pasted into any chat. */
export function SharePNCodeModal({ visible, ...others }: SharePNCodeModalProps) {
  return visible && <CodeDialog {...others} />;
}

function CodeDialog({ shareType, title = '', pnCode, tapClose, tapShare }: Omit<SharePNCodeModalProps, 'visible'>) {
  const t = useTexts();
  // What was read is what is copied, whatever changes meanwhile.
  const [message] = useState(() => messageOf(shareType, { title, pnCode, shareAddress: stored.get('ShareUrlKey') ?? '' }, t));
  const copy = useAction(async () => {
    if (!(await copyText(brand + message))) {
      ToastUtil.showText(t('copy_failed'));
      return;
    }
    recordShare(pnCode);
    ToastUtil.showText(t('v3d_copy_message_success'));
    tapShare();
  });
  return (
    <Dialog label={t('sy_copypncode')} style={{ padding: space.xl, gap: space.xl }}>
      <Words selectable align="center" style={{ lineHeight: 22 }}>
        <Words bold>{brand}</Words>
        {message}
      </Words>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Button title={t('cancel')} isMain={false} height={40} onPress={tapClose} style={{ flex: 1 }} />
        <Button title={t('sy_copypncodeandshare')} isBusy={copy.isBusy} height={40} onPress={() => void copy.run()} style={{ flex: 1 }} />
      </View>
    </Dialog>
  );
}
