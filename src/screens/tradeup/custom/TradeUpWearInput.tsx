import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Dialog } from '@/components/overlays/Layer';
import { AppText } from '@/components/text/AppText';
import { ToastUtil } from '@/core/ToastUtil';
import { CS2 } from '@/core/account/selectedGame';
import { emit } from '@/core/events';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { space } from '@/core/theme/design';
import { addCustomItem } from '../api';

/** Wears have up to 16 decimals. */
const DECIMALS = 16;

/** Asks for the wear of a made-up item, which may stay open, and makes it. */
export default function TradeUpWearInput() {
  const { goodsInfo } = useParams('/TradeUpWearInput');
  const { GoodsName, GoodsImg, HashName, Property, WearValueStart, WearValueEnd } = goodsInfo;
  const key = useScreenKey();
  const t = useTexts();
  const [wear, setWear] = useState('');
  const close = () => Router.close(key);
  const { run: add, isBusy } = useAction(async () => {
    const isAdded = await callApi(addCustomItem, {
      GameId: CS2,
      HashName,
      ...(wear && { WearValueSearch: wear }),
    });
    if (isAdded !== true) return ToastUtil.showText(t('action_not_taken'));
    ToastUtil.showText(t('trade_up_custom_added', { name: GoodsName }));
    emit('addIntoCustom');
    close();
  });
  return (
    <Dialog isInScreen onClose={isBusy ? undefined : close} label={t('trade_up_wear_of_item')}>
      <View style={{ padding: space.xl, gap: space.m, alignItems: 'center' }}>
        <AppText size="title" bold align="center">
          {t('trade_up_wear_of_item')}
        </AppText>
        <CommonSKUImg width={148} goodsPic={GoodsImg} propertyList={Property} />
        <AppText numberOfLines={2} align="center">
          {GoodsName}
        </AppText>
        <TextField
          value={wear}
          onChangeText={(text) => setWear(checkDecimalInput(text, DECIMALS))}
          label={t('trade_up_wear_of_item')}
          placeholder={`${WearValueStart}-${WearValueEnd}`}
          keyboardType="decimal-pad"
          returnKeyType="done"
          onSubmitEditing={() => void add()}
          style={{ alignSelf: 'stretch' }}
        />
        <View style={{ alignSelf: 'stretch', flexDirection: 'row', gap: space.m }}>
          <Button title={t('cancel')} isMain={false} isDisabled={isBusy} onPress={close} style={{ flex: 1 }} />
          <Button title={t('sy_confirm')} isBusy={isBusy} onPress={() => void add()} style={{ flex: 1 }} />
        </View>
      </View>
    </Dialog>
  );
}
