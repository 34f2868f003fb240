import { useRef } from 'react';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import type { SteamAccount } from '@/core/api/steam';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ReceiveSteamAccountPicker, type ReceiveAccountHandle } from './ReceiveSteamAccountPicker';

interface ReceiverRowProps {
  receiver: SteamAccount | undefined;
  onChange: (receiver: SteamAccount | undefined) => void;
}

/** The Steam account that receives an order. A tap opens the picker. */
export function ReceiverRow({ receiver, onChange }: ReceiverRowProps) {
  const colours = useColours();
  const t = useTexts();
  const picker = useRef<ReceiveAccountHandle>(null);
  return (
    <>
      <Touchable
        label={`${t('sy_receiveraccount')}, ${receiver?.NickName ?? ''}`}
        hitSlop={0}
        onPress={() => picker.current?.showModal(receiver)}
        style={{ minHeight: 54, paddingHorizontal: space.l, gap: space.s, flexDirection: 'row', alignItems: 'center' }}
      >
        <AppText size={15} style={{ flexGrow: 1 }}>
          {t('sy_receiveraccount')}
        </AppText>
        {receiver && <Avatar address={receiver.Img || receiver.Avatar} size={24} />}
        <AppText tone="sub" numberOfLines={1} style={{ flexShrink: 1 }}>
          {receiver?.NickName}
        </AppText>
        <ChevronRight size={18} color={colours.SubLightGrayTitleColor} style={{ marginHorizontal: -space.xs }} />
      </Touchable>
      <ReceiveSteamAccountPicker
        ref={picker}
        closeClick={(account) => {
          picker.current?.hideModal();
          onChange(account);
        }}
      />
    </>
  );
}
