import { ActivityIndicator, View, type ViewStyle } from 'react-native';
import X from 'lucide-react-native/icons/x';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { Question } from '@/core/navigation/questions';
import { Button } from '@/components/buttons/Button';
import { Dialog } from './Dialog';
import { ServerHtml, useServerHtml } from '@/components/text/ServerHtml';
import { Touchable, type Tapped } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

export interface CommonAlertProps extends Question {
  visible: boolean;
  /** Space above the title. */
  top?: number;
  messageTop?: number;
  /** The text is still on its way. The buttons wait for it, since it would push them away. */
  isLoading?: boolean;
  /** The buttons call `closeClick` where they have no action of their own, and a returned `run` does so once it has succeeded. */
  sureClick?: () => Tapped;
  cancelClick?: () => void;
  /** The way out: a tap outside, the back key, the cross. `undefined` only where the user has to answer. */
  closeClick: (() => void) | undefined;
  sureDisabled?: boolean;
  /** What the user has agreed to is under way: the button turns. The dialog can be closed all the same. */
  isBusy?: boolean;
  showClose?: boolean;
}

/** The app's standard alert. It reports its buttons; the parent hides it. */
export function CommonAlert(props: CommonAlertProps) {
  const {
    visible,
    title,
    top = 24,
    message,
    textAlign = 'center',
    messageTop,
    sunMessage,
    htmlString,
    custom,
    cancel,
    sure,
  } = props;
  const colours = useColours();
  const t = useTexts();
  const screen = useScreen();
  // On small phones the buttons need the room.
  const width = Math.min(screen.width - (screen.isNarrow ? 40 : 80), 360);
  // Half of the row, where both titles fit into it. Otherwise each button has a line of its own, with the main one on top. Not in percent:
  // phones would take them of the row with its padding, and two such halves never fit.
  const half = 0.47 * (width - 2 * space.xl);
  const button: ViewStyle = { flexGrow: 1, flexShrink: 1, minWidth: half, paddingHorizontal: space.s };
  const isTextLoaded = useServerHtml(!!htmlString) || !htmlString;
  if (!visible) return null;
  const answer = () => {
    const done = props.sureClick ? props.sureClick() : props.closeClick?.();
    if (done instanceof Promise) void done.then((isDone) => isDone && props.closeClick?.());
  };
  const dialog = {
    label: title ?? message,
    onClose: props.closeClick,
    maskClosable: props.maskClosable,
    style: { width },
  };
  if (props.isLoading || !isTextLoaded)
    return (
      // It has no buttons yet, and an iPhone no back key.
      <Dialog {...dialog} maskClosable>
        <ActivityIndicator color={colours.SubTitleColor} style={{ margin: space.xl }} />
      </Dialog>
    );
  return (
    <Dialog
      {...dialog}
      bottom={
        <View
          style={{
            flexDirection: 'row',
            flexWrap: 'wrap-reverse',
            gap: 10,
            marginTop: 20,
            marginBottom: space.xl,
            paddingHorizontal: cancel ? space.xl : 55,
          }}
        >
          {!!cancel && (
            <Button
              title={cancel}
              isMain={false}
              // It may do something, too, such as cancel an order.
              commits={!!props.cancelClick}
              onPress={props.cancelClick ?? props.closeClick}
              style={button}
            />
          )}
          <Button
            title={sure ?? t('sure')}
            // What can also be cancelled is a question.
            commits={!!cancel}
            isDisabled={props.sureDisabled}
            isBusy={props.isBusy}
            onPress={answer}
            style={button}
          />
        </View>
      }
    >
      {!!title && (
        <AppText
          size={message ? 'title' : 'large'}
          bold
          align="center"
          accessibilityRole="header"
          style={{ marginTop: top, marginHorizontal: space.xl, lineHeight: 22 }}
        >
          {title}
        </AppText>
      )}
      {!!message && (
        <AppText
          size={15}
          align={textAlign}
          style={{
            marginTop: messageTop || (title ? 15 : 41),
            marginHorizontal: space.xl,
            lineHeight: 21,
          }}
        >
          {message}
        </AppText>
      )}
      {!!sunMessage && (
        <AppText
          size="small"
          tone="price"
          align="center"
          style={{ marginTop: 15, marginHorizontal: space.xl, lineHeight: 21 }}
        >
          {sunMessage}
        </AppText>
      )}
      {!!htmlString && (
        <View style={{ marginTop: 28, marginHorizontal: space.xl }}>
          <ServerHtml html={htmlString} width={width - 2 * space.xl} />
        </View>
      )}
      {custom}
      {props.showClose && (
        <Touchable
          label={t('close')}
          onPress={props.closeClick}
          hitSlop={10}
          style={{
            position: 'absolute',
            top: 10,
            right: 10,
            width: 24,
            height: 24,
            alignItems: 'center',
            justifyContent: 'center',
          }}
        >
          <X size={18} color={colours.LightGrayTitleColor} />
        </Touchable>
      )}
    </Dialog>
  );
}
