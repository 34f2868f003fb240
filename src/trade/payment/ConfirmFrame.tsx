import type { ReactNode } from 'react';
import { View } from 'react-native';
import { AgreementRow } from '@/components/forms/AgreementRow';
import { FormScroll } from '@/components/forms/FormPage';
import { BottomBar } from '@/components/layout/BottomBar';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';

interface ConfirmFrameProps {
  /** Content above the scroll view. */
  header?: ReactNode;
  /** The agreement that has to be accepted. */
  agreement: { title: string; isOn: boolean; onChange: (isOn: boolean) => void; onOpen: () => void };
  totalTitle?: string;
  price: Amount;
  /** A small text below the price. */
  terms?: string;
  /** Content above the agreement. */
  notice?: ReactNode;
  buttons: ReactNode;
  /** Puts the buttons on a line of their own. */
  hasManyButtons?: boolean;
  children: ReactNode;
}

/** The frame of confirmation pages: the order, the agreement, the price and the buttons. */
export function ConfirmFrame(props: ConfirmFrameProps) {
  const { header, agreement, totalTitle, price, terms, notice, buttons, hasManyButtons = false, children } = props;
  const colours = useColours();
  const t = useTexts();
  const total = (
    <View style={hasManyButtons ? { paddingTop: space.xs } : { flex: 1 }}>
      <View style={{ gap: 6, flexDirection: 'row', alignItems: 'baseline' }}>
        <AppText size="small" tone="light">
          {totalTitle ?? t('sy_totalprice')}
        </AppText>
        <Price amount={price} size={20} />
      </View>
      {!!terms && (
        <AppText size="small" tone="light" numberOfLines={1} style={tabularNums}>
          {terms}
        </AppText>
      )}
    </View>
  );
  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader
        title={t('sy_confirmorder')}
        titleColor={colours.MainTitleColor}
        backgroundColor={colours.ItemBackGroundColor}
      />
      {header}
      <FormScroll style={{ flex: 1 }} contentContainerStyle={{ padding: space.m, gap: space.m }}>
        {children}
      </FormScroll>
      <BottomBar
        above={
          <>
            {notice}
            <AgreementRow isOn={agreement.isOn} onChange={agreement.onChange} links={[agreement]} />
            {hasManyButtons && total}
          </>
        }
      >
        {!hasManyButtons && total}
        {buttons}
      </BottomBar>
    </View>
  );
}
