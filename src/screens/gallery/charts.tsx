import { LineChart } from '@/components/charts/LineChart';
import { day, getTotalTime } from '@/core/helpers/time';
import { Sample } from './Sample';
import type { Section } from './sections';

const start = getTotalTime('2025-03-01 00:00:00');
const wave = (count: number, base: number, step = 1) =>
  Array.from({ length: count }, (_, place) => ({
    x: start + place * step * day,
    y: Number((base + Math.sin(place / 3) * base * 0.1 + place * 0.2).toFixed(2)),
  }));
const price = (value: number) => `¥ ${value}`;

const Charts = () => (
  <>
    <Sample name="LineChart, times, isOnRight" isBare>
      <LineChart
        height={260}
        formatAxis={price}
        series={[
          { name: '市场价格', colour: '#FFAA3E', points: wave(90, 60), format: price },
          { name: 'Steam价格', colour: '#6AD070', points: wave(45, 80, 2), format: price },
          { name: '短租', colour: '#519DF6', points: wave(90, 0.6), format: price, isOnRight: true },
        ]}
      />
    </Sample>
    <Sample name="isSmooth, hasMarkers, labels, canHide" isBare>
      <LineChart
        height={220}
        isSmooth
        hasMarkers
        canHide
        labels={['03/01', '03/02', '03/03', '03/04', '03/05']}
        formatAxis={(value) => `${value}%`}
        series={[
          { name: '出售收益', colour: '#519DF6', points: [1, 3, 2, 4, 4.5].map((y, x) => ({ x, y })) },
          { name: '最高收益', colour: '#FFAA3E', points: [5, 4, 5, 6, 8].map((y, x) => ({ x, y })) },
        ]}
      />
    </Sample>
  </>
);

export const chartSections: readonly Section[] = [{ title: '图表', draw: Charts }];
