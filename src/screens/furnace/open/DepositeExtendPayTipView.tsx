import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';

export interface DepositNoticeParams {
  FurnaceID: string;
  FurnaceNum: string;
  FurnaceTitle: string;
  /** Whether closing the dialog also closes the screen below. */
  isBottomClick?: boolean;
}

/** Says that one of the user's furnaces still needs a part of its deposit. No other furnace can be opened before that is paid. */
export default function DepositeExtendPayTipView() {
  const { FurnaceID, FurnaceNum, FurnaceTitle, isBottomClick } = useParams('/DepositeExtendPayTipView');
  const page = usePage();
  const t = useTexts();
  const colours = useColours();
  const close = () => (isBottomClick ? Router.pop(2) : page.close());
  const copy = () => copyAndTell(FurnaceNum);
  return (
    <Dialog
      isInScreen
      onClose={close}
      label={t('deposit_extend_title')}
      header={<SheetHeader title={t('deposit_extend_title')} onClose={close} />}
      style={{ maxWidth: 320 }}
    >
      <View style={styles.content}>
        <AppText style={{ lineHeight: 21 }}>{t('deposit_extend_description')}</AppText>
        <View style={[styles.box, { backgroundColor: colours.BackGroundColor }]}>
          {!!FurnaceTitle && (
            <View>
              <AppText size="small" tone="light">
                {t('furnace_name')}
              </AppText>
              <AppText size="large">{FurnaceTitle}</AppText>
            </View>
          )}
          <View>
            <AppText size="small" tone="light">
              {t('furnace_number_tip')}
            </AppText>
            <View style={styles.number}>
              <AppText size="large" numberOfLines={1} style={{ flexShrink: 1 }}>
                {FurnaceNum}
              </AppText>
              <Touchable onPress={() => void copy()}>
                <AppText tone="theme">{t('copy')}</AppText>
              </Touchable>
            </View>
          </View>
        </View>
        <View style={{ gap: space.xs }}>
          {(['deposit_extend_warning', 'deposit_extend_note'] as const).map((note) => (
            <AppText key={note} size="small" colour={CommonF67027}>
              {t(note)}
            </AppText>
          ))}
        </View>
        <Button
          title={t('go_extend')}
          onPress={() => Router.replace('/FurnaceInfnDetailView', { FurnaceID })}
          style={{ minWidth: 190, alignSelf: 'center' }}
        />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.xl, paddingBottom: space.xl, gap: space.l },
  box: { padding: space.m, gap: space.m, borderRadius: corner.m },
  number: { gap: space.m, flexDirection: 'row', alignItems: 'center' },
});
