import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Stepper } from '@/components/forms/Stepper';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { accMul, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import type { CaseListing } from '../api';
import { accent } from '../colours';
import { CasePicture } from '../widgets/CasePicture';
import { limitCount, limitsOf, quickChoice, quickCounts } from './count';

interface BuyCaseCountModalProps {
  set: CaseListing;
  count: number;
  /** Called after each change of the count. */
  callback: (count: number) => void;
  sureClick: (count: number) => void;
  closeClick: () => void;
}

/** Asks how many cases of a set to buy. */
export function BuyCaseCountModal({ set, count, callback, sureClick, closeClick }: BuyCaseCountModalProps) {
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const limits = limitsOf(set);
  /**
   * The typed number if it is below the minimum, or 0 for an empty field. The field keeps it, and nothing can be bought, instead of raising it
   * to the minimum.
   */
  const [tooFew, setTooFew] = useState<number>();
  const isTooFew = tooFew !== undefined && tooFew < count;
  const [isAll, setAll] = useState(false);
  const chosen = quickChoice(count, limits.most, isAll);

  const change = (next: number, { all = false, typed }: { all?: boolean; typed?: number } = {}) => {
    setAll(all);
    setTooFew(typed !== undefined && typed < next ? typed : undefined);
    callback(next);
  };
  return (
    <Sheet
      label={t('sy_buycount')}
      onClose={closeClick}
      bottom={
        <Button
          title={
            isTooFew
              ? t('box_opens_from', { count })
              : `${t('box_sure_buy')}${RMB}${toMoney(accMul(set.UnitPrice, count))}`
          }
          isDisabled={isTooFew}
          onPress={() => sureClick(count)}
          style={{ margin: 15, marginTop: 0 }}
        />
      }
    >
      <View style={{ padding: 15, gap: space.l }}>
        <View style={{ flexDirection: 'row', gap: space.m }}>
          <CasePicture address={set.BoxImage} width={70} height={53} />
          <View style={{ flex: 1, justifyContent: 'center', gap: 4 }}>
            <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 6 }}>
              <Price amount={set.UnitPrice} />
              <AppText size="small" tone="light">
                {t('box_set_price')}
              </AppText>
            </View>
            <AppText size="small" tone="sub">
              {t('box_stock')}
              {limits.most}
            </AppText>
          </View>
        </View>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
          <AppText bold style={{ flex: 1 }}>
            {t('sy_buycount')}
          </AppText>
          <Stepper
            kind="box"
            label={t('sy_buycount')}
            value={isTooFew ? tooFew || undefined : count}
            onChange={(typed = 0) => change(limitCount(typed, limits), { typed })}
            selectTextOnFocus
            // The page stores the count, so closing the sheet loses nothing.
            isSearch
            returnKeyType="done"
            {...limits}
            style={{ width: 84, height: 40 }}
          />
        </View>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
          {quickCounts.map((quick, place) => {
            const isChosen = !isTooFew && place === chosen;
            const isOff = quick !== 'all' && (quick > limits.most || quick < limits.least);
            return (
              <Touchable
                key={quick}
                isInput
                disabled={isOff}
                accessibilityState={{ selected: isChosen, disabled: isOff }}
                hitSlop={4}
                onPress={() => change(quick === 'all' ? limits.most : quick, { all: quick === 'all' })}
                style={[
                  styles.quick,
                  {
                    width: (width - 51) / 3,
                    borderColor: isChosen ? accent : colours.borderColor,
                    backgroundColor: isChosen ? colours.SubBackGroundColor : colours.TagBackGroundColor,
                    opacity: isOff ? 0.5 : 1,
                  },
                ]}
              >
                <AppText size={13} tone={isChosen ? 'theme' : 'main'}>
                  {quick === 'all' ? t('box_take_all') : t('box_sets', { count: quick })}
                </AppText>
              </Touchable>
            );
          })}
        </View>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  quick: { height: 36, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: corner.s },
});
