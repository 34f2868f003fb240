import { useEffect, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { ModalContainer } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { CommonWhite } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

/** The user can close the spinner after this many milliseconds. */
const PATIENCE = 15_000;

/** Covers the desk while a payment is under way. */
export function CashDeskLoadingModal({ onLeave }: { onLeave: () => void }) {
  const t = useTexts();
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return (
    <ModalContainer
      isInScreen
      onClose={undefined}
      animationType="none"
      overlayBackgroundColor="transparent"
      label={t('pay_confirming')}
      style={{ alignItems: 'center', justifyContent: 'center' }}
    >
      <View
        style={{
          minWidth: 88,
          minHeight: 88,
          padding: space.l,
          gap: space.m,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: corner.l,
          backgroundColor: 'rgba(42, 45, 51, 0.96)',
        }}
      >
        <ActivityIndicator size="large" color={CommonWhite} />
        {isLong && (
          <>
            <AppText size={13} colour={CommonWhite}>
              {t('waits_long')}
            </AppText>
            <Button title={t('stop_waiting')} isMain={false} height={40} onPress={onLeave} />
          </>
        )}
      </View>
    </ModalContainer>
  );
}
