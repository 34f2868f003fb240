import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import Copy from 'lucide-react-native/icons/copy';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { t, useTexts, type TextKey } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';
import { CommonF67027, CommonWhite } from '@/core/theme/colours';
import { space, tabularNums, topBarHeight, useScreen } from '@/core/theme/design';

/** The help article about bounties. */
export const BOUNTY_HELP = 166;

export const faint = 'rgba(255, 255, 255, 0.6)';

interface BountyHeadProps {
  number: string;
  badge?: readonly [text: TextKey, colour: string];
  children: ReactNode;
}

/** The dark area below the header of a bounty's page, with its number and state. */
export function BountyHead({ number, badge, children }: BountyHeadProps) {
  const t = useTexts();
  const { insets } = useScreen();
  const copy = () => copyAndTell(number, t('copy_replace_num_success'));
  return (
    <View
      style={[
        styles.head,
        { paddingTop: insets.top + topBarHeight + space.xs },
        gradient(
          'radial-gradient(ellipse 90% 80% at 80% 0%, #3B2A6B, rgba(20, 28, 44, 0)), linear-gradient(#141C2C, #141C2C)',
        ),
      ]}
    >
      <View style={styles.number}>
        <Touchable label={`${t('copy')} ${number}`} onPress={() => void copy()} style={styles.copy}>
          <AppText size="small" colour={faint} numberOfLines={1} style={{ flexShrink: 1 }}>
            {t('replace_num', { num: number })}
          </AppText>
          <Copy size={13} color={faint} />
        </Touchable>
        {badge && (
          <View style={[styles.badge, { backgroundColor: badge[1] }]}>
            <AppText size="tiny" colour={CommonWhite} numberOfLines={1}>
              {t(badge[0])}
            </AppText>
          </View>
        )}
      </View>
      <View style={styles.card}>{children}</View>
    </View>
  );
}

interface HeadFigureProps {
  title: string;
  value: string;
  /** A help button beside the title. */
  help?: { label: string; onPress: () => void };
  isMain?: boolean;
}

export function HeadFigure({ title, value, help, isMain = false }: HeadFigureProps) {
  return (
    <View style={isMain ? styles.main : styles.figure}>
      <View style={styles.title}>
        <AppText size="tiny" colour={faint} align="center" numberOfLines={2} style={{ flexShrink: 1 }}>
          {title}
        </AppText>
        {help && (
          <Touchable label={help.label} onPress={help.onPress} hitSlop={14}>
            <CircleHelp size={13} color={faint} />
          </Touchable>
        )}
      </View>
      <AppText size={isMain ? 'hero' : 14} bold colour={isMain ? CommonF67027 : CommonWhite} fits style={tabularNums}>
        {value}
      </AppText>
    </View>
  );
}

/** Shows a dialog that explains the reward, or whether the employer gets the item. */
export const explain = (page: OpenPage, about: 'money' | 'item') =>
  page.tell(
    about === 'money'
      ? {
          title: t('bounty_money_title'),
          message: t('bounty_money_content'),
          sunMessage: t('bounty_money_content_tip'),
        }
      : { title: t('bounty_item_title'), message: t('bounty_item_content') },
  );

const styles = StyleSheet.create({
  head: { paddingHorizontal: 15, paddingBottom: space.l, gap: space.s },
  number: { minHeight: 32, gap: space.s, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  copy: { minHeight: 32, flexShrink: 1, gap: 5, flexDirection: 'row', alignItems: 'center' },
  badge: { height: 22, paddingHorizontal: 10, borderRadius: 11, justifyContent: 'center' },
  card: { padding: space.m, gap: space.m, borderRadius: 8, backgroundColor: 'rgba(255, 255, 255, 0.07)' },
  main: { alignItems: 'center', gap: 2 },
  // Grows and shrinks, so that long amounts can use the space beside short ones.
  figure: { flexGrow: 1, flexShrink: 1, gap: 3, alignItems: 'center', justifyContent: 'space-between' },
  title: { flexDirection: 'row', alignItems: 'center', gap: 3 },
});
