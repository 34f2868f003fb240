import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { DelayNotice, TryAgain } from '@/components/states/Delay';
import { AppText } from '@/components/text/AppText';
import { moneyText, type Amount } from '@/core/helpers/money';
import { useDelay } from '@/core/net/delays';
import type { QueryResult } from '@/core/net/queries';
import { CommonWhite } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';

interface FundsCardProps {
  children: ReactNode;
  /** The queries of its figures: if one has failed or takes long, the card says so, and offers to try again. */
  queries?: readonly Pick<QueryResult<unknown>, 'failure' | 'isLoading'>[];
}

/** The card with a balance, in the app's colour. */
export function FundsCard({ children, queries = [] }: FundsCardProps) {
  const failure = queries.find((query) => query.failure)?.failure;
  const delay = useDelay(queries.some(({ isLoading }) => isLoading));
  return (
    <View style={[styles.card, gradient('linear-gradient(120deg, #4A68EC, #3959DC)')]}>
      {children}
      {failure ? (
        <TryAgain said={failure.message} colour={CommonWhite} />
      ) : (
        delay && <DelayNotice delay={delay} colour={CommonWhite} align="left" />
      )}
    </View>
  );
}

interface FigureProps {
  title: string;
  /** Without an amount, the place stays empty. */
  amount: Amount;
  isLarge?: boolean;
  onPress?: () => void;
  /** Shows after the title. */
  icon?: ReactNode;
}

/** An amount on that card. One that leads on has an arrow. */
export function Figure({ title, amount, isLarge, onPress, icon }: FigureProps) {
  const known = moneyText(amount);
  const content = (
    <>
      <View style={styles.title}>
        <AppText size="small" colour={CommonWhite} style={{ flexShrink: 1 }}>
          {title}
        </AppText>
        {icon}
        {onPress && !icon && <ChevronRight size={14} color={CommonWhite} />}
      </View>
      <AppText size={isLarge ? 32 : 'large'} bold colour={CommonWhite} numberOfLines={1} style={tabularNums}>
        {known}
      </AppText>
    </>
  );
  const style = [styles.figure, !isLarge && styles.column];
  return onPress ? (
    <Touchable label={`${title} ${known}`} hitSlop={0} onPress={onPress} style={style}>
      {content}
    </Touchable>
  ) : (
    <View style={style}>{content}</View>
  );
}

export const Figures = ({ children }: { children: ReactNode }) => <View style={styles.figures}>{children}</View>;

const styles = StyleSheet.create({
  card: { padding: space.l, gap: space.l, borderRadius: corner.l },
  figures: { flexDirection: 'row', gap: space.m },
  // The usual ring around what has the keyboard's focus is as blue as the card.
  figure: { gap: space.xs, minHeight: 40, justifyContent: 'flex-end', outlineColor: CommonWhite },
  column: { flex: 1 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
