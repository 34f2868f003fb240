import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SwitchRow } from '@/components/forms/SettingRows';
import { Sheet } from '@/components/overlays/Dialog';
import { ServerHtml } from '@/components/text/ServerHtml';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { NotifyConfigItem } from '../api';
import { channels, isOffered } from './channels';

interface NotifyChannelDialogProps {
  item: NotifyConfigItem;
  /** An explanation, as HTML from the server. */
  tip?: string;
  /** Called with the selected channels, however the sheet is closed. */
  onClose: (chosen: NotifyConfigItem) => void;
}

/** Selects the channels for one kind of notice. */
export function NotifyChannelDialog({ item, tip, onClose }: NotifyChannelDialogProps) {
  const t = useTexts();
  const { width } = useScreen();
  const [chosen, setChosen] = useState(item);
  const close = () => onClose(chosen);
  return (
    <Sheet title={item.ItemName} onClose={close}>
      <View style={styles.body}>
        {channels
          .filter(([field]) => isOffered(item, field))
          .map(([field, name]) => (
            <SwitchRow
              key={field}
              title={t(name)}
              isOn={chosen[field] !== 0}
              onChange={(isOn) => setChosen({ ...chosen, [field]: isOn ? 1 : 0 })}
            />
          ))}
        {!!tip && (
          <View style={styles.tip}>
            <ServerHtml html={tip} width={width - 30} />
          </View>
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  body: { minHeight: 280, paddingBottom: space.l },
  tip: { marginTop: space.m, marginHorizontal: 15 },
});
