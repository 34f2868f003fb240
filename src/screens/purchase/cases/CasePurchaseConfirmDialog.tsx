import { useState } from 'react';
import { View } from 'react-native';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { sameId } from '@/core/helpers/sameId';
import { toMoney, type Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import type { BoxPurchaseGoods } from '../api';
import { RechargeNote } from '../publish/dialogs';
import { missingFor } from './rules';

interface CasePurchaseConfirmDialogProps {
  rarity: { name?: string; color?: string };
  /** The chosen range of wear; empty for any wear. */
  filter: string;
  count: string;
  goods: readonly BoxPurchaseGoods[];
  balance: Amount;
  closeClick: () => void;
  /** Called with the items that are left in the list, and the amount that the fund lacks for them. */
  sureClick: (goods: readonly BoxPurchaseGoods[], missing: string | undefined) => void;
}

/** Confirms requests for several items at the platform's prices. Single items can be removed. */
export function CasePurchaseConfirmDialog({
  rarity,
  filter,
  count,
  goods: all,
  balance,
  closeClick,
  sureClick,
}: CasePurchaseConfirmDialogProps) {
  const t = useTexts();
  const colours = useColours();
  const [goods, setGoods] = useState(all);
  const missing = missingFor(goods, balance);
  const remove = ({ PurchaseId, Name }: BoxPurchaseGoods) => {
    setGoods(goods.filter((each) => !sameId(each.PurchaseId, PurchaseId)));
    ToastUtil.showText(t('case_deleted', { name: Name }));
  };
  return (
    <Dialog
      label={t('ask_publish')}
      onClose={closeClick}
      maskClosable={false}
      style={{ width: '90%', maxWidth: 420 }}
      bottom={
        <View style={{ padding: space.l, gap: space.m }}>
          <View style={{ flexDirection: 'row', gap: space.m }}>
            <Button title={t('cancel')} isMain={false} onPress={closeClick} style={{ flex: 1 }} />
            <Button
              commits
              title={t(missing ? 'case_recharge_publish' : 'case_publish')}
              onPress={() => sureClick(goods, missing)}
              style={{ flex: 1.4, paddingHorizontal: space.s }}
            />
          </View>
          {missing && (
            <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
              <RechargeNote amount={missing} />
            </AppText>
          )}
        </View>
      }
    >
      <AppText bold style={{ padding: space.l }}>
        {t('case_rarity')}
        <AppText bold colour={rarity.color}>
          {rarity.name}
        </AppText>
        {!!filter && `    ${t('case_filter')}${filter}`}
      </AppText>
      {goods.map((item, at) => (
        <View key={item.PurchaseId}>
          {at > 0 && <CommonSeparator />}
          <View
            style={{
              paddingHorizontal: space.l,
              paddingVertical: space.m,
              gap: space.m,
              flexDirection: 'row',
              opacity: item.IsAlreadyPurchase ? 0.5 : 1,
            }}
          >
            <GoodsPicOnGradientLayer
              width={88}
              height={66}
              goodsPic={item.Icon}
              propertyList={item.Propertys}
              simplify
            />
            <View style={{ flex: 1, gap: 4 }}>
              <View style={{ flexDirection: 'row', gap: space.s }}>
                <AppText size={13} numberOfLines={2} style={{ flex: 1 }}>
                  {item.Name}
                </AppText>
                {goods.length > 1 && (
                  <Touchable label={`${t('remove')} ${item.Name}`} hitSlop={12} onPress={() => remove(item)}>
                    <Trash2 size={16} color={colours.LightGrayTitleColor} />
                  </Touchable>
                )}
              </View>
              <AppText size="small" tone="sub" style={tabularNums}>
                {t('case_unit_price')}
                <AppText size="small" bold tone="price">
                  {`${RMB}${toMoney(item.PurchaseUnitPrice)}`}
                </AppText>
              </AppText>
              <AppText size="small" tone="sub" style={tabularNums}>
                {t('case_count', { count })}
              </AppText>
              {item.IsAlreadyPurchase && (
                <AppText size="tiny" tone="price" style={{ lineHeight: 14 }}>
                  {t('case_asked')}
                </AppText>
              )}
            </View>
          </View>
        </View>
      ))}
    </Dialog>
  );
}
