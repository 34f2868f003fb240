import { Fragment, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useOwner } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { CommonNavigationHeader } from './CommonNavigationHeader';
import { Pager } from './Pager';
import { PageTabs } from './PageTabs';
import { Tint, type TintColours } from './Tint';

export interface TintedTab {
  title: TextKey;
  /** Guests see the login instead. */
  isOwn?: boolean;
  /** `isInFront`: whether this tab is selected. */
  draw: (isInFront: boolean) => ReactNode;
}

interface TintedTabsProps {
  /** By default blue. */
  tint?: TintColours;
  /** Without it, the tabs stand in the header. */
  title?: TextKey;
  /** Shows at the right end of the header. */
  right: ReactNode;
  tabs: readonly TintedTab[];
  /** The route's parameters. A new object means that the open screen was navigated to again. */
  params: object | undefined;
  /** The index of the tab in these parameters, if any. Links pass it as text. */
  asked: number | string | undefined;
}

const TABS = 44;

/** A main screen with pages side by side, below a tinted header. */
export function TintedTabs({ tint, title, right, tabs, params, asked }: TintedTabsProps) {
  const colours = useColours();
  const t = useTexts();
  const user = useOwner();
  const { insets } = useScreen();
  const named = tabs.findIndex((_, at) => String(at) === String(asked));
  const [index, setIndex] = useState(Math.max(0, named));
  const [followed, follow] = useState(params);
  // Counts how often each tab was navigated to: it mounts anew then, since new rows come first.
  const [visits, setVisits] = useState<Readonly<Record<number, number>>>({});
  if (followed !== params) {
    follow(params);
    if (named >= 0) {
      setIndex(named);
      setVisits({ ...visits, [named]: (visits[named] ?? 0) + 1 });
    }
  }

  const bar = (
    <PageTabs
      tabs={tabs.map((tab) => ({ title: t(tab.title) }))}
      index={index}
      onPress={setIndex}
      height={TABS}
      isMain={!title}
    />
  );
  return (
    <View style={{ flex: 1 }}>
      <Tint colours={tint} />
      {title ? (
        <>
          <CommonNavigationHeader title={t(title)} titleColor={colours.MainTitleColor} rightButton={right} />
          <View style={{ height: TABS }}>{bar}</View>
        </>
      ) : (
        <View style={{ height: topBarHeight, marginTop: insets.top, flexDirection: 'row', alignItems: 'center' }}>
          <ClickImageView
            icon={ArrowLeft}
            label={t('back')}
            tintColor={colours.MainTitleColor}
            onPress={() => Router.pop()}
          />
          <View style={{ flex: 1 }}>{bar}</View>
          {right}
        </View>
      )}
      <Pager
        index={index}
        onChange={setIndex}
        canSwipe={false}
        pages={tabs.map(({ isOwn, draw }, at) => () => (
          <Fragment key={visits[at]}>
            {isOwn && !user ? <CommonLoginEmptyView clickLogin={() => Router.login()} /> : draw(at === index)}
          </Fragment>
        ))}
      />
    </View>
  );
}
