/*
 * Shows the components for amounts, months, facts and results with made-up figures and no
 * requests. The amount, the month and the segment are held in state here and passed back down, so
 * those three inputs can be tried out; the other samples are fixed.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Segments } from '@/components/buttons/Segments';
import { AmountField } from '@/components/forms/AmountField';
import { MonthFilter } from '@/components/forms/MonthFilter';
import { RowGroup } from '@/components/forms/SettingRows';
import { FactRow } from '@/components/layout/FactRow';
import { Figure, Figures, FundsCard } from '@/components/layout/FundsCard';
import { ProgressBar } from '@/components/layout/ProgressBar';
import { Outcome } from '@/components/states/Outcome';
import { Fact } from '@/components/text/Fact';
import { useColours } from '@/core/theme/colours';
import { Sample } from './Sample';
import type { Section } from './sections';

function Money() {
  const colours = useColours();
  // Kept as text, so what is typed passes through unchanged, such as a half-written "12.". The
  // "all" button writes '1234.5', the same sum as the large figure on the card.
  const [amount, setAmount] = useState('100');
  // Year and month as text, in the form that MonthFilter takes and that onChange has to give back.
  const [month, setMonth] = useState('2026-07');
  // A position among the three titles, so 0 to 2; it starts at the first.
  const [segment, setSegment] = useState(0);
  // The card's figures agree: 1200 and 34.5 make the 1234.5 above them. The last one is passed
  // undefined on purpose, to show an amount that isn't known as distinct from one of 0. Of the two
  // Outcome samples, the second leaves out the about text.
  return (
    <>
      <Sample name="FundsCard">
        <FundsCard>
          <Figure isLarge title="余额(元)" amount={1234.5} />
          <Figures>
            <Figure title="可用" amount={1200} />
            <Figure title="待结算" amount={34.5} onPress={() => undefined} />
            <Figure title="未知" amount={undefined} />
          </Figures>
        </FundsCard>
      </Sample>
      <Sample name="AmountField">
        <AmountField
          title="金额"
          value={amount}
          onChangeText={setAmount}
          all={{ title: '全部', onPress: () => setAmount('1234.5') }}
        />
      </Sample>
      <Sample name="MonthFilter">
        <MonthFilter month={month} onChange={setMonth} />
      </Sample>
      <Sample name="Segments">
        <Segments titles={['今日', '近7天', '累计']} index={segment} onChange={setSegment} />
      </Sample>
      <Sample name="ProgressBar">
        <ProgressBar progress={0.3} height={8} barColor={colours.PlateGrayColor} fillColor={colours.ThemeColor} />
      </Sample>
      <Sample name="Fact">
        <Fact title="手续费">¥1.20</Fact>
        <Fact title="预计收入" tone="price" bold>
          ¥58.80
        </Fact>
      </Sample>
      <Sample name="FactRow">
        <RowGroup>
          <FactRow title="单号" value="202607310001" canCopy />
          <FactRow title="状态" value="处理中" />
        </RowGroup>
      </Sample>
      <Sample name="Outcome">
        <View style={{ flexDirection: 'row' }}>
          <View style={{ flex: 1 }}>
            <Outcome isGood title="提交成功" about="请耐心等待" />
          </View>
          <View style={{ flex: 1 }}>
            <Outcome isGood={false} title="审核失败" />
          </View>
        </View>
      </Sample>
    </>
  );
}

export const moneySections: readonly Section[] = [{ title: '资金', draw: Money }];
