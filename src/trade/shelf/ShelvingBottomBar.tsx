import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { AgreementRow } from '@/components/forms/AgreementRow';
import { Button } from '@/components/buttons/Button';
import { TickRow } from '@/components/forms/TickRow';
import { BottomBar } from '@/components/layout/BottomBar';
import { AppText } from '@/components/text/AppText';
import { useLanguage, useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';

/** An agreement. Those in the help centre have a `contentNo`, the others an `id`. */
interface AgreementLink {
  title: TextKey;
  contentNo?: number;
  id?: string;
}

export const saleTerms: AgreementLink = { title: 'kc_sale_service_agreement', contentNo: 111 };
export const rentalTerms: AgreementLink = { title: 'kc_rental_service_agreement', contentNo: 103 };
export const preSaleTerms: AgreementLink = { title: 'kc_ys_agreement', id: '109' };

interface ShelvingBottomBarProps {
  agreements: readonly AgreementLink[];
  isChecked: boolean;
  onToggleAgree: () => void;
  /** The total with its label. Empty while there is none. */
  total?: { label: string; amount: string };
  itemCount: number;
  /** The form has identical items that can be merged. */
  isShowMeger?: boolean;
  isDataMeger?: boolean;
  onPressMerge?: () => void;
  /** Leave it out if the button for one-click pricing is elsewhere. */
  onPressOneClick?: () => void;
  onPressAvailable: () => void;
  /** Edits the prices of existing listings. */
  isEdit?: boolean;
  /** The title of the main button, if it isn't the default one. */
  availableTitle?: string;
  isBusy?: boolean;
  /** Content above the agreements. */
  children?: ReactNode;
}

/**
 * The bar of the listing forms, with the agreements, the total and the buttons. The form itself validates the input.
 */
export function ShelvingBottomBar(props: ShelvingBottomBarProps) {
  const page = usePage();
  const { agreements, isChecked, onToggleAgree, total, itemCount, isBusy } = props;
  const colours = useColours();
  const t = useTexts();
  const isEnglish = useLanguage() === 'en';
  const { isNarrow } = useScreen();
  const needItems = (action: () => void) => () => (itemCount ? action() : ToastUtil.showText(t('shelf_nothing')));
  const onList = useRef<() => void>(undefined);
  useLayoutEffect(() => {
    onList.current = needItems(props.onPressAvailable);
  });
  /** Blurs the field first. That may still change its row, so the handler of the next render is called. */
  const list = () => {
    Keyboard.dismiss();
    setTimeout(() => onList.current?.());
  };
  // Next to the merge switch, or on a narrow screen, a long amount would be cut off.
  const isStacked = isNarrow || !!props.isShowMeger;
  const totals = (
    <>
      {!!total && (
        <AppText size="small" tone="sub" numberOfLines={1}>
          {total.label}
          {Number(total.amount) > 0 && (
            <AppText size={15} tone="price" bold style={tabularNums}>
              {`${RMB}${total.amount}`}
            </AppText>
          )}
        </AppText>
      )}
      <AppText size="small" tone="light" numberOfLines={1} style={tabularNums}>
        {`${t('sy_shangpin')} ${itemCount || ''}`}
      </AppText>
    </>
  );
  return (
    <BottomBar
      above={
        <>
          {props.children}
          <AgreementRow
            isOn={isChecked}
            onChange={onToggleAgree}
            links={agreements.map(({ title, contentNo, id }) => ({
              title: isEnglish ? `“${t(title)}”` : `《${t(title)}》`,
              onOpen: () =>
                contentNo
                  ? page.push('/HelpByTypeDetails', { title: t(title), contentNo })
                  : page.push('/AggrementWeb', { title: t(title), id: id! }),
            }))}
          />
          {isStacked && <View style={styles.totals}>{totals}</View>}
        </>
      }
    >
      <View style={{ flex: 1 }}>{!isStacked && totals}</View>
      {props.isShowMeger && (
        <TickRow label={t('kc_merge')} isOn={!!props.isDataMeger} onChange={() => props.onPressMerge?.()} />
      )}
      {props.onPressOneClick && (
        <Button
          title={t('kc_one_click_pricing')}
          isMain={false}
          height={38}
          onPress={needItems(props.onPressOneClick)}
          titleStyle={{ color: colours.ThemeColor }}
          style={[styles.button, isNarrow && styles.narrow, { backgroundColor: colours.SubBackGroundColor }]}
        />
      )}
      <Button
        commits
        title={props.isEdit ? t('os_change_price') : (props.availableTitle ?? t('kc_available'))}
        height={38}
        isBusy={isBusy}
        onPress={list}
        style={[styles.button, { minWidth: isNarrow ? 56 : 72 }, isNarrow && styles.narrow]}
      />
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  totals: { paddingTop: space.xs, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  button: { borderWidth: 0, paddingHorizontal: space.m },
  narrow: { paddingHorizontal: space.s },
});
