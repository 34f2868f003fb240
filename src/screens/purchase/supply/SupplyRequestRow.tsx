import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { NamedAvatar } from '@/components/images/NamedAvatar';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { accMul, money } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { CommonEB4B4B, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { hasMouse } from '@/platform/page';
import type { SupplyTarget } from '@/trade/supply/api';
import { DemandTags } from '@/trade/supply/DemandTags';
import { feeOf, incomeOf } from './rules';

interface SupplyRequestRowProps {
  target: SupplyTarget;
  quantity: string;
  /** The platform's fee as a fraction; `undefined` until it has loaded. */
  rate: number | undefined;
  held: number;
  isFirst: boolean;
  isOpen: boolean;
  onOpen: (isOpen: boolean) => void;
  onChange: (typed: string) => void;
  onLeave: () => void;
  onRemove: () => void;
}

/** A buyer's request, with a stepper for the number of items that they get. */
export function SupplyRequestRow(props: SupplyRequestRowProps) {
  const { target, quantity, rate, held, isFirst, isOpen, onOpen, onChange, onLeave, onRemove } = props;
  const colours = useColours();
  const t = useTexts();
  const [isByMouse] = useState(hasMouse);
  const { CurCount, UnitPrice } = target;
  const count = Number(quantity || 0);
  const gross = accMul(UnitPrice, count);
  const isOver = count > CurCount || count > held;
  return (
    <View style={styles.row}>
      <SwipeRow
        actions={[{ label: t('remove'), icon: Trash2, isInput: true, onPress: onRemove }]}
        buttonWidth={80}
        isOpen={isOpen}
        onChange={onOpen}
        showsHint={isFirst && !isByMouse}
      >
        <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          <View style={styles.line}>
            <GoodsPicOnGradientLayer
              width={104}
              height={66}
              goodsPic={target.Icon}
              propertyList={target.Propertys}
              simplify
              qgCount={CurCount}
            />
            <View style={{ flex: 1, gap: 5 }}>
              <Price amount={UnitPrice} size={18} />
              <DemandTags request={target} />
              {target.IsSupportPreSale && (
                <AppText size="tiny" colour="#3B9F52">
                  {t('takes_pre_sale')}
                </AppText>
              )}
              <NamedAvatar address={target.HeadImg} name={target.NickName} />
            </View>
            {isByMouse && (
              <Touchable label={t('remove')} onPress={onRemove} style={styles.remove}>
                <Trash2 size={17} color={colours.LightGrayTitleColor} />
              </Touchable>
            )}
          </View>
          <View style={[styles.foot, { borderColor: colours.separatorColor }]}>
            <View style={{ flex: 1, gap: 3 }}>
              <AppText size="small" tone="light" style={tabularNums}>
                {`${t('buyer_takes', { count: CurCount })}   ${count}/${CurCount}`}
              </AppText>
              <AppText size="small" tone="light" style={tabularNums}>
                {t('expected_income')}
                <AppText size="small" tone="price">
                  {money(rate === undefined ? undefined : incomeOf(gross, feeOf(gross, rate)))}
                </AppText>
              </AppText>
            </View>
            <AppText size="small" tone="sub">
              {t('supply_input')}
            </AppText>
            <TextField
              value={quantity}
              onChangeText={onChange}
              onFocus={() => onOpen(false)}
              onBlur={onLeave}
              label={t('supply_input')}
              placeholder={t('please_type')}
              keyboardType="number-pad"
              align="center"
              hidesClear
              style={[{ width: 72, height: 40 }, isOver && { borderColor: CommonEB4B4B }]}
              inputStyle={{ paddingHorizontal: space.xs }}
            />
          </View>
        </View>
      </SwipeRow>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginHorizontal: space.m, marginTop: 10, borderRadius: corner.l, overflow: 'hidden' },
  card: { padding: space.m, gap: space.m },
  line: { flexDirection: 'row', gap: space.m },
  remove: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  foot: { paddingTop: space.m, gap: space.s, flexDirection: 'row', alignItems: 'center', borderTopWidth: 0.5 },
});
