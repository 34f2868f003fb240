import { useState } from 'react';
import { View } from 'react-native';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { AppText } from '@/components/text/AppText';
import { useScreen } from '@/core/theme/design';
import { GradientBorderBox } from './GradientBorderBox';

const ORANGE = 'rgba(255, 136, 38, 1)';
const LINE = 16;

/** What people have to know about a list, in orange above it. */
export function NoticeBanner({ text }: { text: string }) {
  const { width } = useScreen();
  const [lines, setLines] = useState(1);
  const height = 10 + lines * LINE;
  return (
    <View accessibilityRole="alert" style={{ paddingVertical: 10, alignItems: 'center' }}>
      <GradientBorderBox
        width={width - 30}
        height={height}
        borderRadius={2}
        borderWidth={0.5}
        colors={[ORANGE, ORANGE]}
        backgroundColor="rgba(255, 132, 0, 0.17)"
      >
        <View style={{ paddingHorizontal: 10, paddingVertical: 5, flexDirection: 'row', gap: 6 }}>
          <CircleAlert size={12} color={ORANGE} style={{ marginTop: 2 }} />
          <View
            style={{ flex: 1 }}
            onLayout={({ nativeEvent }) => setLines(Math.max(1, Math.round(nativeEvent.layout.height / LINE)))}
          >
            <AppText size={11} colour="#FF9A4A" style={{ lineHeight: LINE }}>
              {text}
            </AppText>
          </View>
        </View>
      </GradientBorderBox>
    </View>
  );
}
