import { useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { ModalContainer } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { Common2F3043, CommonWhite } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';

/** How long the user has to wait before they can close the dialog, in milliseconds. Steam may take ten minutes. */
const PATIENCE = 120_000;

interface SendPriceDialogProps {
  visible: boolean;
  /** The main text. By default it says that the offer is being sent, and how long that takes. */
  text1?: string;
  text2?: string;
  /** How long the dialog can't be closed, in milliseconds. */
  patience?: number;
  /** The number of paid orders. */
  ordersCount?: number;
  /** Called when the user closes the dialog. The offer is still being sent. */
  onClose: () => void;
}

/** Covers the screen while a Steam trade offer is being sent. */
export const SendPriceDialog = ({ visible, ...others }: SendPriceDialogProps) => visible && <Progress {...others} />;

function Progress({ text1, text2, ordersCount, patience = PATIENCE, onClose }: Omit<SendPriceDialogProps, 'visible'>) {
  const t = useTexts();
  const [canClose, setCanClose] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setCanClose(true), patience);
    return () => clearTimeout(timer);
  }, [patience]);
  const first = text1 ?? t('co_send_offer_ongoing');
  const second = text2 ?? t('co_no_more_2_min');
  return (
    <ModalContainer
      label={first}
      onClose={canClose ? onClose : undefined}
      // The back key mustn't close the page below either.
      onRequestClose={() => canClose && onClose()}
      overlayBackgroundColor="transparent"
      style={{ alignItems: 'center', justifyContent: 'center' }}
      contentStyle={{
        maxWidth: '82%',
        paddingVertical: space.l,
        paddingHorizontal: space.xl,
        gap: space.s,
        alignItems: 'center',
        borderRadius: corner.m,
        backgroundColor: Common2F3043,
      }}
    >
      <ActivityIndicator color={CommonWhite} />
      {!!ordersCount && !!first && (
        <AppText size={15} colour={CommonWhite} align="center">
          {t('ob_pay_success_with_piece', { count: ordersCount })}
        </AppText>
      )}
      {!!first && (
        <AppText size={15} colour={CommonWhite} align="center">
          {first}
        </AppText>
      )}
      {!!second && (
        <AppText colour="#FF7D7D" align="center">
          {second}
        </AppText>
      )}
      {canClose && (
        <Touchable
          onPress={onClose}
          style={{ minHeight: 40, paddingHorizontal: space.l, alignItems: 'center', justifyContent: 'center' }}
        >
          <AppText colour={CommonWhite} bold>
            {t('close')}
          </AppText>
        </Touchable>
      )}
    </ModalContainer>
  );
}
