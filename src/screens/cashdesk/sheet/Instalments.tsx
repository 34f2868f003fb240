import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { SidewaysScroll } from '@/components/layout/Framed';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { inInstalments, type HBFQPeriod } from '../amounts';
import { isRentInInstalments } from '../payment/businesses';
import type { CashDeskSheet } from './useCashDesk';

/** The help article about the fees of a rent in instalments. */
const RENT_FEES = 117;

/** The numbers of instalments to choose from, with the amount and fee of each. */
export function Instalments({ sheet }: { sheet: CashDeskSheet }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { periods, period, setPeriod, price, onlyInstalments, params } = sheet;
  const feeOf = (each: HBFQPeriod) => {
    const { fee } = inInstalments(price, each);
    if (each.InterestDiscount === 0) return onlyInstalments ? '' : t('interest_free');
    const words =
      each.InterestDiscount === 10
        ? t('pay_way_money_interest')
        : t('pay_way_huabei_include_num_discount', { num: each.InterestDiscount });
    return `${words}${RMB}${fee}${t('pay_way_period')}`;
  };
  return (
    <>
      <SidewaysScroll
        style={{ flexGrow: 0 }}
        contentContainerStyle={{ gap: space.s, paddingHorizontal: space.l, paddingBottom: space.m }}
      >
        {periods.map((each) => {
          const isOn = each.FQNum === period?.FQNum;
          return (
            <Touchable
              key={each.FQNum}
              role="radio"
              aria-checked={isOn}
              hitSlop={0}
              onPress={() => setPeriod(each)}
              style={{
                minWidth: 132,
                minHeight: 56,
                padding: space.m,
                gap: 2,
                justifyContent: 'center',
                borderRadius: corner.m,
                borderWidth: 1,
                borderColor: isOn ? colours.ThemeColor : colours.borderColor,
                backgroundColor: isOn ? colours.SubBackGroundColor : 'transparent',
              }}
            >
              <AppText bold style={tabularNums} colour={isOn ? colours.ThemeColor : undefined}>
                {RMB}
                {inInstalments(price, each).each} × {each.FQNum}
                {t('pay_way_style_period')}
              </AppText>
              {!!feeOf(each) && (
                <AppText size="small" tone="light" style={tabularNums}>
                  {feeOf(each)}
                </AppText>
              )}
            </Touchable>
          );
        })}
      </SidewaysScroll>
      {isRentInInstalments(params) && (
        <View style={{ paddingHorizontal: space.l, paddingBottom: space.m }}>
          <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
            * {t('rent_fee_note', { days: String(params.maxHirePurchaseDay ?? '') })}
            <AppText
              size="small"
              tone="theme"
              accessibilityRole="link"
              onPress={() => page.push('/HelpDetailsByNum', { title: '', contentNo: RENT_FEES })}
            >
              {t('see_help')}
            </AppText>
          </AppText>
        </View>
      )}
    </>
  );
}
