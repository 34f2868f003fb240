import { useState } from 'react';
import { View } from 'react-native';
import { BottomBar } from '@/components/layout/BottomBar';
import { Button } from '@/components/buttons/Button';
import { Price } from '@/components/text/Price';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { useBatch } from './useBatch';

interface BatchBarProps {
  batch: Pick<ReturnType<typeof useBatch>, 'total' | 'isAsking' | 'includesPreSell' | 'isTaking'>;
  onConfirm: (isPresent: boolean) => void;
}

/** The total price, and the buttons to buy or give the items. */
export function BatchBar({ batch, onConfirm }: BatchBarProps) {
  const t = useTexts();
  const [isGift, setGift] = useState(false);
  const confirm = (isPresent: boolean) => {
    setGift(isPresent);
    onConfirm(isPresent);
  };
  return (
    <BottomBar>
      {/* On small phones the buttons wrap below the total, so that it is never cut off. */}
      <View
        style={{
          columnGap: space.m,
          rowGap: space.xs,
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'center',
        }}
      >
        <View style={{ flexGrow: 1000 }}>
          <AppText size="small" tone="light">
            {t('sy_totalprice')}
          </AppText>
          {batch.total === undefined ? (
            <AppText size={20} tone="price">
              -
            </AppText>
          ) : (
            <Price amount={batch.total} size={20} />
          )}
        </View>
        {/* On phones, a growing row of growing buttons would always wrap onto a line of its own. */}
        <View style={{ flexGrow: 1 }}>
          <View style={{ gap: space.m, flexDirection: 'row' }}>
            {!batch.includesPreSell && (
              <Button
                title={t('batch_gift_short')}
                isMain={false}
                height={40}
                isBusy={batch.isTaking && isGift}
                isDisabled={batch.isAsking || (batch.isTaking && !isGift)}
                onPress={() => confirm(true)}
                style={{ flexGrow: 1 }}
              />
            )}
            <Button
              title={t('batch_buy_short')}
              height={40}
              isBusy={batch.isTaking && !isGift}
              isDisabled={batch.isAsking || (batch.isTaking && isGift)}
              onPress={() => confirm(false)}
              style={{ flexGrow: 1, minWidth: 96 }}
            />
          </View>
        </View>
      </View>
    </BottomBar>
  );
}
