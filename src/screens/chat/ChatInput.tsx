import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Camera from 'lucide-react-native/icons/camera';
import Image from 'lucide-react-native/icons/image';
import X from 'lucide-react-native/icons/x';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { ActionRow, RowGroup } from '@/components/forms/SettingRows';
import { TextField } from '@/components/forms/TextField';
import { usePickedFiles } from '@/components/forms/usePickedFiles';
import { withPermission } from '@/components/forms/pictureSource';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useEntered } from '@/core/navigation/leaving';
import { usePage } from '@/core/navigation/page';
import { showFailure, useQuickAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { cameraTakesBoth, offersCameraItself, pickFiles, takeFile, type PickedFile } from '@/platform/picker';

interface ChatInputProps {
  /** Whether an agent has taken over the dialog; the user can end it then. */
  isService: boolean;
  /** Whether the user can ask for an agent. */
  showTopRightBtn: boolean;
  isConnected: boolean;
  /** Resolves once the text is sent. Until then it stays in the field. */
  send: (text: string) => Promise<void>;
  selectMedia: (files: readonly PickedFile[], stop: AbortController) => Promise<void>;
  /** Ends the chat with `true`, and asks for an agent with `false`. */
  transferOrEndChat: (isEnd: boolean) => Promise<void>;
  onFocus: () => void;
}

const kinds: ('images' | 'videos')[] = ['images', 'videos'];

/** The bar below the messages, for texts, pictures and videos, with the button that asks for an agent or ends the chat. */
export function ChatInput(props: ChatInputProps) {
  const { isService, showTopRightBtn, isConnected, onFocus } = props;
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const [typed, setTyped] = useState('');
  const [isChoosing, setChoosing] = useState(false);
  const page = usePage();

  const send = useQuickAction(async () => {
    if (!typed.trim()) return;
    await props.send(typed);
    // Keeps what the user has typed since sending.
    setTyped((now) => (now.startsWith(typed) ? now.slice(typed.length) : now));
  });
  /** The picked picture or video, while it is sent or after it has failed. */
  const [picked, setPicked] = usePickedFiles();
  const stop = useRef<AbortController>(undefined);
  const media = useQuickAction(async (files: readonly PickedFile[]) => {
    stop.current = new AbortController();
    await props.selectMedia(files, stop.current);
    setPicked([]);
  });
  useEntered(picked.length > 0);
  const giveUp = () => {
    stop.current?.abort();
    setPicked([]);
  };
  const add = (files: readonly PickedFile[]) => {
    if (!files.length) return;
    setPicked(files);
    void media.run(files);
  };
  const change = useQuickAction(props.transferOrEndChat);

  // Not part of the action, since some browsers never report that their file dialog was cancelled.
  const pick = () => pickFiles({ kinds, quality: 0.5 }).then(add, showFailure);
  const take = (taken: typeof kinds) => {
    setChoosing(false);
    void withPermission(
      page,
      'camera',
      () => void takeFile({ kinds: taken, quality: 0.3 }).then((file) => add(file ? [file] : []), showFailure),
      'chat_camera_wanted_for',
    );
  };

  return (
    <View
      style={[
        styles.bar,
        {
          paddingBottom: insets.bottom + space.s,
          borderColor: colours.separatorColor,
          backgroundColor: colours.ItemBackGroundColor,
        },
      ]}
    >
      {(isService || showTopRightBtn) && (
        <Touchable
          // An agent may join just before a tap on "ask for an agent". The button has changed by then, and that tap mustn't end the chat.
          commits={isService}
          disabled={change.isBusy}
          accessibilityState={{ busy: change.isBusy }}
          onPress={() => void change.run(isService)}
          style={[styles.change, { borderColor: colours.ThemeColor }]}
        >
          <AppText size={13} tone="theme">
            {t(isService ? 'mine_support_end' : 'mine_support_zhuanrengong')}
          </AppText>
        </Touchable>
      )}
      {picked.length > 0 && !media.isBusy && (
        <View style={styles.line}>
          <AppText size="small" tone="sub" style={styles.field}>
            {t(picked[0]?.duration ? 'chat_video_unsent' : 'chat_picture_unsent')}
          </AppText>
          <Touchable onPress={() => void media.run(picked)} style={styles.retry}>
            <AppText size={13} tone="theme">
              {t('try_again')}
            </AppText>
          </Touchable>
          <Touchable label={t('stop_upload')} hitSlop={0} onPress={giveUp} style={styles.icon}>
            <X size={18} color={colours.SubTitleColor} />
          </Touchable>
        </View>
      )}
      <View style={styles.line}>
        <TextField
          value={typed}
          onChangeText={setTyped}
          placeholder={t('mine_support_send_message')}
          hidesClear
          // A text that waits for the connection can't be edited.
          editable={isConnected || !send.isBusy}
          returnKeyType="send"
          submitBehavior="submit"
          onSubmitEditing={() => void send.run()}
          onFocus={onFocus}
          style={styles.field}
          start={
            !offersCameraItself && (
              <Touchable
                label={t('chat_take')}
                hitSlop={0}
                disabled={picked.length > 0}
                onPress={() => (cameraTakesBoth ? take(kinds) : setChoosing(true))}
                style={styles.icon}
              >
                <Camera size={22} color={colours.SubTitleColor} />
              </Touchable>
            )
          }
        >
          {media.isBusy ? (
            <Touchable label={t('stop_upload')} hitSlop={0} onPress={giveUp} style={styles.icon}>
              <X size={22} color={colours.SubTitleColor} />
            </Touchable>
          ) : (
            <Touchable
              label={t('chat_pick')}
              hitSlop={0}
              disabled={picked.length > 0}
              onPress={() => void pick()}
              style={styles.icon}
            >
              <Image size={22} color={colours.SubTitleColor} />
            </Touchable>
          )}
        </TextField>
        <Button
          title={t('mine_support_send')}
          height={40}
          isBusy={send.isBusy}
          isDisabled={!typed.trim()}
          onPress={() => void send.run()}
        />
      </View>
      {isChoosing && (
        <Sheet label={t('chat_take')} onClose={() => setChoosing(false)}>
          <RowGroup>
            <ActionRow title={t('take_picture')} onPress={() => take(['images'])} />
            <ActionRow title={t('chat_take_video')} onPress={() => take(['videos'])} />
            <ActionRow title={t('cancel')} onPress={() => setChoosing(false)} />
          </RowGroup>
        </Sheet>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingTop: space.s, paddingHorizontal: space.m, gap: space.s, borderTopWidth: StyleSheet.hairlineWidth },
  change: {
    alignSelf: 'flex-end',
    minHeight: 32,
    paddingHorizontal: space.m,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: corner.full,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  field: { flex: 1 },
  retry: { height: 40, paddingHorizontal: space.s, justifyContent: 'center' },
  icon: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
});
