import { View, type StyleProp, type ViewStyle } from 'react-native';
import Flame from 'lucide-react-native/icons/flame';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useTexts } from '@/core/i18n/texts';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { platformsOf, type AccountTag } from './account';
import type { RentAccountListing } from './api';

/** The tags of an account. They wrap when a line is full. */
export function AccountTags({ tags, style }: { tags: readonly AccountTag[]; style?: StyleProp<ViewStyle> }) {
  return (
    <Box style={[{ flexDirection: 'row', flexWrap: 'wrap', gap: space.xs }, style]}>
      {/* Keyed by index, since an offer from the server may have the same text as another tag. */}
      {tags.map(({ text, colour }, at) => (
        <Box
          key={at}
          style={{
            height: 17,
            paddingHorizontal: 4,
            borderWidth: 0.5,
            borderRadius: 3,
            borderColor: colour,
            justifyContent: 'center',
          }}
        >
          <AppText size="tiny" colour={colour} numberOfLines={1}>
            {text}
          </AppText>
        </Box>
      ))}
    </Box>
  );
}

/** The rental terms of an account: four values, each above its caption. */
export function TermsStrip({ account, style }: { account: RentAccountListing; style?: StyleProp<ViewStyle> }) {
  const colours = useColours();
  const t = useTexts();
  const { PlatSupport, IsAllowPW, HotFormat, MinRentHours } = account.KLVListInfo;
  const isRanked = [IsAllowPW, account.IsAllowPW].some((each) => Number(each) === 1);
  const columns = [
    [platformsOf(PlatSupport), t('ra_platforms')],
    [t(isRanked ? 'ra_ranked_allowed' : 'ra_ranked_forbidden'), t('ra_ranked')],
    [HotFormat, t('ra_heat')],
    [t('ra_rent_hours', { count: MinRentHours }), t('ra_shortest')],
  ] as const;
  return (
    <Box
      style={[
        {
          paddingVertical: space.s,
          flexDirection: 'row',
          borderRadius: 6,
          backgroundColor: colours.TagBackGroundColor,
        },
        style,
      ]}
    >
      {columns.map(([value, caption], at) => (
        <Box
          key={caption}
          style={{
            flex: 1,
            paddingHorizontal: 2,
            gap: 2,
            alignItems: 'center',
            borderLeftWidth: at ? 0.5 : 0,
            borderColor: colours.separatorColor,
          }}
        >
          <AppText size={11} align="center" style={[tabularNums, { lineHeight: 16 }]}>
            {value}
          </AppText>
          <AppText size="tiny" tone="light" numberOfLines={1} style={{ lineHeight: 14 }}>
            {caption}
          </AppText>
        </Box>
      ))}
    </Box>
  );
}

/** The popularity of an account. */
export function Heat({ hot }: { hot: number }) {
  const t = useTexts();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 2 }}>
      <Flame size={14} color={CommonF67027} />
      <AppText size="small" tone="light" numberOfLines={1} style={tabularNums}>
        {t('ra_heat')} {hot ?? 0}
      </AppText>
    </View>
  );
}

/** The price for an hour, such as "限时 ¥2.50/时". */
export function HourPrice({ amount, size = 18 }: { amount: number; size?: number }) {
  const t = useTexts();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 3 }}>
      <AppText size="tiny" tone="price">
        {t('ra_limited')}
      </AppText>
      <Price amount={amount} size={size} unit={t('ra_per_hour')} />
    </View>
  );
}
