import { Text } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { AppText, type AppTextProps } from './AppText';

/** Cuts a text at the words of a search. Every second piece, from the second on, is one of them; letter case plays no part. */
export function cutAtWords(text: string, search: string): string[] {
  const words = search.split(/\s+/).filter(Boolean);
  if (!words.length) return [text];
  const literal = words.map((word) => word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
  return text.split(new RegExp(`(${literal.join('|')})`, 'i'));
}

/** A text in which the words of a search stand out. */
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
