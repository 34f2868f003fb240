import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SidewaysScroll } from '@/components/layout/Framed';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { gradient } from '@/components/layout/GradientView';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { timed, usePagedList } from '@/core/net/pagedList';
import { corner, space, useScreen } from '@/core/theme/design';
import { getInvoices, rereadBuyer, type DeliveryInvoice } from '../api';
import { accent, orange } from '../colours';
import { ArtPage } from '../widgets/ArtPage';
import { CommonTextTimeView } from '../widgets/CommonTextTimeView';
import { EmptyCases } from '../widgets/Empty';
import { NoticeBanner } from '../widgets/NoticeBanner';
import { useRowsEnd } from '../widgets/useRowsEnd';
import { DeliveryItem } from './DeliveryItem';

const idOf = ({ InvoiceId }: DeliveryInvoice): string => InvoiceId;

/** The pending deliveries with the buyers' Steam profiles, which the owner compares with the trade offers on Steam. */
export default function InvoiceList() {
  const t = useTexts();
  const list = usePagedList(getInvoices, { GameId: CS2 }, { idOf, enrich: timed });
  useRowsEnd(list.rows);
  const update = useRowAction((InvoiceId) => callApi(rereadBuyer, { InvoiceId }));
  const renderRow = (item: DeliveryInvoice, index: number) => (
    <InvoiceItem
      item={item}
      index={index}
      isUpdating={update.isBusy(item.InvoiceId)}
      onUpdate={() => void update.run(item.InvoiceId)}
    />
  );
  return (
    <ArtPage title={t('box_confirm_token')} artHeight={44}>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        header={<NoticeBanner text={t('box_notice_invoices')} />}
        empty={<EmptyCases title={t('box_no_deliveries')} />}
      />
    </ArtPage>
  );
}

interface InvoiceItemProps {
  item: DeliveryInvoice;
  index: number;
  isUpdating: boolean;
  /** Loads the buyer's profile again. */
  onUpdate: () => void;
}

function InvoiceItem({ item, index, isUpdating, onUpdate }: InvoiceItemProps) {
  const t = useTexts();
  const { width } = useScreen();
  const { RemainingTime, answeredAt = 0, Results } = item;
  return (
    <View style={{ paddingBottom: space.xl }}>
      <View style={styles.head}>
        <View>
          <AppText size="large" bold accessibilityRole="header">
            {t('box_invoice', { number: index + 1 })}
          </AppText>
          <View style={[styles.underline, fading]} />
        </View>
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          <AppText size="small" tone="sub">
            {t('box_time_to_send')}
          </AppText>
          <CommonTextTimeView RemainingTime={RemainingTime} since={answeredAt} textStyle={styles.time} />
        </View>
      </View>
      {!!Results?.length && (
        <SidewaysScroll contentContainerStyle={{ paddingHorizontal: 15, gap: 8 }}>
          {Results.map((result) => (
            <DeliveryItem
              key={result.ID}
              item={{ ...result, RemainingTime, answeredAt }}
              width={(width - 54) / 3}
              shownickAvatar={false}
            />
          ))}
        </SidewaysScroll>
      )}
      <View style={styles.buyer}>
        <Avatar address={item.BuyerSteamPicture} size={32} />
        <View style={{ flex: 1, gap: 2 }}>
          <AppText bold numberOfLines={1}>
            {item.BuyerSteamNickName}
          </AppText>
          <AppText size="small" tone="sub">
            {t('retrieve_joined_steam_on_prefix')}
            <AppText size="small" colour={orange}>
              {item.BuyerSteamJoinTime}
            </AppText>
          </AppText>
        </View>
      </View>
      <View style={{ paddingHorizontal: 15 }}>
        <AppText size="small" tone="light">
          {t('box_note_compare')}
        </AppText>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 }}>
          <AppText size="small" tone="light">
            {t('box_note_differs')}
          </AppText>
          <Touchable onPress={onUpdate} disabled={isUpdating} hitSlop={10} style={styles.again}>
            <AppText size="small" tone="theme">
              {t('box_confirm_again')}
            </AppText>
            {isUpdating && <ActivityIndicator size={12} color={accent} />}
          </Touchable>
        </View>
      </View>
    </View>
  );
}

const fading = gradient('linear-gradient(to right, #00AEFF, rgba(0, 174, 255, 0))');

const styles = StyleSheet.create({
  head: {
    minHeight: 40,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  underline: { width: 48, height: 3, borderRadius: 2 },
  time: { fontSize: 16, fontWeight: '600', color: orange },
  again: { height: 28, flexDirection: 'row', alignItems: 'center', gap: 6 },
  buyer: {
    minHeight: 58,
    marginHorizontal: 15,
    marginVertical: 10,
    paddingHorizontal: space.m,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.s,
    backgroundColor: 'rgba(0, 174, 255, 0.1)',
  },
});
