import Boxes from 'lucide-react-native/icons/boxes';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Users from 'lucide-react-native/icons/users';
import type { SteamAccountGroup } from '@/core/api/steam';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { GroupRow, GroupSheet } from './GroupSheet';

interface SteamGroupSelectProps {
  selectClcik: (group: SteamAccountGroup) => void;
  /** Called when the user selects all accounts. */
  sureClick: () => void;
  closeClick: () => void;
}

/** Selects one of the user's groups of Steam accounts, to show its inventory. */
export function SteamGroupSelect({ selectClcik, sureClick, closeClick }: SteamGroupSelectProps) {
  const colours = useColours();
  const t = useTexts();
  const groups = (useStored('STEAMINFOGROUP') ?? []).filter(({ SteamGroupForSteams }) => SteamGroupForSteams.length);
  const all = groups.reduce((sum, { SteamGroupForSteams }) => sum + SteamGroupForSteams.length, 0);
  const arrow = <ChevronRight size={18} color={colours.LightGrayTitleColor} />;
  return (
    <GroupSheet onClose={closeClick}>
      <GroupRow
        start={<Boxes size={22} strokeWidth={1.7} color={colours.SubTitleColor} />}
        title={t('accounts_of', { name: t('all_steam_accounts'), count: all })}
        end={arrow}
        onPress={sureClick}
      />
      {groups.map((group) => (
        <GroupRow
          key={group.GroupId}
          start={<Users size={22} strokeWidth={1.7} color={colours.SubTitleColor} />}
          title={t('accounts_of', {
            name: group.GroupName,
            count: group.Count || group.SteamGroupForSteams.length,
          })}
          end={arrow}
          onPress={() => selectClcik(group)}
        />
      ))}
    </GroupSheet>
  );
}
