import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { Touchable } from '@/components/buttons/Touchable';
import { Tile } from '@/components/goods/Tile';
import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import { formatDate } from '@/core/helpers/time';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import type { ConfirmationRow } from '../api';
import { MARKET_LISTING, splitHeadline } from './confirmations';

interface ConfirmationContextValue {
  selection: SelectionStore;
  /** The type of the selected confirmations. Others can't be selected with them. */
  type: number | undefined;
  toggle: (row: ConfirmationRow) => void;
}

/** State that all cards share. As a context, it re-renders the cards but not the list. */
export const ConfirmationContext = createContext<ConfirmationContextValue | undefined>(undefined);

export function ConfirmationCard({ row }: { row: ConfirmationRow }) {
  const { selection, type, toggle } = use(ConfirmationContext)!;
  const colours = useColours();
  const isSelected = !!useSelectedItems(selection, row.id);
  const isOff = type !== undefined && type !== row.type;
  const Mark = isSelected ? CircleCheck : Circle;
  const summary = (row.summary ?? []).filter(Boolean);
  return (
    <Touchable
      role="checkbox"
      aria-checked={isSelected}
      disabled={isOff}
      hitSlop={0}
      onPress={() => toggle(row)}
      style={[styles.card, { backgroundColor: colours.ItemBackGroundColor, opacity: isOff ? 0.4 : 1 }]}
    >
      <AppText size="small" tone="light" numberOfLines={1}>
        {`${row.type_name} - ${formatDate(row.creation_time * 1000, 'yyyy/MM/dd hh:mm:ss')}`}
      </AppText>
      <View style={styles.line}>
        <Mark size={20} color={isSelected ? colours.ThemeColor : colours.SubLightGrayTitleColor} />
        {row.type === MARKET_LISTING ? (
          <>
            <Tile width={88} height={66}>
              {!!row.icon && <Picture address={row.icon} width={66} height={50} />}
            </Tile>
            <View style={styles.texts}>
              <AppText numberOfLines={2} style={styles.text}>
                {summary[0]}
              </AppText>
              <Headline text={row.headline} />
            </View>
          </>
        ) : (
          <>
            {!!row.icon && <Picture address={row.icon} width={32} height={32} />}
            <View style={styles.texts}>
              <AppText bold style={styles.text}>
                {row.headline}
              </AppText>
              {summary.length > 0 && (
                <AppText size="small" tone="sub" style={styles.text}>
                  {summary.join('\n')}
                </AppText>
              )}
            </View>
          </>
        )}
      </View>
    </Touchable>
  );
}

/** Steam's text about a listing, with the price highlighted. */
function Headline({ text }: { text: string }) {
  const [before, price, after] = splitHeadline(text);
  return (
    <AppText size="small" tone="sub" numberOfLines={2}>
      {before}
      <AppText tone="price" bold>
        {price}
      </AppText>
      {after}
    </AppText>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.m, gap: space.m, borderRadius: corner.l },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  texts: { flex: 1, gap: space.xs },
  text: { lineHeight: 19 },
});
