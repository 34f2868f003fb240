import { View } from 'react-native';
import { RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { Toggle } from '@/components/forms/Toggle';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { space } from '@/core/theme/design';
import { getAddedServices, updateAddedServices } from '../api';

/** The services for owners: the platform can accept the Steam offers that return their items. */
export default function AddedService() {
  const page = usePage();
  const t = useTexts();
  const services = useApiQuery(getAddedServices, undefined, { quiet: true });
  const isOn = services.data?.AutoConfirmReturnOffer === true;
  const change = useQuickAction(async (AutoConfirmReturnOffer: boolean) => {
    const isSure =
      AutoConfirmReturnOffer ||
      (await page.ask({ title: t('auto_return_off'), message: t('auto_return_off_about'), textAlign: 'left' }));
    if (!isSure) return;
    await callApi(updateAddedServices, { AutoConfirmReturnOffer });
    editResponse(getAddedServices, undefined, (now) => ({ ...now, AutoConfirmReturnOffer }));
  });
  if (services.failure) return <FailedView failure={services.failure} />;
  if (services.isLoading) return <PageLoading />;
  return (
    <SettingsPage>
      <RowGroup>
        <View style={{ padding: space.l, gap: space.s }}>
          <View style={{ gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
            <AppText size={15} style={{ flex: 1 }}>
              {t('auto_return')}
            </AppText>
            <Toggle
              label={t('auto_return')}
              isOn={isOn}
              isBusy={change.isBusy}
              onChange={() => void change.run(!isOn)}
            />
          </View>
          <AppText size={13} tone="light" style={{ lineHeight: 19 }}>
            {t('auto_return_about')}
          </AppText>
        </View>
      </RowGroup>
    </SettingsPage>
  );
}
