import { useState } from 'react';
import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { AdBannerCarousel } from '@/components/images/AdBannerCarousel';
import { gridGap } from '@/components/goods/GoodsCard';
import { gradient } from '@/components/layout/GradientView';
import { Picture } from '@/components/images/Picture';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame } from '@/core/account/selectedGame';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useIsSignedIn } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { openURL } from '@/trade/links/links';
import { openMenu } from './openMenu';
import type { Advert } from '@/core/api/notices';
import type { HomeMenuEntry } from '@/core/api/homeMenu';
import type { MarketType } from './marketParams';

/** Scales the menu pictures, to crop their transparent edge. */
const RIM = 1.04;
const ROUND = 0.26;
/** The background of menu pictures that haven't loaded, on which the white names are legible. */
const TILE = '#8B94A8';

function HomeMenuItem({ menu, width, onPress }: { menu: HomeMenuEntry; width: number; onPress: () => void }) {
  const [isLoaded, setLoaded] = useState(false);
  return (
    <Touchable
      label={menu.Name}
      onPress={onPress}
      hitSlop={0}
      style={{
        width,
        height: width,
        borderRadius: width * ROUND,
        overflow: 'hidden',
        alignItems: 'center',
        justifyContent: 'center',
        // Removed after loading, or it would show through the transparent edge.
        backgroundColor: isLoaded ? undefined : TILE,
      }}
    >
      <Picture
        address={menu.Icon}
        width={width * RIM}
        height={width * RIM}
        fit="cover"
        onLoad={() => setLoaded(true)}
      />
      <View
        style={[
          {
            position: 'absolute',
            left: 0,
            right: 0,
            bottom: 0,
            paddingTop: space.xs,
            paddingBottom: width * 0.1,
            paddingHorizontal: 2,
          },
          gradient('linear-gradient(180deg, rgba(0, 0, 0, 0), rgba(0, 0, 0, 0.24) 40%, rgba(0, 0, 0, 0.3))'),
        ]}
      >
        <AppText size="small" colour={CommonWhite} align="center" numberOfLines={1}>
          {menu.Name}
        </AppText>
      </View>
    </Touchable>
  );
}

interface HomeHeaderProps {
  type: MarketType;
  adverts?: readonly Advert[];
  menus?: readonly HomeMenuEntry[];
  /** The parts that are still loading, which get placeholders so that the rows below don't move. */
  awaits: { adverts: boolean; menus: boolean };
}

/** The header of home's list, with banners, menus and the link to the market. */
export function HomeHeader({ type, adverts, menus, awaits }: HomeHeaderProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const isSignedIn = useIsSignedIn();
  const isCS2 = useGame() === CS2;
  const banner = { height: (width - 2 * gridGap) * 0.256, borderRadius: corner.m };
  const menuWidth = (width - 60) / 4;
  return (
    <View style={{ paddingTop: space.s, paddingHorizontal: gridGap / 2, gap: space.m }}>
      {awaits.adverts && (
        <Skeleton>
          <Bone height={banner.height} style={banner} />
        </Skeleton>
      )}
      {!!adverts?.length && (
        <AdBannerCarousel
          bannerData={adverts}
          openLink={(address) => void openURL(address)}
          style={[banner, { overflow: 'hidden' }]}
        />
      )}
      {awaits.menus && (
        <Skeleton style={{ flexDirection: 'row', gap: 10 }}>
          {Array.from({ length: 4 }, (_, index) => (
            <Bone key={index} width={menuWidth} height={menuWidth} style={{ borderRadius: menuWidth * ROUND }} />
          ))}
        </Skeleton>
      )}
      {!!menus?.length && (
        <View style={{ flexDirection: 'row', gap: 10 }}>
          {menus.map((menu) => (
            <HomeMenuItem key={menu.Name} menu={menu} width={menuWidth} onPress={() => openMenu(type, menu)} />
          ))}
        </View>
      )}
      <View style={{ height: 44, flexDirection: 'row', alignItems: 'center', gap: space.m }}>
        <AppText size="title" bold accessibilityRole="header">
          {t('sy_zuixinshangjia')}
        </AppText>
        {isSignedIn && isCS2 && (
          <Touchable onPress={() => page.push('/CollectAndAttent')}>
            <AppText size={13} tone="sub">
              {t('mine_collect')}
            </AppText>
          </Touchable>
        )}
        <Touchable
          onPress={() => page.navigate('/HomeMarket', { type })}
          style={{
            marginLeft: 'auto',
            height: 28,
            paddingLeft: space.m,
            paddingRight: 6,
            borderRadius: corner.full,
            flexDirection: 'row',
            alignItems: 'center',
            backgroundColor: colours.SubBackGroundColor,
          }}
        >
          <AppText size="small" tone="theme">
            {t('sy_see_more')}
          </AppText>
          <ChevronRight size={14} color={colours.ThemeColor} />
        </Touchable>
      </View>
    </View>
  );
}
