import { useEffect, useState, type ComponentType } from 'react';
import { View } from 'react-native';
import { shownFailure } from '@/core/net/callApi';
import { FailedView } from '@/components/states/placeholders';
import { useColours } from '@/core/theme/colours';
import { report } from '@/core/report';
import type { Load } from '@/core/navigation/routes';

type Screen = ComponentType<Record<string, never>>;

const noAnswer = shownFailure();

/** A screen whose code is loaded when it is first opened. What failed to load can be tried again. */
export function lazyScreen(load: Load): ComponentType {
  let loaded: Screen | undefined;
  return function LaterScreen() {
    const [Screen, setScreen] = useState<Screen | undefined>(() => loaded);
    const colours = useColours();
    const [tries, setTries] = useState(0);
    const [hasFailed, setFailed] = useState(false);
    useEffect(() => {
      if (Screen) return undefined;
      let isGone = false;
      load().then(
        (file) => {
          loaded = (file as { default: Screen }).default;
          if (!isGone) setScreen(() => loaded);
        },
        (error: unknown) => {
          report('loading a screen', error);
          if (!isGone) setFailed(true);
        },
      );
      return () => void (isGone = true);
    }, [Screen, tries]);
    if (Screen) return <Screen />;
    if (!hasFailed) return <View style={{ flex: 1 }} />;
    return (
      // An overlay has no ground of its own.
      <View style={{ flex: 1, backgroundColor: colours.BackGroundColor }}>
        <FailedView
          failure={noAnswer}
          onRetry={() => {
            setFailed(false);
            setTries(tries + 1);
          }}
        />
      </View>
    );
  };
}
