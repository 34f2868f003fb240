import type { ReactNode } from 'react';
import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { space, tabularNums } from '@/core/theme/design';

interface StateFrameProps {
  /** The offer is on its way to Steam: that shows in place of the line. */
  isSending?: boolean;
  line: ReactNode;
  /** Until when Steam can take the trade back. */
  protectedUntil?: string;
  children?: ReactNode;
}

/** What an order is waiting for, in the middle of its page's top. */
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
