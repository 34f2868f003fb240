import { useState } from 'react';
import { View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { Pager } from '@/components/layout/Pager';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { MarketList } from './MarketList';
import { aboutSticker } from './aboutSticker';

/** The guns with a certain sticker or keychain, on sale and for rent. */
export default function SKUMarketContainer() {
  const params = aboutSticker(useParams('/SKUMarketContainer'));
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const [index, setIndex] = useState(0);
  const list = (type: 'buy' | 'rent') => (
    <MarketList {...params} type={type} name="/SKUMarketContainer" isAboutSticker />
  );
  return (
    <View style={{ flex: 1, paddingTop: insets.top }}>
      <View
        accessibilityRole="tablist"
        style={{
          height: topBarHeight,
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 24,
          paddingHorizontal: 44,
        }}
      >
        {(['sy_sellmarket', 'sy_rentmarket'] as const).map((title, page) => (
          <Touchable
            key={title}
            kind="plain"
            accessibilityRole="tab"
            accessibilityState={{ selected: page === index }}
            onPress={() => setIndex(page)}
            style={{ height: topBarHeight, justifyContent: 'center' }}
          >
            <AppText
              size={page === index ? 'title' : 'text'}
              bold={page === index}
              tone={page === index ? 'main' : 'sub'}
            >
              {t(title)}
            </AppText>
          </Touchable>
        ))}
        <Touchable
          label={t('back')}
          onPress={() => Router.goBack()}
          style={{
            position: 'absolute',
            left: 0,
            width: 48,
            height: 44,
            alignItems: 'center',
            justifyContent: 'center',
          }}
        >
          <ArrowLeft size={22} color={colours.MainTitleColor} />
        </Touchable>
      </View>
      <Pager index={index} onChange={setIndex} pages={[() => list('buy'), () => list('rent')]} />
    </View>
  );
}
