import { CommonAlert } from '@/components/overlays/CommonAlert';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { AskBuyRuleAlert, SureAskBuyDialog } from './dialogs';
import { bodyOf, referenceOf, type Form } from './form';
import { usePublishing } from './usePublishing';

interface QuestionsProps {
  form: Form;
  publishing: ReturnType<typeof usePublishing>;
}

/** The dialogs between submitting the form and publishing the request. */
export function Questions({ form, publishing }: QuestionsProps) {
  const t = useTexts();
  const { price, count, conditions } = form;
  const { question, close, confirm, publish } = publishing;
  return (
    <>
      {question?.kind === 'sure' && (
        <SureAskBuyDialog
          unitPrice={price}
          buyNum={count}
          userAskBuyMoney={question.balance}
          freePay={question.paysLater}
          conditions={conditions}
          closeClick={close}
          cancelClick={(missing) => confirm(missing, question.paysLater, question.bounds)}
        />
      )}
      {question?.kind === 'price' && (
        <CommonAlert
          visible
          message={
            question.bounds
              ? t('above_reference', { price: toMoney(referenceOf(question.bounds)) })
              : t('no_reference', { price: toMoney(price) })
          }
          cancel={t('cancel')}
          sure={t('ask_publish_confirm')}
          closeClick={close}
          sureClick={() => confirm(question.missing, question.paysLater, question.bounds, true)}
        />
      )}
      {question?.kind === 'exists' && (
        <CommonAlert
          visible
          message={t('asked_already', {
            price: toMoney(question.existing.UnitPrice),
            count: question.existing.CurCount,
          })}
          cancel={t('cancel')}
          sure={t('xiugai')}
          closeClick={close}
          sureClick={() => {
            close();
            publish('0', bodyOf(form, question.existing, question.paysLater));
          }}
        />
      )}
      {question?.kind === 'rules' && (
        <AskBuyRuleAlert title={t('ask_reference_price_title')} sure={t('i_know')} sureClick={close} />
      )}
      <CommonAlert
        visible={question?.kind === 'preSale' || question?.kind === 'settled'}
        title={t(question?.kind === 'settled' ? 'settled_first' : 'ask_pre_sale')}
        message={t(question?.kind === 'settled' ? 'settled_first_tip' : 'ask_pre_sale_tip')}
        textAlign="left"
        sure={t('i_know')}
        closeClick={close}
      />
    </>
  );
}
