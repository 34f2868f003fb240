import { useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { measure, type Anchor } from '@/components/overlays/Floating';
import type { SearchScope } from '@/core/searchHistory';
import { FormulaSquareSelect } from './FormulaSquareSelect';
import { hasLimits, type Limits } from './limits';
import { SelectButton, TradeUpSearchView } from './TradeUpSearchView';

interface SelectHeaderProps {
  scope: SearchScope;
  word: string;
  onSearch: (word: string) => void;
  limits: Limits;
  onLimits: (limits: Limits) => void;
  /** Also filters by the author's grade. */
  showLevel?: boolean;
  children?: ReactNode;
}

/** A list's header, with the sheet that filters by rates and cost. */
export function SelectHeader({ limits, onLimits, showLevel, children, ...search }: SelectHeaderProps) {
  const header = useRef<View>(null);
  const [at, setAt] = useState<Anchor>();
  return (
    <View ref={header} collapsable={false}>
      <TradeUpSearchView {...search}>
        <SelectButton isOpen={!!at} isOn={hasLimits(limits)} onPress={() => void measure(header.current).then(setAt)} />
        {children}
      </TradeUpSearchView>
      {at && (
        <FormulaSquareSelect
          at={at}
          limits={limits}
          showLevel={showLevel}
          onClose={() => setAt(undefined)}
          onSure={(next) => {
            setAt(undefined);
            onLimits(next);
          }}
        />
      )}
    </View>
  );
}
