import { Text } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { AppText, type AppTextProps } from './AppText';

/** Splits a text at the words of a search, ignoring case. The pieces with odd indexes are the words. */
function cutAtWords(text: string, search: string): string[] {
  const words = search.split(/\s+/).filter(Boolean);
  if (!words.length) return [text];
  const literal = words.map((word) => word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
  return text.split(new RegExp(`(${literal.join('|')})`, 'i'));
}

/** A text that highlights the words of a search. */
export function Highlighted({
  text,
  search,
  ...others
}: Omit<AppTextProps, 'children'> & { text: string; search: string }) {
  const colours = useColours();
  return (
    <AppText {...others}>
      {cutAtWords(text, search).map((piece, index) =>
        index % 2 ? (
          <Text key={index} style={{ color: colours.ThemeColor }}>
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </AppText>
  );
}
