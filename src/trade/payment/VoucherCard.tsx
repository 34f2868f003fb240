import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import { View } from 'react-native';
import { Tick } from '@/components/forms/TickRow';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';

/** The text fields of a voucher. */
interface VoucherInfo {
  Face: number;
  MeetMoney: number;
  VoucherName: string;
  TreadType: string[] | null;
  EffectiveTime: string;
  IsAllType: boolean;
  UsedRange: Record<string, string>[] | null;
}

/** The items for which a voucher is valid; empty if unknown. */
export const rangeOf = ({ IsAllType, UsedRange }: Pick<VoucherInfo, 'IsAllType' | 'UsedRange'>, all: string): string =>
  IsAllType
    ? all
    : (UsedRange ?? [])
        .map((range) => Object.values(range).filter(Boolean).join('/'))
        .filter(Boolean)
        .join('、');

/** One line of text. If it is too long, an arrow expands it. */
function Range({ words }: { words: string }) {
  const colours = useColours();
  const t = useTexts();
  const [width, setWidth] = useState(0);
  const [wholeWidth, setWholeWidth] = useState(0);
  const [isOpen, setOpen] = useState(false);
  const text = `${t('sy_userange')}${t('colon')}${words}`;
  const isLong = width > 0 && wholeWidth > width;
  return (
    <View
      style={{
        minHeight: 36,
        paddingHorizontal: space.m,
        paddingVertical: space.s,
        gap: space.s,
        flexDirection: 'row',
        alignItems: 'center',
        borderTopWidth: 0.5,
        borderColor: colours.separatorColor,
      }}
    >
      <View style={{ flex: 1, overflow: 'hidden' }} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        <AppText size="small" tone="light" numberOfLines={isOpen ? undefined : 1} style={{ lineHeight: 18 }}>
          {text}
        </AppText>
        {/* An invisible copy that measures the text without line breaks. */}
        <View aria-hidden style={{ position: 'absolute', opacity: 0, flexDirection: 'row', pointerEvents: 'none' }}>
          <View onLayout={({ nativeEvent }) => setWholeWidth(nativeEvent.layout.width)}>
            <AppText size="small" numberOfLines={1} style={{ width: 'auto' }}>
              {text}
            </AppText>
          </View>
        </View>
      </View>
      {isLong && (
        <Touchable label={t(isOpen ? 'show_less' : 'show_all')} hitSlop={14} onPress={() => setOpen(!isOpen)}>
          <ChevronDown
            size={16}
            color={colours.LightGrayTitleColor}
            style={{ transform: [{ rotate: isOpen ? '180deg' : '0deg' }] }}
          />
        </Touchable>
      )}
    </View>
  );
}

interface VoucherCardProps {
  voucher: VoucherInfo;
  /** Whether the voucher is selected. Leave it out if it can't be. */
  isOn?: boolean;
  /** Why the voucher can't be used any more. The card is then grey, with this text. */
  state?: string;
  onPress?: () => void;
}

export function VoucherCard({ voucher, isOn, state, onPress }: VoucherCardProps) {
  const colours = useColours();
  const t = useTexts();
  const tone = state ? 'light' : 'price';
  const range = rangeOf(voucher, t('sy_alltypeproducts'));
  const details = [
    [t('sy_tradetype'), (voucher.TreadType ?? []).join('/')],
    [t('sy_effectivetime'), voucher.EffectiveTime],
  ];
  return (
    <View
      style={{
        borderRadius: corner.m,
        borderWidth: 1,
        borderColor: isOn ? colours.ThemeColor : colours.borderColor,
        backgroundColor: colours.BackGroundColor,
      }}
    >
      <Touchable
        disabled={!onPress}
        role={isOn === undefined ? (onPress ? 'button' : 'none') : 'radio'}
        aria-checked={isOn}
        label={`${voucher.VoucherName}, ${RMB}${voucher.Face}`}
        hitSlop={0}
        onPress={onPress}
        style={{ minHeight: 88, flexDirection: 'row', alignItems: 'center' }}
      >
        <View style={{ width: '27%', paddingHorizontal: space.xs, gap: 2, alignItems: 'center' }}>
          <AppText size={26} tone={tone} bold numberOfLines={1} style={tabularNums}>
            <AppText size="text" tone={tone} bold>
              {RMB}
            </AppText>
            {voucher.Face}
          </AppText>
          <AppText size="tiny" tone="light" align="center" numberOfLines={2}>
            {t('sy_usecouponminprice', { money: voucher.MeetMoney ?? 0 })}
          </AppText>
        </View>
        <View
          style={{
            alignSelf: 'stretch',
            marginVertical: space.m,
            borderLeftWidth: 1,
            borderStyle: 'dashed',
            borderColor: colours.PlateGrayColor,
          }}
        />
        <View style={{ flex: 1, paddingLeft: space.m, paddingRight: space.xs, gap: space.xs }}>
          <AppText size={15} bold tone={state ? 'light' : 'main'} numberOfLines={1}>
            {voucher.VoucherName}
          </AppText>
          {details.map(([name, words]) => (
            <AppText key={name} size="small" tone="light" numberOfLines={2}>
              {name}
              {t('colon')}
              {words}
            </AppText>
          ))}
        </View>
        <View style={{ paddingRight: space.m }}>
          {isOn !== undefined && <Tick isOn={isOn} size={20} />}
          {!!state && (
            <AppText size="small" tone="light">
              {state}
            </AppText>
          )}
        </View>
      </Touchable>
      {!!range && <Range words={range} />}
    </View>
  );
}
