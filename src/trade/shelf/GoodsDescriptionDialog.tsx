import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { TickRow } from '@/components/forms/TickRow';
import { Dialog } from '@/components/overlays/Dialog';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';

interface GoodsDescriptionDialogProps {
  text: string;
  /** False if the platform doesn't allow this user to write descriptions. */
  isCanDescription?: boolean | null;
  /** The descriptions of the other items. The new text can be applied to them, too. */
  others?: readonly string[];
  onSure: (text: string, forAll: boolean) => void;
  onClose: () => void;
}

const LONGEST = 40;

/** Edits a seller's short description of an item. Mount it only while it is open. */
export function GoodsDescriptionDialog(props: GoodsDescriptionDialogProps) {
  const { others = [], onSure, onClose } = props;
  const isAllowed = props.isCanDescription !== false;
  const t = useTexts();
  const [text, setText] = useState(props.text);
  // By default, the text isn't applied to items that have another description.
  const [forAll, setForAll] = useState(others.every((other) => !other || other === props.text));
  return (
    <Dialog title={t('kc_add_describe')} onClose={onClose} style={{ padding: space.l, gap: space.m }}>
      <TextField
        multiline
        showsCount
        maxLength={LONGEST}
        editable={isAllowed}
        placeholder={t(isAllowed ? 'kc_illegal_describe_tip' : 'sell_description_unavailable')}
        value={text}
        onChangeText={setText}
      />
      {others.length > 0 && <TickRow label={t('description_sync')} isOn={forAll} onChange={setForAll} />}
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Button title={t('cancel')} isMain={false} onPress={onClose} style={{ flex: 1 }} />
        <Button
          title={t('sure')}
          isDisabled={!isAllowed}
          onPress={() => onSure(text, others.length > 0 && forAll)}
          style={{ flex: 1 }}
        />
      </View>
    </Dialog>
  );
}
