import { AppText } from '@/components/text/AppText';
import { setStreamStyleColor } from '@/core/helpers/tags';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { demandsOf, type Demands } from './demands';

/** The conditions of a purchase request as small tags. Renders nothing if there are none. */
export function DemandTags({ request, colon }: { request: Partial<Demands>; colon?: string }) {
  const colours = useColours();
  const t = useTexts();
  const { WearMin = 0, WearMax = 0, Style = 0, FadeMin = 0, FadeMax = 0 } = request;
  const demands = demandsOf({ WearMin, WearMax, Style, FadeMin, FadeMax }, t, colon);
  if (!demands.length) return null;
  return (
    <Box style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space.xs }}>
      {demands.map(({ text, style }) => (
        <AppText
          key={text}
          size="tiny"
          tone="sub"
          colour={style ? setStreamStyleColor(style, colours) : undefined}
          style={{
            paddingHorizontal: 5,
            lineHeight: 16,
            borderRadius: corner.s,
            overflow: 'hidden',
            backgroundColor: colours.TagBackGroundColor,
          }}
        >
          {text}
        </AppText>
      ))}
    </Box>
  );
}
