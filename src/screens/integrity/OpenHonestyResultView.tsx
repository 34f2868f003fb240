import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { useBack } from '@/components/layout/useBack';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { Outcome } from '@/components/states/Outcome';
import { AppText } from '@/components/text/AppText';
import { readIntegrityInfo, type IntegrityInfo } from '@/core/api/integrity';
import { isEmpty } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { statusOf } from '@/trade/actions/integrity';
import { ProgrammePage } from './ProgrammePage';
import { LevelCard } from './LevelCard';
import { percentOf } from './percent';
import { leaveProgramme, outcomeOf, showsLevel } from './result';

/** The state of the user's application, or the current level. */
export default function OpenHonestyResultView() {
  const params = useParams('/OpenHonestyResultView');
  const { isUp = true } = params ?? {};
  // New parameters after another application remount the content, so that it loads again.
  const [visit, setVisit] = useState({ params, count: 0 });
  if (visit.params !== params) setVisit({ params, count: visit.count + 1 });
  useBack(leaveProgramme);
  return (
    <ProgrammePage onGoBack={leaveProgramme}>
      <State key={visit.count} isUp={isUp} />
    </ProgrammePage>
  );
}

function State({ isUp }: { isUp: boolean }) {
  const page = usePage();
  const t = useTexts();
  const { data, failure } = useApiQuery(readIntegrityInfo, { IsNeedUpdate: isUp }, { fresh: true });
  if (failure) return <FailedView failure={failure} />;
  if (!data) return <LoadingView />;

  const { LastApplyInfo: application, IsCanUpLevel } = data;
  const apply = (level: number | undefined) =>
    IsCanUpLevel
      ? page.navigate('/ApplyIntegrityPassage', {
          level,
          ...(application?.PayType === level && { applyInfo: application }),
        })
      : ToastUtil.showText(t('integrity_no_up'));
  if (showsLevel(data)) return <Level info={data} onApply={apply} />;

  const { isGood, title, about, values } = outcomeOf(data);
  return (
    <Outcome isGood={isGood} title={title ? t(title) : ''} about={about && t(about, values)}>
      {application && statusOf(application) === -100 && (
        <Button
          title={t('integrity_again')}
          onPress={() => apply(application.PayType)}
          style={{ alignSelf: 'stretch', marginTop: space.l }}
        />
      )}
    </Outcome>
  );
}

function Level({ info, onApply }: { info: IntegrityInfo; onApply: (level: number) => void }) {
  const page = usePage();
  const t = useTexts();
  const { LastSuccessInfo, CanApplyIntegrityPaysInfos: others } = info;
  const level = isEmpty(LastSuccessInfo) ? undefined : LastSuccessInfo;
  return (
    <>
      <View style={{ paddingVertical: space.l, gap: space.s, alignItems: 'center' }}>
        <AppText tone="sub">{t('integrity_your_level')}</AppText>
        <AppText size={30} bold tone="theme">
          {level ? `Lv.${level.PayType}` : '--'}
        </AppText>
        {!!level?.Description && (
          <AppText size={13} tone="sub" align="center" style={{ lineHeight: 19 }}>
            {level.Description}
          </AppText>
        )}
      </View>
      {!!level && level.AviliableRate > 0 && (
        <Grant
          title={t('integrity_can_spend')}
          about={
            <AppText size="small" tone="light">
              {t('integrity_free_transfer')}
            </AppText>
          }
          badge={percentOf(level.AviliableRate, 0)}
        />
      )}
      {!!level && level.CashRate > 0 && (
        <Grant
          title={t('integrity_can_withdraw')}
          about={
            <Touchable
              onPress={() => page.push('/HelpByTypeDetails', { title: t('integrity_how_up'), contentNo: 129 })}
            >
              <AppText size="small" tone="theme">
                {t('integrity_how_up')}
              </AppText>
            </Touchable>
          }
          badge="100%"
        />
      )}
      {level?.IsAnXinBuy && <Grant title={t('integrity_got_mark')} />}
      {(others ?? []).map((other) => (
        <LevelCard key={other.IntegrityPayType} level={other} badge={t('integrity_free')}>
          <Button title={t('integrity_up')} onPress={() => onApply(other.IntegrityPayType)} />
        </LevelCard>
      ))}
    </>
  );
}

function Grant({ title, about, badge }: { title: string; about?: ReactNode; badge?: string }) {
  const colours = useColours();
  return (
    <View
      style={{
        minHeight: 76,
        padding: space.l,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <View style={{ flex: 1, gap: space.xs }}>
        <AppText size={15} bold>
          {title}
        </AppText>
        {about}
      </View>
      {badge ? (
        <AppText size="price" bold tone="theme">
          {badge}
        </AppText>
      ) : (
        <ShieldCheck size={28} color={colours.ThemeColor} />
      )}
    </View>
  );
}
