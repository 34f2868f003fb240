import { useState } from 'react';
import { ScrollView } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Sheet } from '@/components/overlays/Dialog';
import { sameId } from '@/core/helpers/sameId';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { VoucherInfo } from './api';
import { VoucherCard } from './VoucherCard';

interface CouponSelectModalProps {
  vouchers: readonly VoucherInfo[];
  chosen: VoucherInfo | undefined;
  /** Set it in the cash desk, which is an overlay itself. */
  isInScreen?: boolean;
  /** Called with the selected voucher, or `undefined` for none. */
  sureClick: (voucher: VoucherInfo | undefined) => void;
  closeClick: () => void;
}

/** Selects a voucher, or none. */
export function CouponSelectModal({ vouchers, chosen, isInScreen, sureClick, closeClick }: CouponSelectModalProps) {
  const t = useTexts();
  const { height } = useScreen();
  const [selected, setSelected] = useState(chosen);
  return (
    <Sheet
      isInScreen={isInScreen}
      title={t('sy_canusecoupon')}
      onClose={closeClick}
      style={{ height: height * 0.6 }}
      bottom={
        <Button title={t('sure')} onPress={() => sureClick(selected)} style={{ margin: 15, marginTop: space.s }} />
      }
    >
      <ScrollView
        style={{ flex: 1 }}
        contentContainerStyle={{ paddingHorizontal: 15, paddingBottom: space.m, gap: space.m }}
      >
        {vouchers.map((voucher) => {
          const isOn = sameId(voucher.ID, selected?.ID);
          return (
            <VoucherCard
              key={voucher.ID}
              voucher={voucher}
              isOn={isOn}
              onPress={() => setSelected(isOn ? undefined : voucher)}
            />
          );
        })}
      </ScrollView>
    </Sheet>
  );
}
