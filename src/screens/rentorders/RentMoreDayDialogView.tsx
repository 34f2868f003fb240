import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Wheel } from '@/components/forms/Wheel';
import { Sheet } from '@/components/overlays/Dialog';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { space } from '@/core/theme/design';

/** Chooses the number of days by which a lease is renewed. */
export default function RentMoreDayDialogView() {
  const { day, selectDays, onChoose } = useParams('/RentMoreDayDialogView');
  const page = usePage();
  const t = useTexts();
  const values = Array.from({ length: day }, (_, at) => String(at + 1));
  const [index, setIndex] = useState(Math.max(0, values.indexOf(String(selectDays))));
  return (
    <Sheet
      label={t('ob_select_days')}
      onClose={page.close}
      header={<SheetHeader title={t('ob_select_days')} onBack={page.close} />}
      bottom={
        <Button
          title={t('sure')}
          onPress={() => {
            page.close();
            onChoose(values[index] ?? '1');
          }}
          style={{ margin: space.l }}
        />
      }
    >
      <View style={{ flexDirection: 'row', paddingHorizontal: space.l }}>
        <Wheel label={t('renewal_day')} values={values} index={index} onChange={setIndex} />
      </View>
    </Sheet>
  );
}
