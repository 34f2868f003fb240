import { useLayoutEffect, useState } from 'react';
import { ActivityIndicator, View, type ViewStyle } from 'react-native';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Inbox from 'lucide-react-native/icons/inbox';
import Link from 'lucide-react-native/icons/link';
import LogIn from 'lucide-react-native/icons/log-in';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { Failure } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { useDelay } from '@/core/net/delays';
import { tryAgain } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { DelayNotice, TryAgain } from './Delay';
import { Bone, Skeleton } from './Skeleton';

interface PlaceholderProps {
  icon: typeof Inbox;
  title: string;
  button?: string;
  onPress?: () => void;
  topMargin?: number;
}

/** Shows in place of content: an icon, a sentence, and perhaps a button. */
export function Placeholder({ icon: Icon, title, button, onPress, topMargin }: PlaceholderProps) {
  const colours = useColours();
  return (
    <View
      style={{
        flexGrow: 1,
        minHeight: 240,
        padding: space.xl,
        gap: space.m,
        alignItems: 'center',
        marginTop: topMargin,
      }}
    >
      {/* Two fifths of the free height go above: a little higher than the centre looks centred. */}
      {!topMargin && <View style={{ flexGrow: 2 }} />}
      <View
        style={{
          width: 72,
          height: 72,
          borderRadius: 36,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        <Icon size={32} strokeWidth={1.5} color={colours.LightGrayTitleColor} />
      </View>
      <AppText tone="light" align="center">
        {title}
      </AppText>
      {button && <Button title={button} onPress={onPress} height={36} style={{ minWidth: 112 }} />}
      <View style={{ flexGrow: 3 }} />
    </View>
  );
}

interface EmptyViewProps {
  title?: string;
  topMargin?: number;
  /** Clears the filter of the list, if one is on. */
  onClear?: () => void;
}

export function CommonLoadingEmptyView({ title, topMargin, onClear }: EmptyViewProps) {
  const t = useTexts();
  return (
    <Placeholder
      icon={Inbox}
      title={title ?? t(onClear ? 'nothing_fits' : 'sy_no_content')}
      button={onClear && t('clear_filter')}
      onPress={onClear}
      topMargin={topMargin}
    />
  );
}

export function CommonLoginEmptyView({
  title,
  topMargin,
  clickLogin,
}: {
  title?: string;
  topMargin?: number;
  clickLogin: () => void;
}) {
  const t = useTexts();
  return (
    <Placeholder
      icon={LogIn}
      title={title ?? t('login_taste_more_with_login')}
      button={t('login')}
      onPress={clickLogin}
      topMargin={topMargin}
    />
  );
}

/**
 * `onRetry`: what “try again” does besides loading what has failed. It has to do something where nothing may have: a response can lack what the
 * page is for.
 */
type FailedViewProps = { topMargin?: number } & (
  { failure: Failure; onRetry?: () => void } | { failure?: Failure; onRetry: () => void }
);

/** A failed query or page: the reason, if it is known, and "try again" where that can help, which loads all that has failed. */
export function FailedView({ failure, onRetry, topMargin }: FailedViewProps) {
  const t = useTexts();
  const [isLost] = useState(connection.isLost);
  const lost = isLost ? t('net_lost') : undefined;
  // The client's toast would say the same, over the button.
  useLayoutEffect(() => {
    if (lost) ToastUtil.hideText(lost);
  }, [lost]);
  const isGone = !!failure?.isGone;
  return (
    <Placeholder
      icon={failure?.isUnreached ? WifiOff : CircleAlert}
      title={failure?.message || lost || t('load_failed')}
      button={isGone ? undefined : t('try_again')}
      onPress={() => tryAgain(onRetry)}
      topMargin={topMargin}
    />
  );
}

/** In place of a part of a page that hasn't loaded. A tap loads all that have failed. */
export function FailedPart({ colour, style }: { colour?: string; style?: ViewStyle }) {
  return <TryAgain colour={colour} style={style} />;
}

const uses = { 出售: 'use_sale_function', 好友: 'get_steam_friend', 求购: 'use_wantbuy_function' } as const;

/** Shows in place of content that needs a Steam account, and opens the page to add one. */
export function BindSteamBindSteamView({
  type,
}: {
  /** What needs the account; by default the inventory. */ type?: keyof typeof uses;
}) {
  const t = useTexts();
  return (
    <Placeholder
      icon={Link}
      title={`${t(type ? uses[type] : 'get_steam_stock')}${t('need_bind_account')}`}
      button={t('mine_go_to_bind')}
      onPress={() => Router.push('/SteamAccountManager', { isAddSteam: true })}
    />
  );
}

export function LoadingView() {
  const colours = useColours();
  const delay = useDelay();
  return (
    <View style={{ flexGrow: 1, minHeight: 160, padding: space.l, alignItems: 'center', justifyContent: 'center' }}>
      {delay ? <DelayNotice delay={delay} /> : <ActivityIndicator color={colours.LightGrayTitleColor} />}
    </View>
  );
}

export type FooterState = 'hidden' | 'loading' | 'end' | 'login' | 'failed';

interface FooterProps {
  state: FooterState;
  /** The text at the end of the list. */
  tip?: string;
  height?: number;
  clickLogin?: () => void;
  onRetry?: () => void;
}

/** The footer of a list: a spinner, the end, a login link for more, or "try again". */
export function CommonListViewFooter({ state, tip, height = 66, clickLogin, onRetry }: FooterProps) {
  const colours = useColours();
  const t = useTexts();
  const delay = useDelay(state === 'loading');
  if (state === 'hidden') return null;
  return (
    <View style={{ height, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' }}>
      {state === 'loading' &&
        (delay ? (
          <DelayNotice delay={delay} />
        ) : (
          <ActivityIndicator size="small" color={colours.LightGrayTitleColor} />
        ))}
      {state === 'end' && (
        <AppText size="small" tone="light">
          {tip ?? t('no_more_data')}
        </AppText>
      )}
      {state === 'login' && (
        <>
          <Touchable onPress={clickLogin}>
            <AppText size={13} tone="theme">
              {t('login')}
            </AppText>
          </Touchable>
          <AppText size={13} tone="sub">
            {t('login_taste_more')}
          </AppText>
        </>
      )}
      {state === 'failed' && <TryAgain onPress={onRetry} />}
    </View>
  );
}

/** In place of a page's cards until their record is there. */
export function PageLoading({ padding = space.m }: { padding?: number }) {
  const colours = useColours();
  return (
    <Skeleton style={{ padding, gap: space.m }}>
      {[96, 172, 120].map((height) => (
        <View
          key={height}
          style={{
            height,
            padding: space.l,
            gap: 14,
            borderRadius: corner.l,
            backgroundColor: colours.ItemBackGroundColor,
          }}
        >
          <Bone width="34%" />
          <Bone width="80%" height={10} />
          <Bone width="80%" height={10} />
        </View>
      ))}
    </Skeleton>
  );
}

const rows = [64, 82, 56, 74, 68, 80, 60];

/** In place of a list's rows until they are there. */
export const RowsLoading = ({ count = rows.length }: { count?: number }) => (
  <Skeleton style={{ padding: space.l, gap: 28 }}>
    {rows.slice(0, count).map((width) => (
      <View key={width} style={{ gap: 10 }}>
        <Bone width="34%" height={10} />
        <Bone width={`${width}%`} height={14} />
      </View>
    ))}
  </Skeleton>
);

/** In place of a chart of this height. */
export const ChartLoading = ({ height }: { height: number }) => (
  <Skeleton style={{ height, padding: space.l, gap: space.m, flexDirection: 'row', alignItems: 'flex-end' }}>
    {rows.map((share) => (
      <Bone key={share} height={(share / 100) * (height - 2 * space.l)} style={{ flex: 1 }} />
    ))}
  </Skeleton>
);
