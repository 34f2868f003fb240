import { Image, ScrollView, StyleSheet, View } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import { Button } from '@/components/buttons/Button';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { ModalContainer } from '@/components/overlays/Dialog';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { savePicture } from '@/core/helpers/permissions';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { CommonTransparentBlack_40, CommonWhite, DarkThemeColors, ScreenColours } from '@/core/theme/colours';
import { corner, space, topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { getGradePicture } from '../api';

export interface GradePictureParams {
  /** A month, such as "2026-07". */
  yearMonth?: string;
}

/** The month's grade as a picture that can be saved and shared. */
export default function DiagnosisGradeImage() {
  const { yearMonth = '' } = useParams('/DiagnosisGradeImage') ?? {};
  const t = useTexts();
  const page = usePage();
  const { width, insets } = useScreen();
  const { data, failure, refresh } = useApiQuery(getGradePicture, { YearMonth: yearMonth });
  const picture = data?.Base64;
  const save = useAction(async () => picture && savePicture(picture));
  const wide = Math.min(width, 480);
  const height = ((wide - 50) * 525) / 345;
  return (
    <ScreenColours value={DarkThemeColors}>
      <ModalContainer
        isInScreen
        label={t('trade_up_diagnosis')}
        onClose={page.close}
        overlayBackgroundColor={CommonTransparentBlack_40}
        contentStyle={styles.fills}
      >
        <ScrollView
          contentContainerStyle={[
            styles.content,
            { paddingTop: topBarHeight + insets.top, paddingBottom: insets.bottom },
          ]}
        >
          {picture ? (
            <Image
              source={{ uri: picture }}
              accessibilityLabel={t('trade_up_diagnosis')}
              resizeMode="contain"
              style={{ width: wide - 40, height, borderRadius: corner.l }}
            />
          ) : (
            <View style={[styles.missing, { width: wide - 40, height }]}>
              {data || failure ? <FailedView failure={failure} onRetry={() => void refresh()} /> : <LoadingView />}
            </View>
          )}
          <Button
            title={t('save_to_local')}
            isDisabled={!picture}
            isBusy={save.isBusy}
            onPress={() => void save.run()}
            style={{ width: wide - 100 }}
          />
          <ClickImageView icon={CircleX} label={t('close')} size={32} tintColor={CommonWhite} onPress={page.close} />
        </ScrollView>
      </ModalContainer>
    </ScreenColours>
  );
}

const styles = StyleSheet.create({
  fills: { flex: 1 },
  missing: { borderRadius: corner.l, backgroundColor: DarkThemeColors.ItemBackGroundColor },
  content: { flexGrow: 1, gap: space.xl, alignItems: 'center' },
});
