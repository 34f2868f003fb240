import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlays/Dialog';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { useCountdown } from '@/core/helpers/useCountdown';
import { banUser } from './api';

/** How many seconds the warning is shown before it can be confirmed. */
const SECONDS = 5;
const answers = ['fraud_guided', 'fraud_wanted'] as const;

interface AntiFraudTipDialogProps {
  /** The server's warning as plain text. */
  tip: string | undefined;
  /** The dialog is a route of its own. */
  isInScreen?: boolean;
  /** Called when the buyer continues. */
  sureClick: () => void;
  /** Called when the dialog closes, also after the buyer's account was suspended. */
  closeClick: () => void;
}

/**
 * Warns of fraud, and asks for the reason of a purchase that looks suspicious to the server. Mount it only while it is
 * open.
 */
export function AntiFraudTipDialog({ tip, isInScreen, sureClick, closeClick }: AntiFraudTipDialogProps) {
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const [target] = useState({ inSeconds: SECONDS });
  const [openedAt] = useState(() => Date.now());
  const left = useCountdown({ ...target, since: openedAt });
  const [chosen, setChosen] = useState<(typeof answers)[number]>();
  const confirm = useAction(async () => {
    if (chosen === 'fraud_wanted') return sureClick();
    await callApi(banUser, { FraudPreventionType: 1 });
    ToastUtil.showText(t('fraud_banned'));
    return closeClick();
  });
  return (
    <Dialog
      isInScreen={isInScreen}
      label={tip || t('fraud_wanted')}
      onClose={closeClick}
      style={{ width: Math.min(width - 88, 320), padding: space.xl, gap: space.m }}
      bottom={
        <Button
          title={left > 0 ? t('fraud_left', { left }) : t('sure')}
          isDisabled={left > 0 || !chosen}
          isBusy={confirm.isBusy}
          onPress={() => void confirm.run()}
        />
      }
    >
      <View style={{ alignItems: 'center', gap: space.m }}>
        <ShieldAlert size={40} strokeWidth={1.6} color={colours.PriceColor} />
        {!!tip && (
          <AppText align="center" style={{ lineHeight: 21 }}>
            {tip}
          </AppText>
        )}
      </View>
      {answers.map((answer) => {
        const isOn = answer === chosen;
        return (
          <Touchable
            key={answer}
            role="radio"
            aria-checked={isOn}
            hitSlop={0}
            onPress={() => setChosen(answer)}
            style={{
              minHeight: 44,
              paddingHorizontal: space.m,
              paddingVertical: space.s,
              alignItems: 'center',
              justifyContent: 'center',
              borderRadius: corner.m,
              borderWidth: 1,
              borderColor: isOn ? colours.ThemeColor : colours.PlateGrayColor,
              backgroundColor: isOn ? colours.BackGroundColor : 'transparent',
            }}
          >
            <AppText size={13} align="center" colour={isOn ? colours.ThemeColor : undefined}>
              {t(answer)}
            </AppText>
          </Touchable>
        );
      })}
    </Dialog>
  );
}
