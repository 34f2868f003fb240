import { useState } from 'react';
import { Wheel } from '@/components/forms/Wheel';
import { WheelSheet } from '@/components/forms/WheelSheet';

interface RealNameCardDialogProps {
  title: string;
  datas: readonly string[];
  /** The selected value. */
  select: string;
  clickBack: () => void;
  clickSure: (chosen: string) => void;
}

/** A sheet with a picker wheel, for documents and countries. */
export function RealNameCardDialog({ title, datas, select, clickBack, clickSure }: RealNameCardDialogProps) {
  const [index, setIndex] = useState(Math.max(0, datas.indexOf(select)));
  return (
    <WheelSheet title={title} onSure={() => clickSure(datas[index] ?? select)} onClose={clickBack}>
      <Wheel label={title} values={datas} index={index} onChange={setIndex} />
    </WheelSheet>
  );
}
