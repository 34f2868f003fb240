import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { PriceInput } from '@/components/forms/PriceInput';
import { Sheet } from '@/components/overlays/Dialog';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { space } from '@/core/theme/design';

/** Asks for a price in a conversation. Closes once the server has accepted it. */
export default function NegotiatingPriceInput() {
  const { role, onPrice } = useParams('/NegotiatingPriceInput');
  const page = usePage();
  const t = useTexts();
  const [price, setPrice] = useState('');
  const send = useAction(async () => {
    if (!price) return;
    await onPrice(price, page.close);
    page.close();
  });
  const title = t(role === 'buyer' ? 'bargain_offer' : 'bargain_ask');
  return (
    <Sheet isInScreen title={title} onClose={page.close}>
      <View style={styles.row}>
        <PriceInput
          autoFocus
          label={title}
          placeholder={t('bargain_enter')}
          returnKeyType="done"
          value={price}
          onChangeText={setPrice}
          onSubmitEditing={() => void send.run()}
          style={styles.field}
        />
        <Button title={t('bargain_name')} isBusy={send.isBusy} isDisabled={!price} onPress={() => void send.run()} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: { padding: space.l, paddingTop: space.s, flexDirection: 'row', alignItems: 'center', gap: space.m },
  field: { flex: 1 },
});
