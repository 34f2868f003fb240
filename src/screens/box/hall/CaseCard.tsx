import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Polygon, Stop } from 'react-native-svg';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { saveNumber } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { corner, tabularNums, useScreen } from '@/core/theme/design';
import type { CaseListing } from '../api';
import { openCountOf } from './caseCard';
import { caseGround } from '../colours';

const PICTURE = 120;
const GAP = 10;
const EDGE = 15;

/** The width of a card, with two in a row. */
const useCardWidth = (): number => (useScreen().width - 40) / 2;

const grounds = {
  single: gradient(
    'radial-gradient(ellipse 75% 85% at 50% 100%, rgba(246, 112, 39, 0.55), rgba(246, 112, 39, 0) 75%), linear-gradient(to bottom, #17202F, #2A1D1C)',
  ),
  normal: caseGround,
};

interface CaseCardProps {
  item: CaseListing;
  /** The index in the grid. */
  index: number;
  onPress?: () => void;
}

/** A set of cases in a grid of two columns. */
export function CaseCard({ item, index, onPress }: CaseCardProps) {
  const t = useTexts();
  const width = useCardWidth();
  const count = openCountOf(item);
  return (
    <Touchable
      disabled={!onPress}
      hitSlop={0}
      onPress={onPress}
      style={{ width, marginBottom: GAP, marginLeft: index % 2 ? GAP / 2 : EDGE }}
    >
      <View style={[styles.picture, { width }, count.isSingle ? grounds.single : grounds.normal]}>
        <Picture address={item.BoxImage} width={width * 0.9} height={PICTURE * 0.85} />
        {count.isShown && (
          <View style={[styles.badge, count.isSingle ? styles.orange : styles.blue]}>
            <View style={{ width: 1, height: 18, backgroundColor: count.isSingle ? '#F67027' : '#008CFF' }} />
            {count.former !== undefined && (
              <AppText size="small" colour={PALE} style={{ textDecorationLine: 'line-through' }}>
                {t('box_count', { count: count.former })}
              </AppText>
            )}
            <AppText size="small" colour={PALE}>
              {t('box_opens_from', { count: count.count })}
            </AppText>
          </View>
        )}
      </View>
      <Strip width={width - 32} isOrange={count.isSingle}>
        {t(item.GoodsType === 1 ? 'box_since_red' : 'box_since_gold', {
          opened: saveNumber(item.AlreadyPaddedCount, 0),
          drops: saveNumber(item.GoldenCount, 0),
        })}
      </Strip>
      <AppText size={13} align="center" numberOfLines={1} style={{ marginTop: 6 }}>
        {item.BoxName}
      </AppText>
      <Price amount={item.UnitPrice} size={16} align="center" style={{ marginTop: 2 }} />
      <View style={styles.seller}>
        <Avatar address={item.SellerHead} size={12} />
        <AppText size="tiny" tone="light" numberOfLines={1} style={{ flexShrink: 1 }}>
          {item.SellerUserName}
        </AppText>
      </View>
    </Touchable>
  );
}

const PALE = 'rgba(255, 255, 255, 0.8)';

/** A hexagonal frame for the details of a set. */
function Strip({ width, isOrange, children }: { width: number; isOrange: boolean; children: string }) {
  const id = `strip${useId().replace(/\W/g, '')}`;
  const [from, to] = isOrange
    ? [
        { colour: '#FF6E1F', opacity: 0.4 },
        { colour: '#FF6E1F', opacity: 0.4 },
      ]
    : [
        { colour: '#00B7FF', opacity: 0.44 },
        { colour: '#0066FF', opacity: 0.52 },
      ];
  return (
    <View style={{ width, height: 18, marginTop: 6, alignSelf: 'center', justifyContent: 'center' }}>
      <Svg width={width} height={18} style={StyleSheet.absoluteFill}>
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="1" y2="0">
            <Stop offset={0} stopColor={from.colour} stopOpacity={from.opacity} />
            <Stop offset={1} stopColor={to.colour} stopOpacity={to.opacity} />
          </LinearGradient>
        </Defs>
        <Polygon
          points={`8,0.5 0.5,9 8,17.5 ${width - 8},17.5 ${width - 0.5},9 ${width - 8},0.5`}
          fill="none"
          stroke={`url(#${id})`}
        />
      </Svg>
      <AppText size="tiny" tone="light" align="center" numberOfLines={1} style={[tabularNums, { lineHeight: 18 }]}>
        {children}
      </AppText>
    </View>
  );
}

/** Placeholders for cards that are loading. */
export function CaseCardSkeleton() {
  const width = useCardWidth();
  return (
    <Skeleton style={{ paddingHorizontal: EDGE, flexDirection: 'row', flexWrap: 'wrap', columnGap: GAP }}>
      {Array.from({ length: 6 }, (_, place) => (
        <View key={place} style={{ width, height: 216, alignItems: 'center', gap: 8 }}>
          <Bone height={PICTURE} />
          <Bone width="72%" />
          <Bone width="50%" />
        </View>
      ))}
    </Skeleton>
  );
}

const styles = StyleSheet.create({
  picture: {
    height: PICTURE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.s,
    overflow: 'hidden',
  },
  badge: { position: 'absolute', top: 0, left: 0, height: 18, paddingRight: 6, flexDirection: 'row', gap: 5 },
  orange: { backgroundColor: 'rgba(246, 112, 39, 0.3)' },
  blue: { backgroundColor: 'rgba(0, 140, 255, 0.42)' },
  seller: {
    height: 18,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
});
