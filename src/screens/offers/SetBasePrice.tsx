import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { PriceInput } from '@/components/forms/PriceInput';
import { BottomBar } from '@/components/layout/BottomBar';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { setReservePrice } from '@/core/api/counterOffers';
import { getTip } from '@/core/api/tips';
import { firstFilled, isEmpty, isEmptyZero } from '@/core/helpers/checks';
import { compareMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { OfferedItem } from './OfferedItem';

/** The lowest price that buyers may offer for one of the user's items. */
export default function SetBasePrice() {
  const { data } = useParams('/SetBasePrice');
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const tip = useApiQuery(getTip, { tipType: 5 }, { quiet: true }).data?.tipContent;
  const [typed, setTyped] = useState(isEmptyZero(data.MinPrice) ? '' : String(data.MinPrice));

  const set = useAction(async () => {
    Keyboard.dismiss();
    if (!typed) return ToastUtil.showText(t('bp_input_base_price_please'));
    if (compareMoney(typed, data.OriginalPrice) > 0) return ToastUtil.showText(t('bp_base_price_more_than_sale'));
    await callApi(setReservePrice, { GoodsNum: data.GoodsNo, Amount: typed });
    page.close();
    return ToastUtil.showText(t('bp_set_base_price_sucess'));
  });

  return (
    <FormPage
      bottom={
        <BottomBar>
          <Button title={t('setting')} isBusy={set.isBusy} onPress={() => void set.run()} />
        </BottomBar>
      }
    >
      <OfferedItem
        name={data.GoodsName}
        price={data.OriginalPrice}
        goodsPic={data.GoodsImg}
        propertyList={firstFilled(data.Asset?.Property, data.Property)}
        showTipIcon={!isEmpty(data.FrauDwarnings)}
        facts={data.Asset}
      />
      <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
        <AppText size={15}>{t('bp_set_base_price')}</AppText>
        <PriceInput
          kind="plain"
          label={t('bp_set_base_price')}
          placeholder={t('bp_input_heart_price_please')}
          start={null}
          size="text"
          align="right"
          value={typed}
          onChangeText={setTyped}
          style={styles.field}
        >
          <AppText style={styles.unit}>{t('price_unit')}</AppText>
        </PriceInput>
      </View>
      {!!tip && <ServerHtml html={tip} width={width - 2 * space.l} />}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 52,
    paddingVertical: space.s,
    paddingHorizontal: space.m,
    columnGap: space.m,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    borderRadius: corner.l,
  },
  field: { flexGrow: 1, flexBasis: 150 },
  unit: { marginLeft: space.s },
});
