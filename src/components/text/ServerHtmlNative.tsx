import type { ComponentType } from 'react';
import { Linking } from 'react-native';
import RenderHtml, {
  defaultHTMLElementModels,
  type CustomBlockRenderer,
  type DomVisitorCallbacks,
} from '@native-html/render';
import { Common479DFA, useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';

export interface ServerHtmlProps {
  html: string;
  /** The width for pictures and tables; the screen without its margins when left out. */
  width?: number;
  fontSize?: number;
  colour?: string;
  /** Called with a tapped link. Without it, the system opens it. */
  onLink?: (address: string) => void;
  /** Renders the pictures. By default they are as wide as they are, up to the width. */
  Picture?: ComponentType<{ address: string }>;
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

const domVisitors: DomVisitorCallbacks = {
  onElement: (element) => {
    // Servers often omit the scheme, which only a browser adds.
    for (const [name, address] of Object.entries(element.attribs))
      if (address.startsWith('//')) element.attribs[name] = `https:${address}`;
    // The renderer leaves out tags that it doesn't know, with their text. Editors write some, such as `<font color="red">`.
    if (element.name in defaultHTMLElementModels) return;
    const { color, style = '' } = element.attribs;
    if (color) element.attribs.style = `color: ${color}; ${style}`;
    element.name = 'span';
  },
};

const openOutside = (address: string) => void Linking.openURL(address).catch(() => undefined);

export function ServerHtmlNative({
  html,
  width,
  fontSize = 14,
  colour,
  onLink = openOutside,
  Picture,
}: ServerHtmlProps) {
  const colours = useColours();
  const screen = useScreen();
  const text = { color: colour ?? colours.SubTitleColor, fontSize, lineHeight: Math.round(fontSize * 1.5) };
  const img: CustomBlockRenderer | undefined =
    Picture && (({ tnode }) => (tnode.attributes.src ? <Picture address={tnode.attributes.src} /> : null));
  return (
    <RenderHtml
      contentWidth={width ?? screen.width - 2 * space.l}
      source={{ html }}
      ignoredDomTags={never}
      domVisitors={domVisitors}
      renderers={img && { img }}
      baseStyle={text}
      tagsStyles={{
        p: { marginTop: 0, marginBottom: space.s },
        a: { color: Common479DFA, textDecorationLine: 'none' },
        strong: { fontWeight: '500', color: colours.MainTitleColor },
        em: { fontStyle: 'italic' },
        ul: { paddingLeft: space.l, marginVertical: space.s },
        li: { marginVertical: space.xs },
        img: { maxWidth: '100%' },
      }}
      renderersProps={{
        a: { onPress: (_event, address) => /^(https?:|tavrolin)/i.test(address) && onLink(address) },
      }}
    />
  );
}
