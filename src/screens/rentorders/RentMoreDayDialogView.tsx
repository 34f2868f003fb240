import { useState } from 'react';
import { View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Wheel } from '@/components/forms/Wheel';
import { Sheet } from '@/components/overlays/Layer';
import { AppText } from '@/components/text/AppText';
import { emit } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

/** For how many days a lease is renewed. The renewal dialog below takes the answer. */
export default function RentMoreDayDialogView() {
  const { day, selectDays } = useParams('/RentMoreDayDialogView');
  const screen = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const values = Array.from({ length: day }, (_, at) => String(at + 1));
  const [index, setIndex] = useState(Math.max(0, values.indexOf(String(selectDays))));
  const close = () => Router.close(screen);
  return (
    <Sheet label={t('ob_select_days')} onClose={close}>
      <View style={{ height: 50, flexDirection: 'row', alignItems: 'center' }}>
        <Touchable
          kind="plain"
          label={t('back')}
          hitSlop={0}
          onPress={close}
          style={{ width: 50, height: 50, alignItems: 'center', justifyContent: 'center' }}
        >
          <ArrowLeft size={20} color={colours.SubTitleColor} />
        </Touchable>
        <AppText size="title" bold align="center" accessibilityRole="header" style={{ flex: 1, marginRight: 50 }}>
          {t('ob_select_days')}
        </AppText>
      </View>
      <View style={{ padding: space.l, gap: space.l }}>
        <View style={{ flexDirection: 'row' }}>
          <Wheel label={t('renewal_day')} values={values} index={index} onChange={setIndex} />
        </View>
        <Button
          title={t('sure')}
          onPress={() => {
            close();
            emit('refreshRentData', { selectDays: values[index] ?? '1' });
          }}
        />
      </View>
    </Sheet>
  );
}
