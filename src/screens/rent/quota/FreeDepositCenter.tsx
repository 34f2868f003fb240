import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { Button } from '@/components/buttons/Button';
import { LeftTextRightTextAndImgView, RowGroup } from '@/components/forms/SettingRows';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { gradient } from '@/components/layout/GradientView';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { ShowsDelay } from '@/core/net/delays';
import { useAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { noRows } from '@/core/net/record';
import { useColours, useIsDark } from '@/core/theme/colours';
import { space, tabularNums, topBarHeight, useScreen } from '@/core/theme/design';

import { getHelpPages } from '@/core/api/help';
import { needRealName } from '@/trade/actions/checks';
import { getDepositFreeQuota, openDepositFreeQuota } from '../api';
import { grouped, leftOf } from './quota';
import { Wave } from './Wave';

/** The help articles about the quota. */
const HELP = '42abada6206c4a88b514a92b8ff37125';
const OPENING = 4000;
const BLOCK = 236;

const orange = 'linear-gradient(90deg, #FFAE4C, #F67027)';

/** The total of deposits that the user needn't pay, and how much of it is left. */
export default function FreeDepositCenter() {
  const page = usePage();
  const colours = useColours();
  const isDark = useIsDark();
  const t = useTexts();
  const { insets, statusBarHeight } = useScreen();
  const quota = useApiQuery(getDepositFreeQuota, undefined, { quiet: true });
  const help = useApiQuery(
    getHelpPages,
    { classId: HELP, isAppUsed: true, pageIndex: 1, pageSize: 100 },
    { quiet: true, empty: noRows },
  );
  const [isOpening, setOpening] = useState(false);

  const open = useAction(async () => {
    await needRealName('credit_needs_name');
    const opened = await callApi(openDepositFreeQuota);
    if (!opened) throw emptyResponse();
    editResponse(getDepositFreeQuota, undefined, () => opened);
    setOpening(true);
    setTimeout(() => setOpening(false), OPENING);
  });
  const explain = () => page.tell({ title: t('zel_quata_up'), message: t('zel_quata_up_tip'), textAlign: 'left' });

  const record = isOpening ? undefined : quota.data;
  const left = record && leftOf(record);
  const isClosed = !!record && !record.Status;
  const hasQuota = !isClosed && !quota.failure && !quota.isLoading;
  const top = statusBarHeight + topBarHeight;
  const sky = isDark ? '#E5924E, #693C18' : '#FFA75F, #FFE3CC';

  return (
    <View style={{ flex: 1 }}>
      <View
        style={[
          { height: top + BLOCK, backgroundColor: colours.ItemBackGroundColor },
          hasQuota && gradient(`linear-gradient(180deg, ${sky})`),
        ]}
      >
        {hasQuota && <Wave share={left?.share ?? 0} height={BLOCK} colour={isDark ? '#F67027' : '#FFFFFF'} />}
        <CommonNavigationHeader title={t('mine_free_center')} titleColor={colours.MainTitleColor} />
        {quota.failure ? (
          <FailedView failure={quota.failure} />
        ) : quota.isLoading ? (
          <LoadingView />
        ) : (
          <View style={{ flex: 1, paddingHorizontal: 15, paddingBottom: space.l, alignItems: 'center' }}>
            <View style={{ flex: 1, gap: space.s, alignItems: 'center', justifyContent: 'center' }}>
              {isClosed ? (
                <>
                  <ShieldCheck size={56} strokeWidth={1.4} color="#F67027" />
                  <AppText size={20} align="center" style={{ lineHeight: 28 }}>
                    {t('zel_quata_not_open')}
                  </AppText>
                </>
              ) : (
                <>
                  <AppText size={13} colour={isDark ? '#FFFFFF' : '#903301'}>
                    {t('quota_left')}
                  </AppText>
                  <AppText size={34} bold colour={isDark ? '#FFFFFF' : '#903301'} style={tabularNums}>
                    {left?.text ?? '--'}
                  </AppText>
                  <AppText size={15} colour={isDark ? '#FFFFFF' : '#903301'} style={tabularNums}>
                    {t('zel_quata', { count: record ? grouped(record.Quota) : '--' })}
                  </AppText>
                </>
              )}
            </View>
            <Button
              title={t(isClosed ? 'spb_open_right_now' : isOpening ? 'zel_quata_opening' : 'zel_quata_up')}
              gradientString={orange}
              isBusy={open.isBusy || isOpening}
              onPress={() => void (isClosed ? open.run() : explain())}
              style={{ alignSelf: 'stretch' }}
            />
          </View>
        )}
      </View>
      <ScrollView contentContainerStyle={{ padding: space.m, paddingBottom: insets.bottom + space.xl, gap: space.m }}>
        <AppText size="title" align="center" accessibilityRole="header" style={{ marginTop: space.s }}>
          {t('mine_help_center')}
        </AppText>
        {help.failure ? (
          <FailedView failure={help.failure} />
        ) : help.isLoading ? (
          <ShowsDelay value={false}>
            <LoadingView />
          </ShowsDelay>
        ) : (
          <RowGroup>
            {(help.data?.PageResult ?? []).map(({ Id, HelpTitle }) => (
              <LeftTextRightTextAndImgView key={Id} id={Id} title={HelpTitle} />
            ))}
          </RowGroup>
        )}
      </ScrollView>
    </View>
  );
}
