import { CommonAlert } from '@/components/overlays/CommonAlert';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { SureAskBuyDialog } from './dialogs';
import { referenceOf, type Form } from './form';
import { usePublishing } from './usePublishing';

interface QuestionsProps {
  form: Form;
  publishing: ReturnType<typeof usePublishing>;
}

/** The dialogs between submitting the form and publishing the request. */
export function Questions({ form, publishing }: QuestionsProps) {
  const t = useTexts();
  const { price, count, conditions } = form;
  const { question, close, confirm } = publishing;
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
    </>
  );
}
