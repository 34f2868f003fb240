import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import X from 'lucide-react-native/icons/x';
import { Touchable } from '@/components/buttons/Touchable';
import { TabbedPage } from '@/components/layout/TabbedPage';
import { Sheet } from '@/components/overlays/Dialog';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { NegotiatingPriceSKURecordsList } from './NegotiatingPriceSKURecordsList';
import { NegotiatingPriceSKUSellList } from './NegotiatingPriceSKUSellList';

/**
 * The prices of an item's other listings and its latest sales, for users who bargain about one. Nothing can be bought
 * here.
 */
export default function NegotiatingPriceSKUContainer() {
  const { goodsInfo } = useParams('/NegotiatingPriceSKUContainer');
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { height } = useScreen();
  const [front, setFront] = useState<'sale' | 'deals'>('sale');
  return (
    <Sheet
      isInScreen
      label={t('bargain_market')}
      onClose={page.close}
      maskClosable={false}
      style={{ height: height * 0.7 }}
    >
      <TabbedPage
        header={null}
        front={front}
        onChange={setFront}
        tabs={[
          {
            name: 'sale',
            title: t('os_on_sale'),
            draw: () => <NegotiatingPriceSKUSellList goodsInfo={goodsInfo} />,
          },
          {
            name: 'deals',
            title: t('recent_deals'),
            draw: () => <NegotiatingPriceSKURecordsList goodsInfo={goodsInfo} />,
          },
        ]}
      />
      <View style={styles.corner}>
        <Touchable label={t('close')} hitSlop={0} onPress={page.close} style={styles.close}>
          <X size={20} color={colours.MainTitleColor} />
        </Touchable>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, right: 5 },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
