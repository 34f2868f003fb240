import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { onBackKey } from '@/platform/backKey';
import { useModalFocus } from '@/platform/focus';
import { gradient } from '@/components/layout/GradientView';
import { Pager } from '@/components/layout/Pager';
import { Picture } from '@/components/images/Picture';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useApiQuery } from '@/core/net/queries';
import { CommonWhite } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { AppVersion } from '@/core/settings';
import { consentTime, useConsent } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { getAdverts } from '@/core/api/notices';
import { navigationRef, Router } from '@/core/navigation/router';
import { useOpenScreens } from '@/core/navigation/useOpenScreens';

/** The highest number of pictures, since the server may send more. */
const MOST = 5;
const BACKGROUND = '#101B2B';
/**
 * How long the guide may take to load after the consent, in milliseconds. Later, the user is already looking around.
 */
const IN_TIME = 1000;

interface GuideProps {
  /** Closes the guide over the app. Leave it out on the guide's page, which has a header with a back button. */
  onEnd?: () => void;
  /** Loads the pictures without showing them. */
  isWaiting?: boolean;
  onLoad?: () => void;
}

/**
 * The pictures of the guide, side by side. Over the app, they appear once the first has loaded. A tap shows the next
 * one, for users who can't swipe.
 */
function GuidePages({ pictures, onEnd, isWaiting, onLoad }: GuideProps & { pictures: string[] }) {
  const t = useTexts();
  const { width, height, insets } = useScreen();
  const [index, setIndex] = useState(0);
  const [isLoaded, setLoaded] = useState(!onEnd);
  const finishLoading = () => {
    setLoaded(true);
    onLoad?.();
  };
  const isReady = isLoaded && !isWaiting;
  const last = pictures.length - 1;
  const isOverApp = isReady && !!onEnd;
  const guide = useModalFocus(isOverApp);
  // The back key doesn't close pages below the guide. On the first screen, it still leaves the app.
  useEffect(() => (isOverApp ? onBackKey(() => navigationRef.canGoBack()) : undefined), [isOverApp]);
  return (
    <View
      ref={guide}
      style={[
        StyleSheet.absoluteFill,
        { backgroundColor: BACKGROUND },
        !isReady && { opacity: 0, pointerEvents: 'none' },
      ]}
      aria-hidden={!isReady}
      {...{ inert: !isReady }}
    >
      {/* Preloads the next picture. */}
      <Picture
        address={pictures[index + 1]}
        width={width}
        height={height}
        fit="cover"
        style={{ position: 'absolute', opacity: 0 }}
      />
      <Pager
        index={index}
        onChange={setIndex}
        pages={pictures.map((picture, page) => () => (
          <Touchable
            label={t('guide_page', { page: page + 1 })}
            pressedOpacity={1}
            onPress={() => setIndex(Math.min(page + 1, last))}
          >
            <Picture address={picture} width={width} height={height} fit="cover" onLoad={finishLoading} />
          </Touchable>
        ))}
      />
      {onEnd && (index < last || index === 0) && (
        <Touchable
          onPress={onEnd}
          hitSlop={10}
          style={{
            position: 'absolute',
            top: Math.max(60, insets.top + 12),
            right: 14,
            width: 64,
            height: 30,
            borderRadius: 15,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: 'rgba(0, 0, 0, 0.3)',
          }}
        >
          <AppText colour={CommonWhite}>{t('guide_skip')}</AppText>
        </Touchable>
      )}
      {onEnd && index === last && (
        <Touchable
          onPress={onEnd}
          style={[
            {
              position: 'absolute',
              bottom: 124,
              alignSelf: 'center',
              width: 252,
              height: 44,
              borderRadius: 2,
              alignItems: 'center',
              justifyContent: 'center',
            },
            gradient('linear-gradient(270deg, #F67027 0%, #FD8B00 100%)'),
          ]}
        >
          <AppText size="large" bold colour={CommonWhite}>
            {t('guide_try_now')}
          </AppText>
        </Touchable>
      )}
      {last > 0 && (
        <View
          style={{
            position: 'absolute',
            bottom: 73,
            left: 0,
            right: 0,
            flexDirection: 'row',
            justifyContent: 'center',
            gap: 8,
            pointerEvents: 'none',
          }}
        >
          {pictures.map((_picture, page) => (
            <View
              key={page}
              style={{
                width: page === index ? 18 : 8,
                height: 8,
                borderRadius: 4,
                backgroundColor: page === index ? CommonWhite : 'rgba(255, 255, 255, 0.4)',
              }}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const useGuide = (quiet: boolean) => {
  const { data, failure, refresh } = useApiQuery(getAdverts, { adTypes: '11' }, { quiet });
  return {
    pictures: data && (data.ADList?.MobileGuideAdList ?? []).slice(0, MOST).map(({ ADImg }) => ADImg),
    failure,
    refresh,
  };
};

/** The guide as a page. */
export default function AppDescScrollview() {
  const { pictures, failure } = useGuide(false);
  return (
    // A dark background for the header's white back button.
    <View style={{ flex: 1, backgroundColor: BACKGROUND }}>
      {pictures?.length ? (
        <GuidePages pictures={pictures} />
      ) : failure ? (
        <FailedView failure={failure} />
      ) : pictures ? (
        <CommonLoadingEmptyView />
      ) : (
        <LoadingView />
      )}
    </View>
  );
}

/**
 * Shows the guide after the consent. It loads while a new user reads the terms. If it loads too late, it is shown at
 * the next start.
 */
function FirstGuide() {
  const { pictures } = useGuide(true);
  const hasConsent = useConsent();
  const [isLoaded, setLoaded] = useState(false);
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!hasConsent || isLoaded) return undefined;
    const since = consentTime ?? Date.now();
    const timer = setTimeout(() => setLate(true), since + IN_TIME - Date.now());
    return () => clearTimeout(timer);
  }, [hasConsent, isLoaded]);
  return (
    !isLate &&
    !!pictures?.length && (
      <GuidePages
        pictures={pictures}
        isWaiting={!hasConsent}
        onLoad={() => setLoaded(true)}
        onEnd={() => stored.set('App_desc_key', AppVersion)}
      />
    )
  );
}

/**
 * The guide over the app, shown once per version. It never covers a screen that the user has opened; in that case, it
 * is shown at the next start.
 */
export function GuideOverApp() {
  const isSeen = useStored('App_desc_key') === AppVersion;
  const looksAround = useOpenScreens(Router.hasOpenedScreen);
  return !isSeen && !looksAround && <FirstGuide />;
}
