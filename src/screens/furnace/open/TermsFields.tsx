import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Touchable } from '@/components/buttons/Touchable';
import { LeftTextRightTextAndImgView, RowGroup, SwitchRow } from '@/components/forms/SettingRows';
import { AppText } from '@/components/text/AppText';
import type { SteamAccount } from '@/core/api/steam';
import { getTip } from '@/core/api/tips';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useApiQuery } from '@/core/net/queries';
import { useStored } from '@/core/store';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ReceiverRow } from '@/trade/accounts/ReceiverRow';
import { PublishState } from '@/trade/furnace/records';
import { ChoiceRow } from '@/trade/furnace/TermsForm';
import { RateDialog, TitleDialog } from './dialogs';
import type { FurnaceForm } from './form';

const FEE_TIP = 21;

interface TermsFieldsProps {
  form: FurnaceForm;
  onChange: (form: FurnaceForm) => void;
  receiver: SteamAccount | undefined;
  onReceiver: (receiver: SteamAccount | undefined) => void;
  /** Whether inviting new users is rewarded with vouchers. */
  hasVoucher: boolean;
  /** The value of all materials, if known. */
  materials: number | string | undefined;
}

/** The form fields for the terms of a new furnace. */
export function TermsFields({ form, onChange, receiver, onReceiver, hasVoucher, materials }: TermsFieldsProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const feeTip = useApiQuery(getTip, { tipType: FEE_TIP }, { quiet: true }).data?.tipContent;
  const [open, setOpen] = useState<'title' | 'rate'>();
  const close = () => setOpen(undefined);
  const change = (changed: Partial<FurnaceForm>) => {
    close();
    onChange({ ...form, ...changed });
  };
  return (
    <>
      <RowGroup>
        <LeftTextRightTextAndImgView title={t('replace_style_title')} value={t('furnace_owner')} end={null} />
        <SwitchRow
          title={t('open_furnace_free')}
          isOn={form.isFreeAfterLoss}
          onChange={(isFreeAfterLoss) => change({ isFreeAfterLoss })}
        />
        {accounts.length > 1 && <ReceiverRow receiver={receiver} onChange={onReceiver} />}
      </RowGroup>
      {hasVoucher && (
        <AppText size="small" colour={CommonF67027} style={{ paddingHorizontal: space.l }}>
          *{t('invite_new_user_register')}
        </AppText>
      )}
      <RowGroup>
        <LeftTextRightTextAndImgView
          title={t('title_dec_furnce')}
          value={form.title || t('text_input_10_tip')}
          onPress={() => setOpen('title')}
        />
        <View style={styles.fee}>
          <View style={{ flex: 1 }}>
            <LeftTextRightTextAndImgView
              title={t('furnace_cost_money')}
              value={`${form.openRate || t('furnace_rate_range')}%`}
              onPress={() => setOpen('rate')}
            />
          </View>
          {!!feeTip && (
            <Touchable
              label={`${t('furnace_cost_money')}, ${t('furnace_help')}`}
              onPress={() => void page.tell({ title: t('furnace_cost_money'), htmlString: feeTip })}
              style={styles.help}
            >
              <CircleHelp size={17} color={colours.LightGrayTitleColor} />
            </Touchable>
          )}
        </View>
        <ChoiceRow
          title={t('furnace_public_title')}
          choices={[
            { value: PublishState.open, title: t('publish_state_open') },
            { value: PublishState.private, title: t('publish_state_private') },
          ]}
          chosen={form.publishState}
          onChoose={(publishState) => change({ publishState })}
        />
      </RowGroup>
      {open === 'title' && <TitleDialog value={form.title} onClose={close} onSure={(title) => change({ title })} />}
      {open === 'rate' && (
        <RateDialog
          value={form.openRate}
          materials={materials}
          onClose={close}
          onSure={(openRate) => change({ openRate })}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fee: { flexDirection: 'row', alignItems: 'center' },
  help: { width: 40, height: 52, marginLeft: -space.s, alignItems: 'center', justifyContent: 'center' },
});
