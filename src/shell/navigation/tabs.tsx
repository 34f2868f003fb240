import { use, type ComponentType } from 'react';
import { View } from 'react-native';
import { createBottomTabNavigator, type BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Box from 'lucide-react-native/icons/box';
import Boxes from 'lucide-react-native/icons/boxes';
import Crosshair from 'lucide-react-native/icons/crosshair';
import Flame from 'lucide-react-native/icons/flame';
import House from 'lucide-react-native/icons/house';
import KeyRound from 'lucide-react-native/icons/key-round';
import PackageOpen from 'lucide-react-native/icons/package-open';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Store from 'lucide-react-native/icons/store';
import Tag from 'lucide-react-native/icons/tag';
import Users from 'lucide-react-native/icons/users';
import UserRound from 'lucide-react-native/icons/user-round';
import { getGame } from '@/core/account/selectedGame';
import { ScreenColours, useColours, type Colours } from '@/core/theme/colours';
import { emit } from '@/core/events';
import { hasConsent } from '@/core/login/session';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { boxColours } from '@/screens/box/colours';
import { firstPage } from '@/screens/home/queries';
import { useBadges } from './badges';
import { Bars } from './bars';
import { containers } from './registry';
import { Router, ThisRoute } from '@/core/navigation/router';
import { componentOf, screenLayout } from './screens';
import { TabBar } from './TabBar';

type Icon = typeof House;

/** The title and icon of each tab. */
const looks: Record<string, [title: TextKey, icon: Icon]> = {
  '/HomeContainer': ['tab_home', House],
  '/StockContainer': ['tab_stock', Box],
  '/Sell': ['tab_sell', Tag],
  '/Buy': ['tab_buy', ShoppingBag],
  '/Mine': ['tab_mine', UserRound],
  '/TradeUPContainer': ['tab_tradeup', ArrowLeftRight],
  '/FurnaceContainer': ['tab_furnace', Flame],
  '/BountyReplaceContaier': ['tab_bounty', Crosshair],
  '/ReplaceProductContainer': ['tab_products', Sparkles],
  '/SteamToken': ['tab_token', KeyRound],
  '/SteamPriceDeal': ['tab_offers', ArrowLeftRight],
  '/SteamListing': ['tab_listings', ReceiptText],
  '/SteamAccountManager': ['tab_accounts', Users],
  '/BoxHall': ['tab_boxhall', Store],
  '/BoxCabinet': ['tab_cabinet', PackageOpen],
  '/BoxOrder': ['tab_boxorders', ReceiptText],
  '/BoxMasterCenter': ['tab_boxmaster', Boxes],
};

const Tabs = createBottomTabNavigator<Record<string, object | undefined>>();
const HomeStack = createNativeStackNavigator<Record<string, object | undefined>>();

function useTabOptions(): (name: string, own?: Colours) => BottomTabNavigationOptions {
  const colours = useColours();
  const t = useTexts();
  return (name, own = colours) => {
    const [title, Icon] = looks[name]!;
    return {
      headerShown: false,
      title: t(title),
      sceneStyle: { backgroundColor: own.BackGroundColor },
      tabBarIcon: ({ color, focused }) => <Icon size={22} color={color} strokeWidth={focused ? 2.4 : 1.8} />,
    };
  };
}

/** The home tab is a stack of its own, so that the market opens inside it. */
function HomeTab() {
  const colours = useColours();
  return (
    <HomeStack.Navigator
      screenLayout={screenLayout}
      screenOptions={{
        headerShown: false,
        fullScreenGestureEnabled: false,
        contentStyle: { backgroundColor: colours.BackGroundColor },
      }}
    >
      <HomeStack.Screen name="/HomeContainer" component={componentOf('/HomeContainer')} />
      <HomeStack.Screen name="/HomeMarket" component={componentOf('/HomeMarket')} />
    </HomeStack.Navigator>
  );
}

/** The main tabs. The router selects them, since some need a login first. */
export function TabNavigator() {
  const optionsOf = useTabOptions();
  const badges = useBadges();
  return (
    <Tabs.Navigator
      screenLayout={screenLayout}
      tabBar={(props) => (
        <View>
          <TabBar {...props} />
          <Bars state={props.state} />
        </View>
      )}
    >
      {containers['/Home'].map((name, index) => {
        const isHome = name === '/HomeContainer';
        return (
          <Tabs.Screen
            key={name}
            name={isHome ? '/HomeTab' : name}
            component={isHome ? HomeTab : componentOf(name)}
            options={{ ...optionsOf(name), tabBarBadge: badges[name] }}
            initialParams={name === '/Sell' ? { sellBadge: badges[name] } : undefined}
            listeners={{
              tabPress: (event) => {
                event.preventDefault();
                const current = Router.getCurrentRouteName();
                if (isHome && current === '/HomeContainer') emit('HomeScrollToTop', firstPage(getGame()));
                if (isHome && current === '/HomeMarket') emit('HomeMarketScrollToTop');
                if (hasConsent()) {
                  // Shows home, or the market if that was open in this tab.
                  if (isHome) Router.showHome();
                  else Router.navigate(name);
                }
                emit('TabBarItemSelectNoti', index);
              },
            }}
          />
        );
      })}
    </Tabs.Navigator>
  );
}

/** A screen with tabs. The router opens it on the tab named `selectedTab`. */
function container(
  name: Exclude<keyof typeof containers, '/Home'>,
  options: { colours?: Colours; passesParams?: boolean } = {},
): ComponentType {
  return function Container() {
    const optionsOf = useTabOptions();
    const params = use(ThisRoute).params as object | undefined;
    return (
      <Tabs.Navigator
        screenLayout={screenLayout}
        backBehavior="none"
        tabBar={(props) => (
          <ScreenColours value={options.colours}>
            <View>
              <TabBar {...props} />
              <Bars state={props.state} />
            </View>
          </ScreenColours>
        )}
      >
        {containers[name].map((tab) => (
          <Tabs.Screen
            key={tab}
            name={tab}
            component={componentOf(tab)}
            options={optionsOf(tab, options.colours)}
            initialParams={options.passesParams ? { ...params, isFromBind: true } : undefined}
          />
        ))}
      </Tabs.Navigator>
    );
  };
}

export const TabPlayReplaceNavigator = container('/PlayReplace');
export const TokenNavigator = container('/TokenContainner', { passesParams: true });
export const BoxNavigator = container('/BoxContainer', { colours: boxColours });
