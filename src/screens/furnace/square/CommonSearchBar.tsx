import type { ReactNode } from 'react';
import { View } from 'react-native';
import { space } from '@/core/theme/design';
import { TradeUpListSearch } from '@/trade/formulas/TradeUpListSearch';

interface CommonSearchBarProps {
  text: string;
  submitClick: (text: string) => void;
  children?: ReactNode;
}

/** The search field above a list of furnaces. Searches by owner. */
export function CommonSearchBar({ text, submitClick, children }: CommonSearchBarProps) {
  return (
    <View
      style={{
        height: 44,
        paddingLeft: space.m,
        paddingRight: children ? space.xs : space.m,
        flexDirection: 'row',
        alignItems: 'center',
      }}
    >
      <TradeUpListSearch text={text} onSearch={submitClick} isForFurnaces />
      {children}
    </View>
  );
}
