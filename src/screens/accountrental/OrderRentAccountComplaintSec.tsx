import type { Id } from '@/core/helpers/sameId';
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { PictureGrid } from '@/components/forms/PictureGrid';
import { TextField } from '@/components/forms/TextField';
import { BottomBar } from '@/components/layout/BottomBar';
import { FactRow } from '@/components/layout/FactRow';
import { RowGroup } from '@/components/forms/SettingRows';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { ComplaintState, getRental } from '@/core/api/accountRentals';
import { sendComplaint } from './api';
import type { RentComplaintParams } from './OrderRentAccountComplaint';
import { OrderRentAccountGoodsView } from './OrderRentAccountGoodsView';
import { tagsOfOrder } from './rentals';
import { complaintOf } from './viewRental';

export interface RentComplaintFormParams extends RentComplaintParams {
  /** The category's name; `id` and `name` are those of the reason. */
  mainName: string;
  id: Id;
  name: string;
  /** Whether the complaint needs no description and no pictures. */
  isPersonalReason: boolean;
}

const PICTURES = 5;

async function hasArrived(orderId: string): Promise<boolean> {
  const rental = await callApi(getRental, { orderId }, { quiet: true });
  const arrived: unknown[] = [ComplaintState.open, ComplaintState.accepted];
  return !!rental?.IsOrderComplaint && arrived.includes(complaintOf(rental));
}

/** The form for a complaint about a rented account. */
export default function OrderRentAccountComplaintSec() {
  const { orderId, goodsInfo, mainName, id, name, isPersonalReason } = useParams('/OrderRentAccountComplaintSec');
  const t = useTexts();
  const [text, setText] = useState('');
  const [pictures, setPictures] = useState<readonly string[]>([]);

  // Also closes the list of reasons, since an order can have only one complaint. The order's page shows it.
  const leave = () =>
    Router.closeAbout(
      ({ name: page, params }) =>
        ['/OrderRentAccountComplaint', '/OrderRentAccountComplaintSec'].includes(page) &&
        (params as RentComplaintParams).orderId === orderId,
    );
  const submit = useAction(async () => {
    const description = text.trim();
    if (!isPersonalReason && !description) return ToastUtil.showText(t('ra_enter_problem'));
    if (!isPersonalReason && !pictures.length) return ToastUtil.showText(t('ra_add_pictures'));
    const complaint = {
      OrderId: orderId,
      ComplaintType: id,
      ComplaintContent: isPersonalReason ? name : description,
      IsPersnalReason: isPersonalReason,
      ComplaintImages: isPersonalReason ? [] : pictures,
    };
    await callApi(sendComplaint, complaint, { ifUnanswered: leave, hasArrived: () => hasArrived(orderId) });
    leave();
  });

  return (
    <FormPage
      bottom={
        <BottomBar>
          <Button title={t('ra_submit')} isBusy={submit.isBusy} onPress={() => void submit.run()} />
        </BottomBar>
      }
    >
      <OrderRentAccountGoodsView isCard data={goodsInfo} tags={tagsOfOrder(goodsInfo, t)} />
      <RowGroup>
        <FactRow title={t('ra_complaint_type')} value={mainName} />
        <FactRow title={t('ra_complaint_reason')} value={name} />
      </RowGroup>
      {!isPersonalReason && (
        <>
          <Field title={t('ra_problem')}>
            <TextField
              value={text}
              onChangeText={setText}
              placeholder={t('ra_problem_hint')}
              multiline
              maxLength={30}
              showsCount
            />
          </Field>
          <Field title={t('ra_upload_pictures', { count: pictures.length })}>
            <AppText size="small" tone="light" style={styles.help}>
              {t('ra_pictures_help')}
            </AppText>
            <PictureGrid pictures={pictures} onChange={setPictures} maximum={PICTURES} maxMegabytes={8} />
            <AppText size="small" tone="light" style={styles.help}>
              {t('ra_picture_rules')}
            </AppText>
          </Field>
        </>
      )}
    </FormPage>
  );
}

/** A required part of the form, with its title. */
function Field({ title, children }: { title: string; children: ReactNode }) {
  const colours = useColours();
  return (
    <View style={[styles.field, { backgroundColor: colours.ItemBackGroundColor }]}>
      <AppText>
        <AppText tone="danger">* </AppText>
        {title}
      </AppText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { padding: space.m, gap: space.m, borderRadius: corner.l },
  help: { lineHeight: 18 },
});
