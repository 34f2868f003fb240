import type { ReactNode } from 'react';
import { View } from 'react-native';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import type { IntegrityTypeInfo } from '@/core/api/integrity';
import { useTexts } from '@/core/i18n/texts';
import { Common333333, CommonWhite } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { percentOf } from './percent';

/** The colours of the levels, by their code. They repeat after the last one. */
const looks = [
  { background: 'linear-gradient(122deg, #DCDDDF 16%, #A9AAAD 93%)', colour: Common333333 },
  { background: 'linear-gradient(123deg, #DCE8FD 15%, #7299E0 91%)', colour: '#2F3043' },
  { background: 'linear-gradient(118deg, #FFE9C2 2%, #FFBD4C 97%)', colour: '#7D4E15' },
  { background: 'linear-gradient(116deg, #4E4E4C 3%, #221D1C 98%, #131211 98%)', colour: CommonWhite },
];

/** The level's code. Servers may omit the 0 of the base level. */
export const codeOf = ({ IntegrityPayType }: IntegrityTypeInfo): number => IntegrityPayType || 0;

interface LevelCardProps {
  level: IntegrityTypeInfo;
  badge: string;
  /** Whether the card is selected, where the user chooses a level. */
  isOn?: boolean;
  onPress?: () => void;
  children?: ReactNode;
}

/** A level of the trust programme, with its benefits. */
export function LevelCard({ level, badge, isOn, onPress, children }: LevelCardProps) {
  const t = useTexts();
  const { IntegrityTypeCinese, Description, AviliableRate, CashRate, IsAnXinBuy } = level;
  const { background, colour } = looks[Math.abs(codeOf(level)) % looks.length]!;
  return (
    <Touchable
      disabled={!onPress}
      role={onPress ? 'radio' : 'none'}
      aria-checked={onPress ? isOn : undefined}
      label={onPress && IntegrityTypeCinese}
      hitSlop={0}
      onPress={onPress}
      style={[{ padding: space.l, gap: space.m, borderRadius: corner.l }, gradient(background)]}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
        <AppText size="head" bold colour={colour} style={{ flexShrink: 1 }}>
          {IntegrityTypeCinese}
        </AppText>
        <View
          style={{
            paddingHorizontal: space.s,
            paddingVertical: 2,
            borderRadius: corner.full,
            backgroundColor: '#FFFFFF44',
          }}
        >
          <AppText size="small" colour={colour}>
            {badge}
          </AppText>
        </View>
        <View style={{ flex: 1 }} />
        {isOn !== undefined && (
          <View
            style={{
              width: 20,
              height: 20,
              borderRadius: 10,
              borderWidth: isOn ? 6 : 1.5,
              borderColor: colour,
              backgroundColor: isOn ? CommonWhite : undefined,
            }}
          />
        )}
      </View>
      {!!Description && (
        <AppText size={13} colour={colour} style={{ lineHeight: 19 }}>
          {Description}
        </AppText>
      )}
      <View style={{ flexDirection: 'row' }}>
        <Grant title={t('integrity_spend')} value={AviliableRate > 0 && percentOf(AviliableRate, 0)} colour={colour} />
        <Grant title={t('integrity_withdraw')} value={CashRate > 0 && percentOf(CashRate, 0)} colour={colour} />
        <Grant
          title={t('integrity_mark')}
          value={IsAnXinBuy && <ShieldCheck size={20} color={colour} />}
          colour={colour}
        />
      </View>
      {children}
    </Touchable>
  );
}

/** A column of the card. It keeps its width when it is empty. */
function Grant({ title, value, colour }: { title: string; value: ReactNode; colour: string }) {
  return (
    <View style={{ flex: 1, gap: space.xs }}>
      {!!value && (
        <>
          <AppText size="small" colour={colour}>
            {title}
          </AppText>
          <AppText size="large" bold colour={colour}>
            {value}
          </AppText>
        </>
      )}
    </View>
  );
}
