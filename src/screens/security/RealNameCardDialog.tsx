import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Wheel } from '@/components/forms/Wheel';
import { Sheet } from '@/components/overlays/Layer';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';

interface RealNameCardDialogProps {
  title: string;
  datas: readonly string[];
  /** The present choice. */
  select: string;
  clickBack: () => void;
  clickSure: (chosen: string) => void;
}

/** A sheet with a wheel: documents, countries. */
export function RealNameCardDialog({ title, datas, select, clickBack, clickSure }: RealNameCardDialogProps) {
  const t = useTexts();
  const [index, setIndex] = useState(Math.max(0, datas.indexOf(select)));
  return (
    <Sheet label={title} onClose={clickBack}>
      <SheetHeader title={title} onClose={clickBack} />
      <View style={{ flexDirection: 'row', paddingHorizontal: space.l }}>
        <Wheel label={title} values={datas} index={index} onChange={setIndex} />
      </View>
      <Button title={t('sure')} onPress={() => clickSure(datas[index] ?? select)} style={{ margin: space.l }} />
    </Sheet>
  );
}
