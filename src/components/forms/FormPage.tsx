import { use, useState, type ReactNode } from 'react';
import { StyleSheet, View, type ScrollViewProps } from 'react-native';
import { DelayNotice } from '@/components/states/Delay';
import { hasEnteredSince, useSelecting } from '@/core/navigation/leaving';
import { ThisRoute } from '@/core/navigation/router';
import { InForm, ThisForm } from '@/core/navigation/sending';
import { ShowsDelay, useDelay } from '@/core/net/delays';
import { useIsLacking } from '@/core/net/queries';
import { space, useScreen } from '@/core/theme/design';
import { AboveKeyboard, FieldScroll } from '@/platform/keyboard';

interface FormScrollProps extends Omit<ScrollViewProps, 'ref'> {
  /** What stays free between the focused field and the keyboard. */
  space?: number;
}

/**
 * The scroll view for forms, on pages, in dialogs and in sheets, and as the `renderScrollComponent` of lists: the focused field stays clear of
 * the phone's keyboard, a tap on a button counts while the keyboard is open, and the content rests while the form is being sent.
 */
export const FormScroll = (props: FormScrollProps) => (
  <InForm value>
    <FieldScroll space={space.l} keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag" {...props} />
  </InForm>
);

interface FormPageProps extends FormScrollProps {
  /** A `BottomBar`. It stays in view above the keyboard. */
  bottom?: ReactNode;
}

/** A page with text fields. While something on it doesn't load, it offers to ask again: leaving would lose what was typed. */
export function FormPage({ bottom, contentContainerStyle, children, ...others }: FormPageProps) {
  const { insets } = useScreen();
  const { key } = use(ThisRoute);
  const { id: openedAt } = use(ThisForm);
  // A notice asks before it closes the page: what was only chosen would be lost, too.
  useSelecting(() => hasEnteredSince(key, openedAt));
  const delay = useDelay(useIsLacking());
  const [barHeight, setBarHeight] = useState(0);
  return (
    <View style={styles.page}>
      <FormScroll
        space={barHeight + space.l}
        contentContainerStyle={[
          styles.content,
          { paddingBottom: space.xl + (bottom ? 0 : insets.bottom) },
          contentContainerStyle,
        ]}
        {...others}
      >
        <ShowsDelay value={!delay}>{children}</ShowsDelay>
      </FormScroll>
      {delay && (
        // Not over the scroll view: it would cover the field in which somebody types.
        <View style={[styles.delay, { marginBottom: bottom ? 0 : insets.bottom }]}>
          <DelayNotice delay={delay} />
        </View>
      )}
      {bottom && (
        <AboveKeyboard inset={insets.bottom}>
          <View onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.height - insets.bottom)}>{bottom}</View>
        </AboveKeyboard>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: space.m, gap: space.m },
  delay: { minHeight: 40, paddingHorizontal: space.m, justifyContent: 'center' },
});
