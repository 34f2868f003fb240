import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { Dialog } from '@/components/overlays/Dialog';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { FurnaceProgressBar } from './FurnaceFailTipModal';

const EVERY = 5000;
const CHECKS = 5;
const SHARE = 0.18;

interface VerificationProps {
  /** Loads the furnace, and returns whether the platform has found the trade-up. */
  check: () => Promise<boolean>;
  onFound: () => void;
  /** Called when the last check hasn't found it either. */
  onLate: () => void;
  /** Called when the user stops waiting. The furnace's page goes on polling. */
  onClose: () => void;
}

/** Waits until the platform has found the trade-up that the owner has made in the game. */
export function Verification({ check, onFound, onLate, onClose }: VerificationProps) {
  const t = useTexts();
  const colours = useColours();
  const [checks, setChecks] = useState(0);
  const next = useEffectEvent(async () => {
    if (checks === CHECKS) return onLate();
    setChecks(checks + 1);
    if (await check().catch(() => false)) onFound();
  });
  useEffect(() => {
    const timer = setInterval(() => void next(), EVERY);
    return () => clearInterval(timer);
  }, []);
  return (
    <Dialog
      maskClosable={false}
      onClose={onClose}
      label={t('furnace_verifying')}
      header={<SheetHeader title={t('furnace_verifying')} onClose={onClose} />}
    >
      <View style={{ paddingHorizontal: space.xl, paddingBottom: space.xl, gap: space.s }}>
        <FurnaceProgressBar
          progress={SHARE * checks}
          height={8}
          barColor={colours.TagBackGroundColor}
          fillColor={colours.ThemeColor}
        />
        <AppText size="small" tone="light" align="center">
          {t('furnace_verifying_tip')}
        </AppText>
      </View>
    </Dialog>
  );
}
