import RenderHtml from '@native-html/render';
import { Common479DFA, useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';

export interface ServerHtmlProps {
  html: string;
  /** The width for pictures and tables; the screen without its margins when left out. */
  width?: number;
  fontSize?: number;
  colour?: string;
  /** Called with a tapped link. Without it, links are plain text. */
  onLink?: (address: string) => void;
}

const never = [
  'script',
  'style',
  'iframe',
  'object',
  'embed',
  'form',
  'input',
  'button',
  'link',
  'meta',
  'svg',
  'video',
  'audio',
];

export function ServerHtmlNative({ html, width, fontSize = 14, colour, onLink }: ServerHtmlProps) {
  const colours = useColours();
  const screen = useScreen();
  const text = { color: colour ?? colours.SubTitleColor, fontSize, lineHeight: Math.round(fontSize * 1.5) };
  return (
    <RenderHtml
      contentWidth={width ?? screen.width - 2 * space.l}
      source={{ html }}
      ignoredDomTags={never}
      baseStyle={text}
      tagsStyles={{
        p: { marginTop: 0, marginBottom: space.s },
        a: { color: Common479DFA, textDecorationLine: 'none' },
        strong: { fontWeight: '500', color: colours.MainTitleColor },
        em: { fontStyle: 'italic' },
        ul: { marginLeft: space.l, marginVertical: space.s },
        li: { marginVertical: space.xs },
        img: { maxWidth: '100%' },
      }}
      renderersProps={{
        a: { onPress: (_event, address) => /^(https?:|tavrolin)/i.test(address) && onLink?.(address) },
      }}
    />
  );
}
