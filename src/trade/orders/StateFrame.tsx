import type { ReactNode } from 'react';
import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { space, tabularNums } from '@/core/theme/design';

interface StateFrameProps {
  /** The Steam offer is being sent, which is shown instead of the state line. */
  isSending?: boolean;
  line: ReactNode;
  /** When the trade protection ends. Until then, Steam can reverse the trade. */
  protectedUntil?: string;
  children?: ReactNode;
}

/** The state of an order at the top of its page. */
export function StateFrame({ isSending, line, protectedUntil, children }: StateFrameProps) {
  const t = useTexts();
  return (
    <View style={{ paddingTop: space.xl, paddingBottom: space.m, paddingHorizontal: space.xl, gap: space.s }}>
      {isSending ? (
        <AppText size="large" bold align="center" style={{ lineHeight: 24 }}>
          {t('offer_under_way')}
        </AppText>
      ) : (
        line
      )}
      {!!protectedUntil && (
        <AppText size="small" tone="sub" align="center">
          {`${t('order_protection_expiration_time')}  `}
          <AppText size="small" tone="price" style={tabularNums}>
            {protectedUntil}
          </AppText>
        </AppText>
      )}
      {children}
    </View>
  );
}
