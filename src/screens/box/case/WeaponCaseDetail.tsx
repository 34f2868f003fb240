import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Hourglass from 'lucide-react-native/icons/hourglass';
import PackageOpen from 'lucide-react-native/icons/package-open';
import PackageCheck from 'lucide-react-native/icons/package-check';
import Share2 from 'lucide-react-native/icons/share-2';
import { Button } from '@/components/buttons/Button';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { BottomBar } from '@/components/layout/BottomBar';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { gradient } from '@/components/layout/GradientView';
import { Refreshable } from '@/components/lists/Refreshable';
import { CommonListViewFooter, FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { accMul, toMoney } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { Snapshot } from '@/platform/snapshot';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { useOnceOrdered } from '@/trade/payment/usePaymentEnd';
import { getCaseDetail, getTopItems, type CaseDetail } from '../api';
import { accent } from '../colours';
import { FloatingRefresh } from '../widgets/FloatingRefresh';
import { EmptySection } from '../widgets/Empty';
import { BuyCaseCountModal } from './BuyCaseCountModal';
import { canBuy, limitCount, limitsOf } from './count';
import { CaseOpenStatRow } from './CaseOpenStatRow';
import { SectionTitle } from './SectionTitle';
import { ShareFooter } from './ShareFooter';
import { TopItems } from './TopItems';
import { useCasePicture } from './useCasePicture';

/** The page of a set of cases: its contents, its owner, and the owner's latest results. */
export default function WeaponCaseDetail() {
  const page = usePage();
  const { goodsInfo } = useParams('/WeaponCaseDetail');
  const { GoodsNum } = goodsInfo;
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const [isChoosing, setChoosing] = useState(false);
  const content = useRef<View>(null);
  const picture = useCasePicture(content);

  const detail = useApiQuery(getCaseDetail, { GoodsNum }, { fresh: true });
  const isGone = !!detail.failure?.isGone;
  const set: CaseDetail = { ...(detail.data ?? goodsInfo), GoodsNum, ...(isGone && { RemainingCount: 0 }) };
  const limits = limitsOf(set);
  const { BoxsDayRecord } = set;
  const SteamId = BoxsDayRecord?.SellerSteamId;
  const tops = useApiQuery(
    getTopItems,
    { SteamId: SteamId ?? '', TopsCount: 3, Is24Hours: true },
    { when: !!SteamId, quiet: true, empty: [] },
  );
  const [chosen, setChosen] = useState(0);
  useOnceOrdered(() => setChosen(0));
  // The chosen count may exceed the remaining cases.
  const count = limitCount(chosen, limits);

  const refresh = () => Promise.all([detail.refresh(), ...(SteamId ? [tops.refresh()] : [])]);

  const buy = useAction(async (buyCount: number) => {
    if (!canBuy(buyCount, set)) return ToastUtil.showText(t('box_stock_too_small'));
    return getGotoCashDesk(page, {
      type: CashDeskType.buyCases,
      money: toMoney(accMul(buyCount, set.UnitPrice)),
      goodsNums: [GoodsNum],
      unitPrice: set.UnitPrice,
      buyCount,
      goodsType: set.GoodsType,
    });
  });

  const openOwner = SteamId
    ? () =>
        page.push('/WeaponCaseOwnerContainer', {
          userInfo: { SteamId, SellerHead: set.SellerHead, SellerUserName: set.SellerUserName },
          caseInfo: set,
        })
    : undefined;

  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader
        title={t('box_detail_title')}
        backgroundColor={colours.BackGroundColor}
        rightButton={<ClickImageView icon={Share2} label={t('share')} size={20} onPress={picture.take} />}
      />
      <Refreshable onRefresh={refresh} hasButton style={{ flex: 1 }}>
        {({ refreshControl, onScroll }) => (
          <ScrollView
            refreshControl={refreshControl}
            onScroll={onScroll && (({ nativeEvent }) => onScroll(nativeEvent))}
            scrollEventThrottle={32}
          >
            {/* Shown when the reload has failed, since price and stock may be outdated. */}
            {detail.data && detail.latestFailure && (
              <CommonListViewFooter state="failed" height={40} onRetry={() => void detail.refresh()} />
            )}
            <Snapshot
              ref={content}
              isTaking={picture.isTaking}
              style={{ padding: 15, backgroundColor: colours.BackGroundColor }}
            >
              <View style={[styles.stage, stage]}>
                <Picture address={set.BoxImage} width={210} height={160} label={set.BoxName} />
                {!!set.HashName && (
                  <Touchable
                    onPress={() =>
                      page.push('/GoodsBoxDetail', {
                        title: set.BoxName,
                        hashName: set.HashName,
                        tradeType: 'buy',
                        skuInfo: { SteamGameId: CS2 },
                      })
                    }
                    style={styles.contents}
                  >
                    <PackageOpen size={14} color={accent} />
                    <AppText size="small" tone="theme">
                      {t('box_contents')}
                    </AppText>
                  </Touchable>
                )}
              </View>

              <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
                <AppText size="title" bold>
                  {set.BoxName}
                </AppText>
                <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 6 }}>
                  <Price amount={set.UnitPrice} size="hero" />
                  <AppText size="small" tone="light" style={{ flexGrow: 1 }}>
                    {t('box_set_price')}
                  </AppText>
                  <AppText size={13} tone="sub" style={tabularNums}>
                    {t('box_stock')}
                    {limits.most}
                  </AppText>
                </View>
                <Steps />
                <Touchable
                  label={`${t('box_choose_count')}, ${count}`}
                  hitSlop={0}
                  onPress={() => setChoosing(true)}
                  style={[styles.row, { borderColor: colours.separatorColor }]}
                >
                  <AppText style={{ flex: 1 }}>{t('box_choose_count')}</AppText>
                  <AppText bold tone="theme" style={tabularNums}>
                    {count}
                  </AppText>
                  <ChevronRight size={16} color={colours.LightGrayTitleColor} />
                </Touchable>
              </View>

              <Touchable disabled={!openOwner} onPress={openOwner} hitSlop={0} style={styles.owner}>
                <Avatar address={set.SellerHead} size={32} />
                <AppText numberOfLines={1} style={{ flex: 1 }}>
                  {set.SellerUserName}
                </AppText>
                {openOwner && <ChevronRight size={16} color={colours.LightGrayTitleColor} />}
              </Touchable>

              {detail.failure ? (
                <FailedView failure={detail.failure} />
              ) : (
                <>
                  <SectionTitle title={t('box_tops_today')} onAll={openOwner} />
                  <TopItems
                    items={detail.data && !SteamId ? [] : tops.data}
                    hasFailed={!!tops.failure}
                    width={(width - 50) / 3}
                  />
                  <SectionTitle title={t('box_day_records')} onAll={openOwner}>
                    {!!BoxsDayRecord?.UpdateTime && (
                      <AppText size="tiny" tone="light" numberOfLines={2}>
                        {t('box_updated', { time: BoxsDayRecord.UpdateTime })}
                      </AppText>
                    )}
                  </SectionTitle>
                  {BoxsDayRecord?.BoxsDayRecords?.length
                    ? BoxsDayRecord.BoxsDayRecords.map((record, place) => <CaseOpenStatRow key={place} item={record} />)
                    : !detail.isLoading && <EmptySection />}
                </>
              )}
              {picture.isTaking && <ShareFooter />}
            </Snapshot>
            <View style={{ height: 60 }} />
          </ScrollView>
        )}
      </Refreshable>
      <FloatingRefresh bottom={78} onPress={() => void refresh()} />
      <BottomBar>
        <Button title={t('box_buy_now')} isBusy={buy.isBusy} onPress={() => void buy.run(count)} />
      </BottomBar>
      {isChoosing && (
        <BuyCaseCountModal
          set={set}
          count={count}
          callback={setChosen}
          closeClick={() => setChoosing(false)}
          sureClick={(buyCount) => {
            setChoosing(false);
            void buy.run(buyCount);
          }}
        />
      )}
      {picture.sheet}
    </View>
  );
}

