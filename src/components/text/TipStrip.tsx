import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { AppText } from './AppText';

/** What one has to know before going on, across the page's width. */
export function TipStrip({ children }: { children: string }) {
  const colours = useColours();
  return (
    <AppText
      size="small"
      colour={colours.RemarkColor}
      style={{
        paddingHorizontal: space.l,
        paddingVertical: space.s,
        lineHeight: 18,
        backgroundColor: colours.RemarkBgColor,
      }}
    >
      {children}
    </AppText>
  );
}
