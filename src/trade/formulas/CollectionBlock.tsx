import type { Id } from '@/core/helpers/sameId';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { SmallGoodsName } from '@/components/goods/GoodsCard';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import type { SimulationOutcome, TradeUpMaterial, WeaponBoxGroup } from '@/core/api/formulas';
import { useRowAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { requestFromCase } from './caseRequest';
import {
  chanceOf,
  entryName,
  entryPicture,
  entryPrice,
  groupHashName,
  groupName,
  materialsOf,
  outcomesOf,
  wearText,
} from './records';
import { ToastUtil } from '@/core/ToastUtil';

type Entry = TradeUpMaterial | SimulationOutcome;

const GAP = 13;
const MARGIN = 15;

/** The width of a cell in a row of three. */
export const useEntryWidth = (): number => Math.floor((useScreen().width - 2 * MARGIN - 2 * GAP) / 3);
export const entryHeight = (width: number): number => Math.round(width * 0.717);

interface EntryCardProps {
  entry: Entry;
  onPress?: () => void;
  /** The accessibility hint of a card with `onPress`. */
  hint?: string;
  /** Replaces the picture while the item is still hidden. */
  cover?: ReactElement;
  /** A tag over the picture. */
  tag?: ReactNode;
  /** The label before the price. */
  priceLabel?: string;
}

/** A material or an outcome: its picture with chance and wear, its name and its price. */
function EntryCard({ entry, onPress, hint, cover, tag, priceLabel }: EntryCardProps) {
  const width = useEntryWidth();
  const price = entryPrice(entry);
  const name = entryName(entry);
  const content = (
    <>
      {cover ?? (
        <CommonSKUImg
          width={width}
          height={entryHeight(width)}
          goodsPic={entryPicture(entry)}
          propertyList={entry.Property}
          probability={chanceOf(entry)}
          wearAmount={wearText(entry.WearValue)}
        />
      )}
      {tag}
      <SmallGoodsName tone="sub">{cover ? '' : name}</SmallGoodsName>
      <View style={styles.price}>
        {!!priceLabel && (
          <AppText size="tiny" tone="light">
            {priceLabel}
          </AppText>
        )}
        <Price amount={cover || !price ? null : price} size={13} />
      </View>
    </>
  );
  return onPress ? (
    <Touchable label={`${cover ? '' : name} ${hint ?? ''}`.trim()} hitSlop={0} onPress={onPress} style={{ width }}>
      {content}
    </Touchable>
  ) : (
    <View style={{ width }}>{content}</View>
  );
}

interface CollectionBlockProps {
  group: WeaponBoxGroup;
  isOutcome?: boolean;
  /** The id of the formula that needs these materials. Shows a button to request them. */
  requestFor?: Id;
  /** Further props of a card. */
  cardOf?: (entry: Entry) => Omit<EntryCardProps, 'entry'>;
}

/**
 * The materials or outcomes of a formula that are from one collection. A tap on the heading opens the contents of its
 * case.
 */
export function CollectionBlock({ group, isOutcome = false, requestFor, cardOf }: CollectionBlockProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const request = useRowAction((name: string, formulaId: Id) =>
    ToastUtil.showLoading(requestFromCase(page, name, formulaId)),
  );
  const entries: readonly Entry[] = isOutcome ? outcomesOf(group) : materialsOf(group);
  const name = groupName(group);
  const hashName = groupHashName(group);
  return (
    <View style={styles.block}>
      <View style={styles.heading}>
        <Touchable
          hitSlop={0}
          disabled={!hashName}
          onPress={() => page.push('/GoodsBoxDetail', { title: name, hashName, tradeType: 'buy', gameId: CS2 })}
          style={styles.name}
        >
          <View style={styles.title}>
            <AppText size={13} bold numberOfLines={1} style={{ flexShrink: 1 }}>
              {name}
            </AppText>
            {/* The count always fits: a long name is cut off instead. */}
            <AppText size="small" tone="light" style={styles.count}>
              {`(${entries.length})`}
            </AppText>
            {!!hashName && <ChevronRight size={15} color={colours.LightGrayTitleColor} />}
          </View>
        </Touchable>
        {!!requestFor && !!hashName && (
          <Button
            title={t('ask_publish')}
            isMain={false}
            isBusy={request.isBusy(hashName)}
            height={28}
            onPress={() => void request.run(hashName, requestFor)}
            style={{ minWidth: 68 }}
          />
        )}
      </View>
      <View style={styles.cards}>
        {entries.map((entry, at) => (
          <EntryCard
            key={('ID' in entry && entry.ID) || `${entry.HashName} ${at}`}
            entry={entry}
            {...cardOf?.(entry)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: MARGIN, paddingBottom: space.m },
  heading: { minHeight: 40, gap: space.s, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { flexShrink: 1 },
  count: { flexShrink: 0, marginLeft: space.xs },
  title: { height: 40, flexDirection: 'row', alignItems: 'center' },
  cards: { flexDirection: 'row', flexWrap: 'wrap', columnGap: GAP, rowGap: space.m },
  price: { flexDirection: 'row', alignItems: 'baseline', gap: 2 },
});
