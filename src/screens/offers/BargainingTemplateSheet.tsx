import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { getBargainTemplates, type BargainingMsgTemplate } from '@/core/api/bargaining';
import { useTexts } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { space, useScreen } from '@/core/theme/design';
import { sideNumber } from './bargain';
import type { BargainRole } from './params';

interface BargainingTemplateSheetProps {
  role: BargainRole;
  isOpen: boolean;
  tapReply: (template: BargainingMsgTemplate) => void;
  closeClick: () => void;
}

const idOf = ({ ID }: BargainingMsgTemplate) => String(ID);

/** The message templates. Loads them when the sheet first opens, and keeps them. */
export function BargainingTemplateSheet({ role, isOpen, tapReply, closeClick }: BargainingTemplateSheetProps) {
  const t = useTexts();
  const { height } = useScreen();
  const [wasOpened, setOpened] = useState(isOpen);
  if (isOpen && !wasOpened) setOpened(true);
  const list = usePagedList(
    getBargainTemplates,
    { type: sideNumber(role) },
    { idOf, pageSize: 100, when: wasOpened, quiet: true },
  );
  const retry = useEffectEvent(() => void (list.failure && list.refresh()));
  useEffect(() => {
    if (isOpen) retry();
  }, [isOpen]);
  if (!isOpen) return null;
  return (
    <Sheet title={t('还价留言')} onClose={closeClick} style={{ height: height * 0.6 }}>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={(template) => (
          <View>
            <Touchable commits hitSlop={0} onPress={() => tapReply(template)} style={styles.row}>
              <AppText>{template.Content}</AppText>
            </Touchable>
            <CommonSeparator />
          </View>
        )}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 46, paddingHorizontal: 15, paddingVertical: space.m, justifyContent: 'center' },
});
