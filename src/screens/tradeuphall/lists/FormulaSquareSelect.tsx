import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { Hanging, type Anchor } from '@/components/overlays/Floating';
import { AppText } from '@/components/text/AppText';
import { getLevelText } from '@/core/helpers/tags';
import { checkLimitedInput } from '@/core/helpers/typing';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { noLimits, type Limits } from './limits';

interface FormulaSquareSelectProps {
  /** The position of the list's header, below which the sheet opens. */
  at: Anchor;
  limits: Limits;
  /** Also filters by the author's grade. */
  showLevel?: boolean;
  onSure: (limits: Limits) => void;
  onClose: () => void;
}

type Field = 'breakRate' | 'synthRate' | 'cost';

const fields: Record<Field, { title: TextKey; places: number; max: number }> = {
  breakRate: { title: 'trade_break_even_rate_tip', places: 1, max: 100 },
  synthRate: { title: 'trade_synthetic_rate_tip', places: 1, max: 100 },
  cost: { title: 'trade_projected_cost_tip', places: 2, max: 9999999 },
};
const grades = [4, 3, 2, 1, 0];

/** Filters formulas by rates, cost and the author's grade. Changes only apply once they are confirmed. */
export function FormulaSquareSelect({ at, limits, showLevel, onSure, onClose }: FormulaSquareSelectProps) {
  const colours = useColours();
  const t = useTexts();
  const [draft, setDraft] = useState(limits);
  const field = (name: Field, placeholder: string) => {
    const { title, places, max } = fields[name];
    return (
      <View style={styles.field}>
        <AppText size="small" tone="sub" numberOfLines={1}>
          {t(title)}
        </AppText>
        <TextField
          value={draft[name]}
          onChangeText={(typed) => setDraft((now) => ({ ...now, [name]: checkLimitedInput(typed, places, max) }))}
          placeholder={placeholder}
          label={t(title)}
          keyboardType="decimal-pad"
          style={styles.input}
        />
      </View>
    );
  };
  return (
    <Hanging at={at} label={t('screen')} onClose={onClose} style={{ padding: 15, gap: space.l }}>
      <View style={styles.row}>
        {field('breakRate', '0-100')}
        {field('synthRate', '0-100')}
      </View>
      {field('cost', t('trade_not_more_than'))}
      {showLevel && (
        <View style={styles.levels}>
          <AppText size="small" tone="sub">
            {t('furnace_level')}
          </AppText>
          <View style={styles.row}>
            {grades.map((grade) => {
              const isChosen = draft.levels.includes(grade);
              const others = draft.levels.filter((each) => each !== grade);
              return (
                <Touchable
                  key={grade}
                  isInput
                  accessibilityState={{ selected: isChosen }}
                  onPress={() => setDraft({ ...draft, levels: isChosen ? others : [...others, grade] })}
                  style={[
                    styles.level,
                    {
                      borderColor: isChosen ? colours.ThemeColor : 'transparent',
                      backgroundColor: isChosen ? colours.SubBackGroundColor : colours.TagBackGroundColor,
                    },
                  ]}
                >
                  <AppText bold={isChosen} tone={isChosen ? 'theme' : 'main'}>
                    {getLevelText(grade)}
                  </AppText>
                </Touchable>
              );
            })}
          </View>
        </View>
      )}
      <View style={styles.row}>
        <Button title={t('sy_clear')} isMain={false} onPress={() => onSure(noLimits)} style={styles.button} />
        <Button title={t('screen')} onPress={() => onSure(draft)} style={styles.button} />
      </View>
    </Hanging>
  );
}

const styles = StyleSheet.create({
  row: { gap: 10, flexDirection: 'row' },
  field: { flex: 1, gap: 6 },
  input: { height: 40 },
  levels: { gap: 6 },
  level: {
    flex: 1,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: corner.s,
  },
  button: { flex: 1 },
});
