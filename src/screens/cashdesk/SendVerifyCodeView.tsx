import { OwnCodeForm } from '@/components/forms/OwnCodeForm';
import { sendCodeToOwnPhone } from '@/core/api/login';
import { isRightCode } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { Card } from './gifts/Card';
import { useSaveRecipient } from './gifts/useRecipientEditor';

/** Saves a recipient of gifts with a code sent to the user's own phone. */
export default function SendVerifyCodeView() {
  const { closeForm, Id, remark, link, phoneNum } = useParams('/SendVerifyCodeView');
  const page = usePage();
  const t = useTexts();
  const saveRecipient = useSaveRecipient(() => {
    page.close();
    closeForm();
  });
  const save = async (code: string) => {
    if (!isRightCode(code)) return ToastUtil.showText(t('login_input_right_code_please'));
    return saveRecipient(Id, { Remark: remark, TradeLink: link, VerfyCode: code });
  };
  return (
    <Card title={t('sy_safetycheck')} maskClosable={false} onClose={page.close}>
      <OwnCodeForm
        phone={phoneNum}
        send={({ TCodeTicket = '', TCodeRandstr = '' }, SendWay) =>
          callApi(sendCodeToOwnPhone, { Purpose: 'steam_添加赠送对象', SendWay, TCodeTicket, TCodeRandstr })
        }
        onCode={save}
        onCancel={page.close}
      />
    </Card>
  );
}
