import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { LeftTextRightTextAndImgView, RowGroup, SettingsPage, SwitchRow } from '@/components/forms/SettingRows';
import { Toggle } from '@/components/forms/Toggle';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getCheckMoreSteamInfo } from '@/core/account/steamAccounts';
import { getTip } from '@/core/api/tips';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { space, tabularNums } from '@/core/theme/design';
import { getShop, setShopClosingTime, setShopOnline, type ShopInfo } from './api';
import { TimePickerDialog } from './TimePickerDialog';
import { useShop } from './useShop';

export interface StoreManagementParams {
  /** The shop's record, if the opener has loaded it. */
  shopInfo?: ShopInfo;
}

/** The server's code for the Steam check before a shop opens. */
const TO_SELL = '102';

/** The time at which the shop closes, such as "22:30". Servers also send malformed times. */
const closingTime = (time: string | null | undefined): string =>
  /^([01]\d|2[0-3]):[0-5]\d$/.test(time ?? '') ? time! : '00:00';

const edit = (change: Partial<ShopInfo>) => void editResponse(getShop, undefined, (now) => ({ ...now, ...change }));

/** The settings of the user's shop: its name, whether it is open, and when it closes automatically. */
export default function StoreManagement() {
  const page = usePage();
  const t = useTexts();
  const params = useParams('/StoreManagement');
  const { data: loaded, failure, refresh } = useShop();
  const shop = loaded ?? params?.shopInfo;
  const tip = useApiQuery(getTip, { tipType: 1 }, { quiet: true }).data?.tipContent;
  const [isPicking, setPicking] = useState(false);
  useEffect(() => void refresh(), [refresh]);

  const open = useQuickAction(async (IsOnline: boolean) => {
    const question = { title: t('ss_shop_out_line_tip'), sure: t('ss_out_line') };
    if (!IsOnline && !(await page.ask(question))) return;
    if (IsOnline) await ToastUtil.showLoading(getCheckMoreSteamInfo(TO_SELL), t('ss_checking_tip'));
    await callApi(setShopOnline, { IsOnline });
    edit({ ShopIsOnLine: IsOnline });
  });
  const plan = useQuickAction(async (isAutoOffLine: boolean, time: string) => {
    await callApi(setShopClosingTime, { isAutoOffLine, time });
    edit({ ShopIsAutoOffLine: isAutoOffLine, AutoOffLineTime: time });
    return ToastUtil.showText(t(isAutoOffLine ? 'sale_auto_out_line_open' : 'sale_auto_out_line_off'));
  });

  if (!shop) return failure ? <FailedView failure={failure} /> : <PageLoading />;
  const time = closingTime(shop.AutoOffLineTime);
  const closes = shop.ShopIsAutoOffLine;
  const closeByItself = async () => {
    if (await page.ask({ title: t('ss_auto_out_line_tip') })) await plan.run(true, time);
  };
  return (
    <>
      <SettingsPage>
        <RowGroup tip={t('sale_shop_change_state_tip')}>
          <LeftTextRightTextAndImgView
            title={t('ss_shop_name')}
            value={shop.ShopName || t('ss_not_yet_set')}
            onPress={() => page.push('/EditShopName', { name: shop.ShopName })}
          />
          <SwitchRow
            title={t('ss_shop_online')}
            isOn={shop.ShopIsOnLine}
            isBusy={open.isBusy}
            onChange={(isOn) => void open.run(isOn)}
          />
          <View
            style={{
              minHeight: 52,
              paddingHorizontal: space.l,
              gap: space.m,
              flexDirection: 'row',
              alignItems: 'center',
            }}
          >
            <AppText size={15} style={{ flex: 1 }}>
              {t('ss_auto_out_line')}
            </AppText>
            {closes && (
              <Touchable
                label={`${t('setting_offline_time')}, ${time}`}
                disabled={plan.isBusy}
                onPress={() => setPicking(true)}
                style={{ height: 40, justifyContent: 'center' }}
              >
                <AppText size={15} tone="theme" style={tabularNums}>
                  {time}
                </AppText>
              </Touchable>
            )}
            <Toggle
              label={t('ss_auto_out_line')}
              isOn={closes}
              isBusy={plan.isBusy}
              onChange={(isOn) => void (isOn ? closeByItself() : plan.run(false, time))}
            />
          </View>
        </RowGroup>
        {!!tip && (
          <View style={{ paddingHorizontal: space.l }}>
            <ServerHtml html={tip} />
          </View>
        )}
      </SettingsPage>
      {isPicking && (
        <TimePickerDialog
          time={time}
          onClose={() => setPicking(false)}
          onSure={(next) => {
            setPicking(false);
            void plan.run(true, next);
          }}
        />
      )}
    </>
  );
}
