import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { Picture } from '@/components/images/Picture';
import { FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import type { CaseRarityGroup } from './params';
import type { useCaseChoice } from './useCaseChoice';

interface CaseChoiceProps extends Pick<
  ReturnType<typeof useCaseChoice>,
  'choice' | 'choose' | 'group' | 'page' | 'prices' | 'failure' | 'refresh'
> {
  listData: readonly CaseRarityGroup[];
}

/** The rarities of a case with their items, and the choice of category, exterior and wear. */
export function CaseChoice({ listData, choice, choose, group, page, prices, failure, refresh }: CaseChoiceProps) {
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const icons = group?.list ?? group?.data ?? [];
  const tile = Math.floor((width - 2 * space.m - 2 * space.l - 3 * space.s) / 4);
  return (
    <Card>
      {/* All tabs are visible and equally bold: a bold one could move the others to the next line. */}
      <View role="tablist" style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: space.l }}>
        {listData.map(({ name, color }, at) => (
          <Touchable
            key={name}
            role="tab"
            isInput
            accessibilityState={{ selected: at === choice.tab }}
            hitSlop={0}
            onPress={() => choose({ tab: at })}
            style={{
              height: 40,
              justifyContent: 'center',
              borderBottomWidth: 2,
              borderColor: at === choice.tab ? color : 'transparent',
            }}
          >
            <AppText bold colour={color}>
              {name}
            </AppText>
          </Touchable>
        ))}
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space.s }}>
        {icons.map(({ Icon }, at) => (
          <View
            key={`${Icon} ${at}`}
            style={{
              width: tile,
              height: tile * 0.75,
              alignItems: 'center',
              justifyContent: 'center',
              borderRadius: corner.s,
              backgroundColor: colours.TagBackGroundColor,
            }}
          >
            <Picture address={Icon} width={tile - 8} height={tile * 0.66} />
          </View>
        ))}
      </View>
      <AppText tone="sub">{t('leibie')}</AppText>
      <View style={{ flexDirection: 'row', gap: space.s }}>
        {(['case_normal', 'case_stattrak'] as const).map((title, at) => (
          <Option key={title} isOn={choice.category === at} label={t(title)} onPress={() => choose({ category: at })}>
            {t(title)}
          </Option>
        ))}
      </View>
      {failure && <FailedView failure={failure} onRetry={refresh} />}
      {prices.length > 0 && (
        <>
          <AppText tone="sub">{t('waiguan')}</AppText>
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space.s, opacity: page ? 1 : 0.5 }}>
            {prices.map(({ WearName, MinPrice, MaxPrice }, at) => (
              <Option
                key={WearName}
                isHalf
                isOn={choice.exterior === at}
                label={WearName}
                note={
                  MaxPrice
                    ? `￥${toMoney(MinPrice)}-￥${toMoney(MaxPrice)}`
                    : MaxPrice === undefined
                      ? '--'
                      : t('zanwu')
                }
                onPress={() => choose({ exterior: at })}
              >
                {WearName}
              </Option>
            ))}
          </View>
        </>
      )}
    </Card>
  );
}

export function Card({ children }: { children: ReactNode }) {
  const colours = useColours();
  return (
    <View
      style={{ padding: space.l, gap: space.m, borderRadius: corner.l, backgroundColor: colours.ItemBackGroundColor }}
    >
      {children}
    </View>
  );
}

interface OptionProps {
  label: string;
  isOn: boolean;
  /** Half as wide, so that two of them fit side by side. */
  isHalf?: boolean;
  note?: string;
  onPress: () => void;
  children: string;
}

function Option({ label, isOn, isHalf, note, onPress, children }: OptionProps) {
  const colours = useColours();
  return (
    <Touchable
      role="radio"
      label={label}
      aria-checked={isOn}
      hitSlop={0}
      onPress={onPress}
      style={{
        width: isHalf ? '48%' : undefined,
        minHeight: 40,
        paddingHorizontal: space.m,
        paddingVertical: space.s,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: 1,
        borderRadius: corner.m,
        borderColor: isOn ? colours.ThemeColor : colours.borderColor,
      }}
    >
      <AppText size={13} tone={isOn ? 'theme' : 'main'} numberOfLines={1}>
        {children}
      </AppText>
      {!!note && (
        <AppText size="tiny" tone="light" fits style={[tabularNums, styles.note]}>
          {note}
        </AppText>
      )}
    </Touchable>
  );
}

// Keeps the height the same with and without a price.
const styles = StyleSheet.create({ note: { lineHeight: 14 } });
