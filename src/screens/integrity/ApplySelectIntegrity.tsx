import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { getIntegrityLevels } from './api';
import { ProgrammePage } from './ProgrammePage';
import { codeOf, LevelCard } from './LevelCard';

/** Lets the user choose the level of the trust programme to apply for. */
export default function ApplySelectIntegrity() {
  const page = usePage();
  const { isCanUp } = useParams('/ApplySelectIntegrity') ?? {};
  const t = useTexts();
  const levels = useApiQuery(getIntegrityLevels, undefined, { empty: [] });
  const [code, setCode] = useState<number>();
  const chosen = levels.data?.find((level) => codeOf(level) === code);

  const apply = () => {
    if (!chosen) ToastUtil.showText(t('integrity_choose_first'));
    else if (isCanUp === false) ToastUtil.showText(t('integrity_no_up'));
    else if (chosen.CanApply) page.navigate('/ApplyIntegrityPassage', { level: code });
  };
  return (
    <ProgrammePage
      bottom={
        <BottomBar>
          <Button
            title={t(chosen && !chosen.CanApply ? 'integrity_soon' : 'integrity_up')}
            onPress={apply}
            style={{ opacity: chosen?.CanApply ? 1 : 0.5 }}
          />
        </BottomBar>
      }
    >
      {levels.failure ? (
        <FailedView failure={levels.failure} />
      ) : levels.isLoading ? (
        <LoadingView />
      ) : levels.data?.length ? (
        levels.data.map((level) => {
          const own = codeOf(level);
          const isBase = own === 0;
          return (
            <LevelCard
              key={own}
              level={level}
              badge={t(isBase ? 'integrity_current' : 'integrity_free')}
              isOn={isBase ? undefined : level === chosen}
              onPress={isBase ? undefined : () => setCode(own)}
            />
          );
        })
      ) : (
        <CommonLoadingEmptyView />
      )}
    </ProgrammePage>
  );
}
