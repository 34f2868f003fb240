import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { Picture } from '@/components/images/Picture';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { AppText } from '@/components/text/AppText';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { MarketList } from './MarketList';
import { aboutSticker } from './aboutSticker';

/** The market of guns with a certain sticker or keychain, with tabs for sale and rent. */
export default function SKUMarketContainer() {
  const opened = useParams('/SKUMarketContainer');
  const params = aboutSticker(opened);
  const t = useTexts();
  const { insets } = useScreen();
  const [index, setIndex] = useState(0);
  const list = (type: 'buy' | 'rent') => (
    <MarketList {...params} type={type} name="/SKUMarketContainer" isAboutSticker />
  );
  return (
    <View style={{ flex: 1, paddingTop: insets.top }}>
      <View style={styles.top}>
        <ClickImageView icon={ArrowLeft} label={t('back')} onPress={() => Router.goBack()} />
        <PageTabs
          isMain
          tabs={[{ title: t('sy_sellmarket') }, { title: t('sy_rentmarket') }]}
          index={index}
          onPress={setIndex}
          height={topBarHeight}
        />
      </View>
      <View style={styles.subject}>
        <Picture address={opened.sku.GoodsImg} width={32} height={32} />
        <AppText size="small" tone="sub" numberOfLines={2} accessibilityRole="header" style={{ flex: 1 }}>
          {t('with_applied', { name: opened.sku.GoodsName })}
        </AppText>
      </View>
      <Pager index={index} onChange={setIndex} pages={[() => list('buy'), () => list('rent')]} />
    </View>
  );
}

const styles = StyleSheet.create({
  top: { height: topBarHeight, paddingHorizontal: 2, flexDirection: 'row', alignItems: 'center' },
  subject: {
    paddingHorizontal: space.l,
    paddingBottom: space.xs,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
  },
});
