import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { LeftTextRightTextAndImgView, RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { Picture } from '@/components/images/Picture';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { space } from '@/core/theme/design';
import { getHelpOverview } from '../api';

/** The categories of help articles, and frequent questions. */
export default function HelpCenter() {
  const page = usePage();
  const t = useTexts();
  const { data, failure } = useApiQuery(getHelpOverview, undefined);
  if (failure) return <FailedView failure={failure} />;
  if (!data) return <PageLoading />;
  return (
    <SettingsPage>
      <RowGroup>
        <View style={styles.grid}>
          {data.HelpInfoList?.map(({ HelpClass, HelpClassId, HelpClassIcon }) => (
            <Touchable
              key={HelpClassId}
              hitSlop={0}
              onPress={() => page.push('/CommonProblem', { title: HelpClass, helpClassId: HelpClassId })}
              style={styles.cell}
            >
              {!!HelpClassIcon && <Picture address={HelpClassIcon} width={40} height={40} />}
              <AppText size="small" align="center" numberOfLines={2}>
                {HelpClass}
              </AppText>
            </Touchable>
          ))}
        </View>
      </RowGroup>
      {!!data.CommonQuestions?.length && (
        <RowGroup title={t('common_questions')}>
          {data.CommonQuestions.map(({ Title, Id }) => (
            <LeftTextRightTextAndImgView key={Id} title={Title} id={String(Id)} />
          ))}
        </RowGroup>
      )}
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingVertical: space.s },
  cell: {
    width: '25%',
    minHeight: 84,
    padding: space.xs,
    paddingTop: space.s,
    gap: space.s,
    alignItems: 'center',
  },
});