const steps: [icon: typeof PackageOpen, title: TextKey][] = [
  [CreditCard, 'box_step_pay'],
  [Hourglass, 'box_step_queue'],
  [PackageOpen, 'box_step_open'],
  [PackageCheck, 'box_step_take'],
];

/** Explains the steps of a purchase. */
function Steps() {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ marginVertical: space.s, flexDirection: 'row', alignItems: 'center' }}>
      {steps.map(([Icon, title], place) => (
        <View key={title} style={{ flex: 1, alignItems: 'center', gap: 4 }}>
          {place > 0 && <View style={[styles.line, { backgroundColor: colours.borderColor }]} />}
          <View style={[styles.step, { backgroundColor: colours.SubBackGroundColor }]}>
            <Icon size={15} color={accent} />
          </View>
          <AppText size="tiny" tone="sub" numberOfLines={1}>
            {t(title)}
          </AppText>
        </View>
      ))}
    </View>
  );
}

const stage = gradient(
  [
    'radial-gradient(ellipse 62% 34% at 50% 88%, rgba(0, 174, 255, 0.5), rgba(0, 174, 255, 0) 72%)',
    'radial-gradient(ellipse 70% 90% at 50% 40%, #143B66, #0A1B30 75%)',
  ].join(', '),
);

const styles = StyleSheet.create({
  stage: { height: 210, alignItems: 'center', justifyContent: 'center', borderRadius: corner.l, overflow: 'hidden' },
  contents: {
    position: 'absolute',
    right: 10,
    bottom: 10,
    height: 30,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    borderRadius: 15,
    borderWidth: 1,
    borderColor: 'rgba(0, 174, 255, 0.45)',
    backgroundColor: 'rgba(6, 15, 27, 0.7)',
  },
  card: { marginTop: 10, padding: 12, paddingBottom: 0, gap: 6, borderRadius: corner.l },
  row: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 6, borderTopWidth: 0.5 },
  owner: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 10 },
  step: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', top: 15, right: '50%', marginRight: 22, width: '45%', height: 1 },
});
