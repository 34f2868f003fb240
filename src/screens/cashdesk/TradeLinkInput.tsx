import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { trimAll } from '@/core/helpers/typing';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { Card } from './gifts/Card';

/** Edits a trade link in a large field. */
export default function TradeLinkInput() {
  const { tradeLink, onConfirm } = useParams('/TradeLinkInput');
  const page = usePage();
  const t = useTexts();
  const [link, setLink] = useState(tradeLink);

  const confirm = () => {
    if (!link) return ToastUtil.showText(t('sy_pleaseinputtradeurl'));
    page.close();
    onConfirm(link);
  };

  return (
    <Card title={t('sy_tradeurl')} maskClosable onClose={page.close}>
      <TextField
        value={link}
        onChangeText={(typed) => setLink(trimAll(typed))}
        onSubmitEditing={confirm}
        submitBehavior="submit"
        multiline
        autoFocus
        maxLength={500}
        returnKeyType="done"
        autoCapitalize="none"
        autoCorrect={false}
        placeholder={t('sy_pleaseinputtradeurl')}
        label={t('sy_tradeurl')}
        style={{ height: 120 }}
      />
      <Button title={t('sy_confirm')} onPress={confirm} />
    </Card>
  );
}
