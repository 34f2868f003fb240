import { useState } from 'react';
import { View } from 'react-native';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { AppText } from '@/components/text/AppText';
import { useScreen } from '@/core/theme/design';
import { GradientBorderBox } from './GradientBorderBox';

const warning = { icon: CircleAlert, line: '#FF8826', ground: 'rgba(255, 132, 0, 0.17)', text: '#FF9A4A' };
const good = { icon: CircleCheck, line: '#3F9E5C', ground: 'rgba(63, 158, 92, 0.2)', text: '#7FD08A' };

/** An orange notice above a list; green for good news. */
export function NoticeBanner({ text, isGood = false }: { text: string; isGood?: boolean }) {
  const { width } = useScreen();
  const look = isGood ? good : warning;
  const [textHeight, setTextHeight] = useState(16);
  return (
    <View accessibilityRole="alert" style={{ paddingVertical: 10, alignItems: 'center' }}>
      <GradientBorderBox
        width={width - 30}
        height={10 + textHeight}
        borderRadius={2}
        borderWidth={0.5}
        colors={[look.line, look.line]}
        backgroundColor={look.ground}
      >
        <View style={{ paddingHorizontal: 10, paddingVertical: 5, flexDirection: 'row', gap: 6 }}>
          <look.icon size={12} color={look.line} style={{ marginTop: 2 }} />
          <View
            style={{ flex: 1 }}
            onLayout={({ nativeEvent }) => setTextHeight(Math.max(16, nativeEvent.layout.height))}
          >
            <AppText size={11} colour={look.text} style={{ lineHeight: 16 }}>
              {text}
            </AppText>
          </View>
        </View>
      </GradientBorderBox>
    </View>
  );
}
