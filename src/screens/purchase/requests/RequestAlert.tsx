import { View } from 'react-native';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import type { OwnRequest } from '../api';

export type ActionName = 'stop' | 'pause' | 'open';

/** What the user is asked about. It holds the requests that were meant at the tap. */
export interface Asked {
  action: ActionName;
  requests: readonly OwnRequest[];
}

const texts: Record<ActionName, { title: TextKey; one: TextKey; several: TextKey; notes: readonly TextKey[] }> = {
  stop: { title: 'ask_stop', one: 'ask_stop_one', several: 'ask_stop_several', notes: ['ask_stop_note'] },
  pause: {
    title: 'ask_pause_title',
    one: 'ask_pause_one',
    several: 'ask_pause_several',
    notes: ['ask_pause_note1', 'ask_pause_note2'],
  },
  open: { title: 'ask_open_title', one: 'ask_open_one', several: 'ask_open_several', notes: [] },
};

interface RequestAlertProps {
  asked: Asked | undefined;
  onSure: (asked: Asked) => void;
  onClose: () => void;
}

/** Asks before requests are stopped, paused or opened again. */
export function RequestAlert({ asked, onSure, onClose }: RequestAlertProps) {
  const t = useTexts();
  const colours = useColours();
  if (!asked) return null;
  const { title, one, several, notes } = texts[asked.action];
  const [first, ...others] = asked.requests;
  return (
    <CommonAlert
      visible
      title={t(title)}
      message={others.length ? t(several) : t(one, { name: first?.GoodsName ?? '' })}
      textAlign={asked.action === 'open' ? undefined : 'left'}
      custom={
        notes.length ? (
          <View style={{ marginTop: space.m, marginHorizontal: space.xl, gap: space.xs }}>
            {notes.map((note, at) => (
              <AppText key={note} size="small" colour={colours.DangerColor} style={{ lineHeight: 18 }}>
                {notes.length > 1 && `${at + 1}. `}
                {t(note)}
              </AppText>
            ))}
          </View>
        ) : null
      }
      cancel={t('cancel')}
      closeClick={onClose}
      sureClick={() => {
        onClose();
        onSure(asked);
      }}
    />
  );
}
