import { View } from 'react-native';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import List from 'lucide-react-native/icons/list';
import Zap from 'lucide-react-native/icons/zap';
import { FilterButton } from '@/components/buttons/FilterButton';
import { MenuButton } from '@/components/buttons/MenuButton';
import { SidewaysScroll } from '@/components/layout/Framed';
import { Touchable } from '@/components/buttons/Touchable';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import type { Choice, Menu } from './menus';

interface FilterBarProps {
  menus: readonly Menu[];
  onChoose: (choice: Choice) => void;
  /** The switch for fast delivery, if the list has one. */
  fast?: { isOn: boolean; onPress: () => void };
  mode?: { isGrid: boolean; onPress: () => void };
  filter?: { isOn: boolean; onPress: () => void };
}

const icon = { width: 38, height: 44, alignItems: 'center', justifyContent: 'center' } as const;

/** The bar above a list: menus for common sorts and conditions, and a button for the property filter. */
export function FilterBar({ menus, onChoose, fast, mode, filter }: FilterBarProps) {
  const colours = useColours();
  const t = useTexts();
  const ModeIcon = mode?.isGrid ? List : LayoutGrid;
  return (
    <View style={{ height: 44, flexDirection: 'row', alignItems: 'center' }}>
      <SidewaysScroll
        style={{ flex: 1 }}
        contentContainerStyle={{ paddingLeft: 9, paddingRight: 4, alignItems: 'center' }}
      >
        {menus.map((menu) => (
          <MenuButton key={menu.id} {...menu} onChoose={(index) => onChoose(menu.choices[index]!)} />
        ))}
      </SidewaysScroll>
      {fast && (
        <Touchable
          label={t('fast_delivery_only')}
          role="switch"
          accessibilityState={{ checked: fast.isOn }}
          onPress={fast.onPress}
          style={icon}
        >
          <Zap
            size={18}
            strokeWidth={2}
            color={fast.isOn ? colours.ThemeColor : colours.SubTitleColor}
            fill={fast.isOn ? colours.ThemeColor : 'none'}
          />
        </Touchable>
      )}
      {mode && (
        <Touchable label={t(mode.isGrid ? 'show_as_list' : 'show_as_grid')} onPress={mode.onPress} style={icon}>
          <ModeIcon size={18} strokeWidth={2} color={colours.SubTitleColor} />
        </Touchable>
      )}
      {filter && <FilterButton isOn={filter.isOn} onPress={filter.onPress} />}
    </View>
  );
}
