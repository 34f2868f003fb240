import { StyleSheet, View } from 'react-native';
import { Circle, G, Line, Text } from 'react-native-svg';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, size, space, tabularNums } from '@/core/theme/design';

const TOOLTIP = 168;

interface ChartAxis {
  ticks: readonly number[];
  labels: readonly string[];
}

/** The distance of a value from the top of the plot. */
export const heightOf = (value: number, { ticks }: ChartAxis, height: number): number => {
  const [low, high] = [ticks[0]!, ticks.at(-1)!];
  return (1 - (value - low) / (high - low || 1)) * height;
};

interface AxesProps {
  width: number;
  height: number;
  left: ChartAxis;
  right: ChartAxis | undefined;
  marks: readonly { x: number; label: string }[];
  hasVerticalLines: boolean | undefined;
}

/** The labels around the plot, and the lines across it. */
export function Axes({ width, height, left, right, marks, hasVerticalLines }: AxesProps) {
  const colours = useColours();
  const line = { stroke: colours.PlateGrayColor, strokeWidth: 0.5 };
  const label = { fontSize: size.tiny, fill: colours.LightGrayTitleColor };
  return (
    <>
      {left.ticks.map((value, index) => {
        const y = heightOf(value, left, height);
        return (
          <G key={value}>
            <Line x1={0} x2={width} y1={y} y2={y} {...line} />
            <Text x={-6} y={y + 3.5} textAnchor="end" {...label}>
              {left.labels[index]}
            </Text>
          </G>
        );
      })}
      {right?.ticks.map((value, index) => (
        <Text key={value} x={width + 6} y={heightOf(value, right, height) + 3.5} {...label}>
          {right.labels[index]}
        </Text>
      ))}
      {marks.map((mark) => (
        <G key={mark.x} x={mark.x} y={height}>
          <Line y1={hasVerticalLines ? -height : -3} y2={0} {...line} />
          <Text y={15} textAnchor="middle" {...label}>
            {mark.label}
          </Text>
        </G>
      ))}
    </>
  );
}

interface CrosshairProps {
  x: number;
  height: number;
  rows: readonly { name: string; colour: string; at: { x: number; y: number } }[];
}

/** A vertical line at `x`, with a dot on each series. */
export function Crosshair({ x, height, rows }: CrosshairProps) {
  const colours = useColours();
  return (
    <>
      <Line x1={x} x2={x} y1={0} y2={height} stroke={colours.SubLightGrayTitleColor} strokeDasharray="3,3" />
      {rows.map(({ name, colour, at }) => (
        <Circle key={name} cx={at.x} cy={at.y} r={4} fill={colour} stroke={colours.whiteBgColor} strokeWidth={1.5} />
      ))}
    </>
  );
}

interface TooltipProps {
  x: number;
  width: number;
  title: string;
  rows: readonly { name: string; colour: string; text: string }[];
}

/** Lists the values at `x`, on the side of the plot with more room. */
export const Tooltip = ({ x, width, title, rows }: TooltipProps) => (
  <View style={[styles.tooltip, x > width / 2 ? { right: width - x + space.s } : { left: x + space.s }]}>
    <AppText size="small" colour="#FFFFFF" style={tabularNums}>
      {title}
    </AppText>
    {rows.map(({ name, colour, text }) => (
      <View key={name} style={styles.row}>
        <View style={[styles.dot, { backgroundColor: colour }]} />
        <AppText size="small" colour="#FFFFFF" numberOfLines={1} style={styles.name}>
          {name}
        </AppText>
        <AppText size="small" colour="#FFFFFF" style={tabularNums}>
          {text}
        </AppText>
      </View>
    ))}
  </View>
);

interface LegendProps {
  series: readonly { name: string; colour: string }[];
  /** The names of the hidden lines. */
  hidden: readonly string[];
  /** Without it, no line can be hidden. */
  onChange: ((hidden: readonly string[]) => void) | undefined;
}

export const Legend = ({ series, hidden, onChange }: LegendProps) => (
  <View style={styles.legend}>
    {series.map(({ name, colour }) => {
      const isHidden = hidden.includes(name);
      return (
        <Touchable
          key={name}
          disabled={!onChange}
          accessibilityRole={onChange ? 'checkbox' : 'text'}
          accessibilityState={onChange ? { checked: !isHidden } : undefined}
          style={[styles.entry, { opacity: isHidden ? 0.4 : 1 }]}
          onPress={() => onChange?.(isHidden ? hidden.filter((each) => each !== name) : [...hidden, name])}
        >
          <View style={[styles.dash, { backgroundColor: colour }]} />
          <AppText size="small" tone="light">
            {name}
          </AppText>
        </Touchable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  tooltip: {
    position: 'absolute',
    top: 0,
    maxWidth: TOOLTIP,
    padding: space.s,
    gap: space.xs,
    borderRadius: corner.s,
    backgroundColor: 'rgba(47,48,67,0.9)',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  name: { flexShrink: 1, flexGrow: 1 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: space.xl },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 40 },
  dash: { width: 14, height: 3, borderRadius: 2 },
});
