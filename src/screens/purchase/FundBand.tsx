import { View } from 'react-native';
import Wallet from 'lucide-react-native/icons/wallet';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { openRecharge } from './openRecharge';

/** The balance of the purchase fund, with a button to recharge it. */
export function FundBand({ balance }: { balance: Amount }) {
  const t = useTexts();
  return (
    <View
      style={[
        { minHeight: 48, paddingHorizontal: space.l, gap: space.s, flexDirection: 'row', alignItems: 'center' },
        gradient('linear-gradient(90deg, #4C5267, #3A3B53)'),
      ]}
    >
      <Wallet size={18} color="#FFDCB6" />
      <AppText size={13} colour="#FFFFFF" fits style={{ flexShrink: 1 }}>
        {t('ask_account_balance')}
      </AppText>
      <Price amount={balance} size={17} colour="#FFDCB6" style={{ flexGrow: 1 }} />
      <Button
        title={t('rechage')}
        height={30}
        gradientString="linear-gradient(90deg, #FFE3BA, #DEC195)"
        titleStyle={{ color: '#8A490C' }}
        onPress={() => openRecharge()}
      />
    </View>
  );
}
