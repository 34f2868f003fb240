import { Animated, StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Search from 'lucide-react-native/icons/search';
import Share2 from 'lucide-react-native/icons/share-2';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame } from '@/core/account/selectedGame';
import { CommonWhite } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import type { StoreParams } from '../params';
import { shopNameOf } from '../seller';
import { Backdrop } from './Backdrop';
import { SellerMarks } from './SellerMarks';

/** The scroll offset at which the header's name and search are out of view, so that the bar shows them. */
export const COLLAPSES_AT = 105;
const FADE = 60;

interface StoreBarProps {
  seller: StoreParams['userInfo'];
  /** The scroll offset of the page. */
  offset: Animated.Value;
  isCollapsed: boolean;
  /** The height of the backdrop of bar and header together. */
  backdropHeight: number;
  onSearch: () => void;
  onShare: () => void;
}

/** The bar that stays at the top while the shop scrolls. It has two contents, and only the visible one takes taps. */
export function StoreBar({ seller, offset, isCollapsed, backdropHeight, onSearch, onShare }: StoreBarProps) {
  const t = useTexts();
  const page = usePage();
  const { statusBarHeight } = useScreen();
  const isCS2 = useGame() === CS2;
  const [expanded, collapsed] = [
    [1, 0],
    [0, 1],
  ].map((outputRange) =>
    offset.interpolate({ inputRange: [COLLAPSES_AT, COLLAPSES_AT + FADE], outputRange, extrapolate: 'clamp' }),
  );
  const visibleIf = (isVisible: boolean) => ({
    'aria-hidden': !isVisible,
    importantForAccessibility: isVisible ? ('auto' as const) : ('no-hide-descendants' as const),
  });
  return (
    <View style={[styles.bar, { height: statusBarHeight + topBarHeight, paddingTop: statusBarHeight }]}>
      <Backdrop avatar={seller.Head} height={backdropHeight} />
      <ClickImageView icon={ArrowLeft} label={t('back')} tintColor={CommonWhite} onPress={page.close} />
      <View style={styles.middle}>
        <Animated.View
          {...visibleIf(!isCollapsed)}
          style={[styles.content, { opacity: expanded, pointerEvents: isCollapsed ? 'none' : 'auto' }]}
        >
          <View style={styles.name} />
          {isCS2 && (
            <Touchable
              onPress={() =>
                page.push('/TradeUpUserPage', {
                  userNum: seller.UserID,
                  nickName: seller.UserName,
                  avatar: seller.Head,
                  level: seller.Level,
                })
              }
              style={styles.link}
            >
              <AppText size={13} colour={CommonWhite}>
                {t('trade_up_main_page')}
              </AppText>
            </Touchable>
          )}
        </Animated.View>
        <Animated.View
          {...visibleIf(isCollapsed)}
          style={[styles.content, { opacity: collapsed, pointerEvents: isCollapsed ? 'auto' : 'none' }]}
        >
          <Avatar address={seller.Head} size={28} />
          <View style={styles.name}>
            <AppText bold colour={CommonWhite} numberOfLines={1} style={styles.shrinks}>
              {shopNameOf(seller)}
            </AppText>
            <SellerMarks seller={seller} />
          </View>
          <ClickImageView icon={Search} label={t('sy_search')} size={20} tintColor={CommonWhite} onPress={onSearch} />
        </Animated.View>
      </View>
      <ClickImageView icon={Share2} label={t('share')} size={20} tintColor={CommonWhite} onPress={onShare} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 6, flexDirection: 'row', alignItems: 'center' },
  middle: { flex: 1, height: topBarHeight },
  content: { position: 'absolute', inset: 0, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, gap: 6, flexDirection: 'row', alignItems: 'center' },
  shrinks: { flexShrink: 1 },
  link: { height: 40, paddingHorizontal: space.s, justifyContent: 'center' },
});
