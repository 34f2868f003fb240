import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Chip } from '@/components/filter/Chips';
import { Sheet } from '@/components/overlays/Dialog';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { flowTypes, toggleType } from './flows';

interface AllTypeDialogProps {
  chosen: readonly number[];
  clickBack: () => void;
  clickSure: (chosen: number[]) => void;
}

/** A sheet that filters the wallet's records by type. */
export function AllTypeDialog({ chosen: before, clickBack, clickSure }: AllTypeDialogProps) {
  const t = useTexts();
  const [chosen, setChosen] = useState<number[]>([...before]);
  return (
    <Sheet
      title={t('wallet_choose_types')}
      onClose={clickBack}
      bottom={<Button title={t('sure')} onPress={() => clickSure(chosen)} style={{ margin: space.l }} />}
    >
      <View style={{ padding: space.l, gap: space.s, flexDirection: 'row', flexWrap: 'wrap' }}>
        {flowTypes.map(({ key, title }) => (
          <Chip
            key={key}
            title={t(title)}
            isOn={chosen.includes(key)}
            onPress={() => setChosen(toggleType(chosen, key))}
            style={{ flexBasis: '30%', flexGrow: 1, height: 40 }}
          />
        ))}
      </View>
    </Sheet>
  );
}
