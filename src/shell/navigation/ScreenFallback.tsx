import { use, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigationState } from '@react-navigation/native';
import { BackBalckAndTitleView } from '@/components/layout/TitleBars';
import { Dialog } from '@/components/overlays/Dialog';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { Router, ThisRoute } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { containers, registry } from './registry';

const mainTabs: readonly string[] = containers['/Home'];

/** Replaces a screen that is still loading or has failed to render, with a background and a back button. */
export function ScreenFallback({ children }: { children: ReactNode }) {
  const { key, name } = use(ThisRoute);
  const colours = useColours();
  if (Router.isOverlay(name)) {
    const close = () => Router.close(key);
    return (
      <Dialog isInScreen onClose={close} header={<SheetHeader title="" onClose={close} />}>
        {children}
      </Dialog>
    );
  }
  return (
    <View style={[styles.page, { backgroundColor: colours.BackGroundColor }]}>
      {/* A page inside another page has its route name as its key. */}
      {!mainTabs.includes(name) && key !== name && <TopBar name={name} />}
      {children}
    </View>
  );
}

/** The header with the back button, for screens that would have rendered it themselves. */
function TopBar({ name }: { name: string }) {
  const colours = useColours();
  const { insets } = useScreen();
  // Some screens can be a tab or a page. Only pages have a header.
  const isTab = useNavigationState(({ type }) => type === 'tab');
  const options = Router.screenOf(name as keyof typeof registry)?.options;
  // A transparent header has a back button, but its colour only fits the screen's own background.
  if (options?.headerTransparent) {
    const backgroundColor = options.headerTintColor ? '#101B2B' : colours.ItemBackGroundColor;
    return <View style={{ height: insets.top + topBarHeight, backgroundColor }} />;
  }
  if (options?.headerShown !== false && !isTab) return null;
  return (
    <View style={{ paddingTop: insets.top, backgroundColor: colours.ItemBackGroundColor }}>
      <BackBalckAndTitleView title="" />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
