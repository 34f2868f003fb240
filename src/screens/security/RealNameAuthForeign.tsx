import { useState } from 'react';
import { Keyboard, Platform } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { DayPicker } from '@/components/forms/DatePickers';
import { FormPage } from '@/components/forms/FormPage';
import { ActionRow, LeftTextRightTextAndImgView, RowGroup } from '@/components/forms/SettingRows';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { today } from '@/core/helpers/timeTexts';
import { trimAll } from '@/core/helpers/typing';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import { certifyForeigner, getCountries, type ForeignForm } from './api';
import { FieldRow } from './FieldRow';
import { RealNameCardDialog } from './RealNameCardDialog';
import { useCertificateCheck } from './useCertificateCheck';

/** The accepted documents, by the server's number. */
const documents: Record<ForeignForm['IDType'], TextKey> = {
  1: 'set_real_name_foreigner_permanent_residence',
  2: 'set_real_name_passport',
};

/** The initial date of the birthday picker. */
function eighteenYearsAgo(): string {
  const [year, ...rest] = today().split('-');
  return [Number(year) - 18, ...rest].join('-');
}

type Picker = 'document' | 'country' | 'birth';

/** Verifies users without a Chinese identity card: with a document, and a payment from an account in their name. */
export default function RealNameAuthForeign() {
  const page = usePage();
  const t = useTexts();
  const countries = useApiQuery(getCountries, undefined);
  const [idType, setIdType] = useState<ForeignForm['IDType']>();
  const [name, setName] = useState('');
  const [number, setNumber] = useState('');
  const [country, setCountry] = useState('');
  const [birth, setBirth] = useState('');
  const [picker, setPicker] = useState<Picker>();
  const [start] = useState(eighteenYearsAgo);
  const [last] = useState(today);

  const certificate = useCertificateCheck((info) => page.push('/RealNameAuthResult', { info }));
  // Checks the certificate after every payment, since only the certificate shows whether it has worked.
  usePaymentEnd(({ end }) => certificate.check(end !== 'unpaid'));

  const open = (next: Picker) => {
    Keyboard.dismiss();
    if (next === 'country' && !countries.data) void countries.refresh();
    else setPicker(next);
  };
  const close = () => setPicker(undefined);
  const pay = useAction(async () => {
    if (!idType) return;
    const question = { message: t('set_alipay_binding_pay'), textAlign: 'left', sure: t('set_sure_pay') } as const;
    if (!(await page.ask(question))) return;
    const authInfo = await callApi(certifyForeigner, {
      IDType: idType,
      Name: name.trim(),
      IDCard: trimAll(number),
      Area: country,
      DateOfBirth: birth,
      Source: 3,
      From: Platform.OS === 'android' ? 'android' : 'ios',
      ReturnUrl: '',
      QuitUrl: '',
    });
    await getGotoCashDesk(page, { type: CashDeskType.recharge, money: '1.00', authInfo });
  });

  return (
    <>
      <FormPage>
        <AppText size="large" bold>
          {t('set_foreigner_form_title')}
        </AppText>
        <RowGroup>
          <LeftTextRightTextAndImgView
            title={t('document_type')}
            value={idType && t(documents[idType])}
            placeholder={t('select_document_type_tip')}
            onPress={() => open('document')}
          />
          <FieldRow
            title={t('real_name')}
            placeholder={t('real_name_tip')}
            maxLength={100}
            value={name}
            onChangeText={setName}
          />
          <FieldRow
            title={t('id_number')}
            placeholder={t('id_number_tip')}
            maxLength={100}
            value={number}
            onChangeText={setNumber}
          />
          <LeftTextRightTextAndImgView
            title={t('country_region')}
            value={country}
            placeholder={t(countries.failure ? 'load_failed' : 'country_region_tip')}
            onPress={() => open('country')}
          />
          <LeftTextRightTextAndImgView
            title={t('birth_date')}
            value={birth}
            placeholder={t('birth_date_tip')}
            onPress={() => open('birth')}
          />
        </RowGroup>
        <Button
          title={t('set_pay_auth')}
          isDisabled={!idType || !name || !number || !country || !birth}
          isBusy={pay.isBusy || certificate.isBusy}
          onPress={() => void pay.run()}
        />
      </FormPage>
      {picker === 'document' && (
        <RealNameCardTypeDialog
          clickBack={close}
          clickSure={(chosen) => {
            close();
            setIdType(chosen);
          }}
        />
      )}
      {picker === 'country' && (
        <RealNameCardDialog
          title={t('country_region_title')}
          datas={(countries.data?.GlobalCountries ?? []).filter((each) => each !== '中国')}
          select={country}
          clickBack={close}
          clickSure={(chosen) => {
            close();
            setCountry(chosen);
          }}
        />
      )}
      <DayPicker
        visible={picker === 'birth'}
        title={t('birth_date_title')}
        dateTime={birth || start}
        minLimiteTime="1900-01-01"
        maxLimiteTime={last}
        clickBack={close}
        clickSure={(day) => {
          close();
          setBirth(day);
        }}
      />
    </>
  );
}

interface RealNameCardTypeDialogProps {
  clickBack: () => void;
  clickSure: (idType: ForeignForm['IDType']) => void;
}

/** A sheet with the documents. A tap selects one. */
function RealNameCardTypeDialog({ clickBack, clickSure }: RealNameCardTypeDialogProps) {
  const t = useTexts();
  return (
    <Sheet title={t('set_real_name_document_type')} onClose={clickBack}>
      <RowGroup>
        {([1, 2] as const).map((idType) => (
          <ActionRow key={idType} title={t(documents[idType])} onPress={() => clickSure(idType)} />
        ))}
      </RowGroup>
    </Sheet>
  );
}
