import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Tick } from '@/components/forms/TickRow';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { BottomBar } from '@/components/layout/BottomBar';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { Sheet } from '@/components/overlays/Dialog';
import { CommonLoadingEmptyView, FailedView, RowsLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import type { OwnFormula } from '@/core/api/formulas';
import { accMul, money } from '@/core/helpers/money';
import { hasId } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import type { Failure } from '@/core/net/callApi';
import { useIsDark } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { shortPercentage } from '@/trade/formulas/records';
import { badgeOf, toggle, toggleAll } from './rules';

interface MyFormulaItemProps {
  formula: OwnFormula;
  isSelected: boolean;
  onPress: () => void;
}

function MyFormulaItem({ formula, isSelected, onPress }: MyFormulaItemProps) {
  const t = useTexts();
  const isDark = useIsDark();
  const { isNarrow } = useScreen();
  const badge = badgeOf(formula);
  const [colour, background] = (isDark ? badge?.dark : badge?.light) ?? [];
  const width = isNarrow ? 100 : 120;
  return (
    <Touchable
      role="checkbox"
      aria-checked={isSelected}
      label={[formula.FormulaDescription, badge && t(badge.text)].filter(Boolean).join(', ')}
      hitSlop={0}
      onPress={onPress}
      style={styles.row}
    >
      <CommonSKUImg
        width={width}
        height={(width * 81) / 120}
        propertyList={formula.Property}
        goodsPic={formula.Icon}
        spName={formula.SPName}
        probability={accMul(formula.SynthesisRate, 100)}
      />
      <View style={styles.column}>
        <View style={styles.line}>
          <AppText bold numberOfLines={2} style={styles.grows}>
            {formula.FormulaDescription}
          </AppText>
          {badge && (
            <AppText
              size="small"
              colour={colour}
              align="center"
              numberOfLines={1}
              style={[styles.badge, { backgroundColor: background }]}
            >
              {t(badge.text)}
            </AppText>
          )}
        </View>
        <View style={{ gap: 2 }}>
          <AppText size="small" tone="sub" numberOfLines={1} style={tabularNums}>
            {`${t('trade_up_estimated_cost')}${t('colon')}${money(formula.EstimatedCost)}`}
          </AppText>
          <View style={styles.line}>
            <AppText size="small" tone="sub" numberOfLines={1} style={[tabularNums, styles.grows]}>
              {`${t('trade_up_break_even_rate')}${t('colon')}${shortPercentage(formula.CapitalPreservationRate)}`}
            </AppText>
            <Tick isOn={isSelected} size={18} />
          </View>
        </View>
      </View>
    </Touchable>
  );
}

interface MyFormulaImportModalProps {
  /** The formulas that can be added; undefined while they load. */
  formulas: readonly OwnFormula[] | undefined;
  /** How many formulas can be selected. */
  limit: number | undefined;
  failure: Failure | undefined;
  isBusy: boolean;
  addFormulaList: (formulas: readonly OwnFormula[]) => void;
  onClose: () => void;
}

/** Selects formulas to add to the cloud list. Render it only while it is open, so that each opening starts without a selection. */
export function MyFormulaImportModal({
  formulas,
  limit,
  failure,
  isBusy,
  addFormulaList,
  onClose,
}: MyFormulaImportModalProps) {
  const t = useTexts();
  const { height } = useScreen();
  const [taps, select] = useState<readonly string[]>([]);
  // Drops selected formulas that are no longer in the list, since the user couldn't deselect them.
  const selected = taps.filter((id) =>
    hasId(
      formulas?.map(({ FormulaID }) => FormulaID),
      id,
    ),
  );
  const most = limit ?? 0;
  const isFull = most > 0 && selected.length === most;
  const isLoaded = !!formulas && limit !== undefined;

  const press = (id: string) => {
    const next = toggle(selected, id, most);
    if (next) select(next);
    else ToastUtil.showText(t('cloud_replace_too_many'));
  };
  const sure = () => {
    const chosen = (formulas ?? []).filter(({ FormulaID }) => selected.includes(FormulaID));
    if (chosen.length) addFormulaList(chosen);
    else ToastUtil.showText(t('cloud_replace_none_chosen'));
  };

  return (
    <Sheet
      title={t('trade_up_my_formula')}
      onClose={onClose}
      style={{ height: height * 0.8 }}
      bottom={
        <BottomBar>
          <Touchable
            role="checkbox"
            aria-checked={isFull}
            label={`${t('sale_select_all')}, ${selected.length}/${most}`}
            onPress={() => select(toggleAll(selected, formulas ?? [], most))}
            style={[styles.line, styles.grows, { height: 40 }]}
          >
            <Tick isOn={isFull} size={18} />
            <AppText size={13} numberOfLines={2} style={[tabularNums, { flexShrink: 1 }]}>
              {`${t('sale_select_all')} ${selected.length}/${most}`}
            </AppText>
          </Touchable>
          <Button title={t('cancel')} isMain={false} height={36} onPress={onClose} style={styles.button} />
          <Button title={t('sy_confirm')} height={36} isBusy={isBusy} onPress={sure} style={styles.button} />
        </BottomBar>
      }
    >
      <ScrollView style={{ flex: 1 }} contentContainerStyle={{ flexGrow: 1 }}>
        {isLoaded ? (
          formulas.length ? (
            formulas.map((formula, at) => (
              <View key={formula.FormulaID}>
                {at > 0 && <CommonSeparator leftMargin={15} bgColor="transparent" />}
                <MyFormulaItem
                  formula={formula}
                  isSelected={selected.includes(formula.FormulaID)}
                  onPress={() => press(formula.FormulaID)}
                />
              </View>
            ))
          ) : (
            <CommonLoadingEmptyView title={t('cloud_replace_none_to_add')} />
          )
        ) : failure ? (
          <FailedView failure={failure} />
        ) : (
          <RowsLoading />
        )}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 110, paddingHorizontal: 15, paddingVertical: space.m, gap: 10, flexDirection: 'row' },
  column: { flex: 1, justifyContent: 'space-between', gap: space.xs },
  line: { gap: space.s, flexDirection: 'row', alignItems: 'center' },
  grows: { flex: 1 },
  badge: { minWidth: 52, paddingHorizontal: 4, lineHeight: 16, borderRadius: 2, overflow: 'hidden' },
  button: { minWidth: 80 },
});
