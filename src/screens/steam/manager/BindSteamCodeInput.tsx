import { useState } from 'react';
// eslint-disable-next-line no-restricted-imports -- An invisible one, over the boxes that show its text.
import { StyleSheet, TextInput, View } from 'react-native';
import { Secret } from '@/platform/secret';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';

const LENGTH = 5;

/** A field for a code of five characters, with a box for each of them. */
export function BindSteamCodeInput({ label, onTextChange }: { label: string; onTextChange: (text: string) => void }) {
  const colours = useColours();
  const [text, setText] = useState('');
  return (
    <Secret>
      <View style={styles.boxes} aria-hidden>
        {Array.from({ length: LENGTH }, (_, place) => (
          <View
            key={place}
            style={[
              styles.box,
              {
                backgroundColor: colours.BackGroundColor,
                borderColor: place === Math.min(text.length, LENGTH - 1) ? colours.ThemeColor : colours.borderColor,
              },
            ]}
          >
            <AppText size={32} style={styles.character}>
              {text[place]}
            </AppText>
          </View>
        ))}
      </View>
      <TextInput
        autoFocus
        accessibilityLabel={label}
        value={text}
        maxLength={LENGTH}
        autoCapitalize="characters"
        autoCorrect={false}
        autoComplete="one-time-code"
        caretHidden
        onChangeText={(typed) => {
          const next = typed.trim().toUpperCase();
          setText(next);
          onTextChange(next);
        }}
        style={styles.input}
      />
    </Secret>
  );
}

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', gap: space.s },
  box: { flex: 1, height: 64, borderWidth: 1, borderRadius: corner.m, alignItems: 'center', justifyContent: 'center' },
  character: { fontWeight: '500' },
  // An invisible field over the boxes takes the input, and the boxes show it.
  input: { ...StyleSheet.absoluteFill, opacity: 0.01, color: 'transparent', fontSize: 16 },
});
