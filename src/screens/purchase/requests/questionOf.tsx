import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { t, type TextKey } from '@/core/i18n/texts';
import type { Question } from '@/core/navigation/questions';
import { space } from '@/core/theme/design';
import type { OwnRequest } from '../api';

export type ActionName = 'stop' | 'pause' | 'open';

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

/** The question before requests are stopped, paused or resumed. */
export function questionOf(action: ActionName, [first, ...others]: readonly OwnRequest[]): Question {
  const { title, one, several, notes } = texts[action];
  return {
    title: t(title),
    message: others.length ? t(several) : t(one, { name: first?.GoodsName ?? '' }),
    textAlign: action === 'open' ? undefined : 'left',
    custom: notes.length > 0 && (
      <View style={{ marginTop: space.m, marginHorizontal: space.xl, gap: space.xs }}>
        {notes.map((note, at) => (
          <AppText key={note} size="small" tone="danger" style={{ lineHeight: 18 }}>
            {notes.length > 1 && `${at + 1}. `}
            {t(note)}
          </AppText>
        ))}
      </View>
    ),
  };
}
