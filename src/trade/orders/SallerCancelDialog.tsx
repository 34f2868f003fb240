import { useState } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';

/** The reasons that a seller can choose, with the server's codes. */
const reasons = [
  ['4', 'cancel_for_steam_limit'],
  ['1', 'cancel_for_buyer'],
  ['2', 'cancel_for_saler'],
  ['3', 'cancel_with_no_goods'],
] as const satisfies readonly (readonly [string, TextKey])[];

type CancelReason = (typeof reasons)[number][0];

interface SallerCancelDialogProps {
  isBusy?: boolean;
  cancelClick: () => void;
  sureClick: (reason: CancelReason) => void;
}

/** Asks the seller why they cancel an order. A tap outside doesn't close it. Mount it only while it is open. */
export function SallerCancelDialog({ isBusy, cancelClick, sureClick }: SallerCancelDialogProps) {
  const colours = useColours();
  const t = useTexts();
  const [chosen, setChosen] = useState<CancelReason>(reasons[0][0]);
  return (
    <CommonAlert
      visible
      title={t('cancel_reason')}
      message={t('cancel_order_tip')}
      cancel={t('mine_i_think_again')}
      closeClick={cancelClick}
      maskClosable={false}
      showClose
      sure={t('sure_cancel')}
      isBusy={isBusy}
      sureClick={() => sureClick(chosen)}
      custom={
        <View role="radiogroup" style={{ gap: space.s, marginTop: space.l, marginHorizontal: space.xl }}>
          {reasons.map(([code, text]) => {
            const isChosen = code === chosen;
            return (
              <Touchable
                key={code}
                role="radio"
                aria-checked={isChosen}
                hitSlop={0}
                onPress={() => setChosen(code)}
                style={{
                  minHeight: 44,
                  paddingHorizontal: space.m,
                  paddingVertical: 6,
                  justifyContent: 'center',
                  borderWidth: 1,
                  borderRadius: corner.m,
                  borderColor: isChosen ? colours.ThemeColor : colours.separatorColor,
                  backgroundColor: isChosen ? colours.SubBackGroundColor : undefined,
                }}
              >
                <AppText size={13} align="center" tone={isChosen ? 'theme' : 'main'}>
                  {t(text)}
                </AppText>
              </Touchable>
            );
          })}
        </View>
      }
    />
  );
}
