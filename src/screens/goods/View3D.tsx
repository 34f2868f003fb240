import { useState } from 'react';
import { View } from 'react-native';
import { LoadingView } from '@/components/states/placeholders';
import { useIsDark } from '@/core/theme/colours';
import { useEvent } from '@/core/events';
import { useLanguage, useTexts } from '@/core/i18n/texts';
import { WebFrame } from '@/platform/webview';
import { useParams } from '@/core/navigation/router';
import { changesOf } from '@/trade/listings/listing';
import { withNewPrices } from './pages';
import type { GoodsDetailParams } from './params';
import { TradeBar } from './TradeBar';
import { useChanges, useGoods } from './useGoods';

/** The address of the model's page, in the app's theme and language. */
export const modelAddress = (url: string, isDark: boolean, isEnglish: boolean): string =>
  `${url.startsWith('http') ? '' : 'https:'}${url}&theme=${isDark ? 'dark' : 'light'}&isEn=${isEnglish}`;

function Bar({ params }: { params: GoodsDetailParams }) {
  const goods = useGoods(params);
  useChanges(goods);
  return <TradeBar goods={goods} is3D />;
}

/** An item's model to turn, above what can be done with the listing. */
export default function View3D() {
  const { url, page } = useParams('/View3D');
  const t = useTexts();
  const isDark = useIsDark();
  const isEnglish = useLanguage() === 'en';
  const [loaded, setLoaded] = useState<string>();
  const [pages, setPages] = useState(
    () => (page ? [{ key: 'alone', params: page }] : []) as Parameters<typeof withNewPrices>[0],
  );
  useEvent('AlterGoodsPricesNoti', (notice) => setPages((now) => withNewPrices(now, changesOf(notice))));
  const address = url && modelAddress(url, isDark, isEnglish);
  return (
    <View style={{ flex: 1, backgroundColor: isDark ? '#17181B' : '#DFE5F0' }}>
      <View style={{ flex: 1 }}>
        {!!address && (
          <WebFrame
            key={address}
            address={address}
            title={t('sy_3d_inspect_title')}
            onLoadEnd={() => setLoaded(address)}
          />
        )}
        {!!address && loaded !== address && (
          <View style={{ position: 'absolute', inset: 0, pointerEvents: 'none' }}>
            <LoadingView />
          </View>
        )}
      </View>
      {pages.map(({ key, params }) => (
        <Bar key={key} params={params} />
      ))}
    </View>
  );
}
