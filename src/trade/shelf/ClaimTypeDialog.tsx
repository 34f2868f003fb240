import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { Tick } from '@/components/forms/TickRow';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { depositClaims, ordinaryClaims } from './item';

interface ClaimTypeDialogProps {
  selected: number;
  /** The lender's share of the deposit, such as "90%". */
  claimFreeWithDeposit: string;
  onSelectClaims: (type: number) => void;
  onClose: () => void;
}

/**
 * Selects how the lender is compensated if an item isn't returned. A selection doesn't close the dialog, so that users
 * can read both explanations. Mount it only while it is open.
 */
export function ClaimTypeDialog({
  selected,
  claimFreeWithDeposit: rate,
  onSelectClaims,
  onClose,
}: ClaimTypeDialogProps) {
  const colours = useColours();
  const t = useTexts();
  const types = [
    {
      type: ordinaryClaims,
      title: t('ordinary_claims'),
      tip: t('ordinary_claims_tip'),
      note: t('ordinary_claims_sub_tip'),
    },
    {
      type: depositClaims,
      title: t('deposit_claims'),
      tip: t('deposit_claims_tip', { rate }),
      note: t('deposit_claims_sub_tip', { rate }),
    },
  ];
  return (
    <Sheet title={t('deposit_claims_title')} onClose={onClose}>
      <View style={{ padding: space.l, paddingTop: space.xs, gap: space.m }}>
        {types.map(({ type, title, tip, note }) => {
          const isOn = Number(selected) === type;
          return (
            <Touchable
              key={type}
              role="radio"
              aria-checked={isOn}
              label={title}
              hitSlop={0}
              onPress={() => onSelectClaims(type)}
              style={{
                padding: space.m,
                gap: space.m,
                flexDirection: 'row',
                borderWidth: 1,
                borderRadius: corner.m,
                borderColor: isOn ? colours.ThemeColor : 'transparent',
                backgroundColor: isOn ? colours.SubBackGroundColor : colours.BackGroundColor,
              }}
            >
              <View style={{ marginTop: 2 }}>
                <Tick isOn={isOn} />
              </View>
              <View style={{ flex: 1, gap: space.xs }}>
                <AppText bold>{title}</AppText>
                <AppText size={13}>{tip}</AppText>
                <AppText size="small" tone="light">
                  {note}
                </AppText>
              </View>
            </Touchable>
          );
        })}
      </View>
    </Sheet>
  );
}
