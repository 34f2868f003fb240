import { useState } from 'react';
import { View } from 'react-native';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { Button } from '@/components/buttons/Button';
import { Picture } from '@/components/images/Picture';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { useCountdown } from '@/core/helpers/useCountdown';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { unbindProvider, type ServiceProviderInfo } from './api';

export interface UnBindParams {
  serverInfo?: ServiceProviderInfo;
}

const WAIT = 5;
const LONGEST = 8;

/** Removes a service provider's access. Returns to the settings after some seconds. */
export default function ApplyOpenServiceUnBind() {
  const {
    ID = '',
    ServiceProviderHead = '',
    ServiceProviderName: name = '',
  } = useParams('/ApplyOpenServiceUnBind').serverInfo ?? {};
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  useHeader({ title: name.length > LONGEST ? `${name.slice(0, LONGEST)}...` : name });
  const [doneAt, setDoneAt] = useState<number>();
  const seconds = useCountdown(doneAt === undefined ? undefined : { inSeconds: WAIT, since: doneAt }, page.close);
  const unbind = useAction(async () => {
    if (!(await page.ask({ title: t('setting_unbind'), message: t('setting_unbind_tip') }))) return;
    await callApi(unbindProvider, { id: ID }, { ifUnanswered: page.close });
    setDoneAt(Date.now());
  });
  const isDone = doneAt !== undefined;
  return (
    <View style={{ flex: 1, alignItems: 'center', paddingTop: 56, paddingHorizontal: 15, gap: space.m }}>
      {isDone ? (
        <CircleCheck size={86} strokeWidth={1.3} color={colours.PublicityColor} />
      ) : (
        <Picture address={ServiceProviderHead} width={86} height={86} style={{ borderRadius: 10 }} />
      )}
      <AppText size="title" bold align="center">
        {isDone ? t('setting_unbind_success') : name}
      </AppText>
      <AppText tone="sub" align="center">
        {isDone ? t('setting_last_time', { count: seconds }) : t('setting_service_for', { name })}
      </AppText>
      {!isDone && (
        <Button
          title={t('setting_unbind')}
          isBusy={unbind.isBusy}
          onPress={() => void unbind.run()}
          style={{ alignSelf: 'stretch', marginTop: space.xl }}
        />
      )}
    </View>
  );
}
