import { useState } from 'react';
import Users from 'lucide-react-native/icons/users';
import { Button } from '@/components/buttons/Button';
import { Tick } from '@/components/forms/TickRow';
import { Avatar } from '@/components/images/Avatar';
import type { SteamAccountGroup } from '@/core/api/steam';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { GroupRow, GroupSheet } from './GroupSheet';

interface SteamGroupSteamSelectProps {
  steamGroupList: SteamAccountGroup;
  /** Called with the ticked accounts, in the order in which they were ticked. */
  sureClick: (steamIds: string[]) => void;
  closeClick: () => void;
}

/** Selects accounts of a group, to show their inventories. Mount it anew for each opening. */
export function SteamGroupSteamSelect({ steamGroupList, sureClick, closeClick }: SteamGroupSteamSelectProps) {
  const colours = useColours();
  const t = useTexts();
  const current = useStored('STEAMGROUP') ?? [];
  const accounts = steamGroupList.SteamGroupForSteams;
  const ids = accounts.map(({ SteamId }) => SteamId);
  const [chosen, setTicked] = useState(() => ids.filter((id) => current.includes(id)));
  const ticked = chosen.filter((id) => ids.includes(id));
  const hasAll = ids.length > 0 && ticked.length === ids.length;
  const toggle = (id: string) =>
    setTicked(ticked.includes(id) ? ticked.filter((each) => each !== id) : [...ticked, id]);
  return (
    <GroupSheet
      note={t('accounts_of', { name: steamGroupList.GroupName, count: accounts.length })}
      onClose={closeClick}
      foot={
        <Button
          title={t('sure')}
          onPress={() => (ticked.length ? sureClick(ticked) : ToastUtil.showLongText(t('choose_account_first')))}
          style={{ margin: space.l }}
        />
      }
    >
      <GroupRow
        start={<Users size={22} strokeWidth={1.7} color={colours.SubTitleColor} style={{ margin: 6 }} />}
        title={t('all_group_accounts')}
        end={<Tick isOn={hasAll} size={20} />}
        isOn={hasAll}
        onPress={() => setTicked(hasAll ? [] : ids)}
      />
      {accounts.map(({ SteamId, NickName, Avatar: picture }) => (
        <GroupRow
          key={SteamId}
          start={<Avatar address={picture} size={34} />}
          title={NickName}
          tag={current.includes(SteamId) ? t('current_account') : undefined}
          end={<Tick isOn={ticked.includes(SteamId)} size={20} />}
          isOn={ticked.includes(SteamId)}
          onPress={() => toggle(SteamId)}
        />
      ))}
    </GroupSheet>
  );
}
