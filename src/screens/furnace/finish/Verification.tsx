import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { FurnaceProgressBar } from './FurnaceFailTipModal';

const EVERY = 5000;
const CHECKS = 5;
const SHARE = 0.18;

interface VerificationProps {
  /** Whether the platform has found the trade-up. */
  check: () => Promise<boolean>;
  onFound: () => void;
  /** It hasn't, after all checks. */
  onLate: () => void;
}

/** Waits for the platform to find the trade-up that the owner has made in the game. */
export function Verification({ check, onFound, onLate }: VerificationProps) {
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
    // It ends by itself, within half a minute.
    <Dialog maskClosable={false} onClose={() => undefined} label={t('furnace_verifying')}>
      <View style={{ padding: space.xl, gap: space.s }}>
        <AppText size="title" bold align="center">
          {t('furnace_verifying')}
        </AppText>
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
