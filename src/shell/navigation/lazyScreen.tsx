import { use, useEffect, useState, type ComponentType } from 'react';
import { View } from 'react-native';
import { isReplaced, restartApp } from '@/platform/updates';
import { shownFailure } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { withTimeout } from '@/core/helpers/withTimeout';
import { report } from '@/core/report';
import { closeAsking } from '@/core/navigation/entered';
import { usePage } from '@/core/navigation/page';
import { navigationRef, Router, ThisRoute } from '@/core/navigation/router';
import type { Load } from '@/core/navigation/routes';
import { Overlay } from './Overlay';
import { ScreenFallback } from './ScreenFallback';

type Screen = ComponentType<Record<string, never>>;

const loadFailure = shownFailure();

/** The delay before the spinner is shown, in milliseconds. Most screens load faster, and it would only flash. */
const SPINNER_AFTER = 400;

function Loading() {
  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), SPINNER_AFTER);
    return () => clearTimeout(timer);
  }, []);
  if (!isSlow) return <View style={{ flex: 1 }} />;
  return (
    <ScreenFallback>
      <LoadingView />
    </ScreenFallback>
  );
}

/** `load` loads the screen's code before it is opened, so that there is no empty screen first. */
export type LazyScreen = ComponentType & { load: () => Promise<void> };

/**
 * A screen whose code loads when it is first opened. After a failure the user can retry, and it retries by itself when
 * the connection is back.
 */
export function lazyScreen(loadFile: Load): LazyScreen {
  let loaded: Screen | undefined;
  const load = async () => {
    loaded = ((await loadFile()) as { default: Screen }).default;
  };
  function LazyScreen() {
    const [Screen, setScreen] = useState<Screen | undefined>(() => loaded);
    const page = usePage();
    const isOverlay = Router.isOverlay(use(ThisRoute).name);
    const [tries, setTries] = useState(0);
    const [failedTry, setFailedTry] = useState<number>();
    const hasFailed = failedTry === tries;
    useEffect(() => {
      if (Screen) return undefined;
      let isGone = false;
      load().then(
        () => {
          if (!isGone) setScreen(() => loaded);
        },
        (error: unknown) => {
          report('loading a screen', error);
          if (!isGone) setFailedTry(tries);
        },
      );
      return () => void (isGone = true);
    }, [Screen, tries]);
    useEffect(() => (hasFailed ? connection.onReturn(() => setTries((count) => count + 1)) : undefined), [hasFailed]);
    // The surrounding overlay already has the focus, but had no dialog to pass it to until now.
    if (Screen)
      return isOverlay ? (
        <Overlay>
          <Screen />
        </Overlay>
      ) : (
        <Screen />
      );
    if (!hasFailed) return <Loading />;
    const retry = async () => {
      setTries(tries + 1);
      if ((await withTimeout(isReplaced())) && !loaded && page.isInFront())
        closeAsking(navigationRef.getRootState()?.routes ?? [], () => void restartApp());
    };
    return (
      <ScreenFallback>
        <FailedView failure={loadFailure} onRetry={() => void retry()} />
      </ScreenFallback>
    );
  }
  return Object.assign(LazyScreen, { load });
}
