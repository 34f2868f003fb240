import { View } from 'react-native';
import { PageFrame } from '@/components/layout/PageFrame';
import { useIsDark } from '@/core/theme/colours';
import { useLanguage, useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import type { GoodsDetailParams } from './params';
import { TradeBar } from './TradeBar';
import { useTradeActions } from './useTradeActions';
import { useChanges, useGoods } from './useGoods';
import { usePresentParams } from './usePresentParams';

/** The address of the 3D model's page, for the app's theme and language. */
const modelAddress = (url: string, isDark: boolean, isEnglish: boolean): string =>
  `${url.startsWith('http') ? '' : 'https:'}${url}&theme=${isDark ? 'dark' : 'light'}&isEn=${isEnglish}`;

function Bar({ opened }: { opened: GoodsDetailParams }) {
  const goods = useGoods(usePresentParams(opened));
  useChanges(goods);
  const actions = useTradeActions(goods);
  return (
    <>
      <TradeBar goods={goods} actions={actions} is3D />
    </>
  );
}

/** The 3D model of the item, above the trade bar. */
export default function View3D() {
  const { url, page } = useParams('/View3D');
  const t = useTexts();
  const isDark = useIsDark();
  const isEnglish = useLanguage() === 'en';
  const address = url && modelAddress(url, isDark, isEnglish);
  return (
    <View style={{ flex: 1, backgroundColor: isDark ? '#17181B' : '#DFE5F0' }}>
      <View style={{ flex: 1 }}>
        {!!address && <PageFrame key={address} address={address} title={t('sy_3d_inspect_title')} />}
      </View>
      {page && <Bar opened={page} />}
    </View>
  );
}
