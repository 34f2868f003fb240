import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { gradient } from '@/components/layout/GradientView';
import { TabbedPage } from '@/components/layout/TabbedPage';
import { AppText } from '@/components/text/AppText';
import { toMoney } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, topBarHeight, useScreen } from '@/core/theme/design';
import { SteamAccountModal } from '@/trade/accounts/SteamAccountModal';
import { getCaseOwner, type CaseOwnerInfo } from '../api';
import { WeaponCaseOnSelling } from './WeaponCaseOnSelling';
import { WeaponCaseOpenRecord } from './WeaponCaseOpenRecord';

/** The glow around the picture. It ends before the edges of the header, since the bar above has a plain background. */
const light = gradient('radial-gradient(ellipse 70% 45% at 50% 40%, #14518C, #0B2644 50%, rgba(6, 15, 27, 0))');

/** Fades in the name in the bar while the name in the header scrolls out of view. */
const nameAppears: Animated.InterpolationConfigType = {
  inputRange: [80, 110],
  outputRange: [0, 1],
  extrapolate: 'clamp',
};

/** The public page of an account that opens cases, with its results and its sets on sale. */
export default function WeaponCaseOwnerContainer() {
  const { userInfo, steamInfo, caseInfo } = useParams('/WeaponCaseOwnerContainer');
  const colours = useColours();
  const t = useTexts();
  const { statusBarHeight } = useScreen();
  const accounts = useStored('STEAMINFOLIST');
  const [front, setFront] = useState<'record' | 'onSelling'>('record');
  const [chosen, setChosen] = useState(steamInfo);
  const [scrolled] = useState(() => new Animated.Value(0));
  const [isMenuOpen, setMenuOpen] = useState(false);
  const SteamId = chosen?.SteamId ?? userInfo.SteamId;
  const query = useApiQuery(getCaseOwner, { SteamId });
  const owner: Owner = { ...(query.data ?? userInfo), SteamId };
  const top = statusBarHeight + topBarHeight;
  const canSwitch = !!steamInfo && !(accounts && accounts.length <= 1);

  return (
    <View style={{ flex: 1 }}>
      <View
        style={[styles.bar, { height: top, paddingTop: statusBarHeight, backgroundColor: colours.BackGroundColor }]}
      >
        <ClickImageView icon={ArrowLeft} label={t('back')} onPress={() => Router.pop()} />
        <Animated.View style={{ flex: 1, opacity: scrolled.interpolate(nameAppears) }}>
          <AppText size={15} bold numberOfLines={1} align="center">
            {owner.SellerUserName}
          </AppText>
        </Animated.View>
        {canSwitch ? (
          <Touchable
            onPress={() => setMenuOpen(true)}
            style={{ height: 40, paddingRight: 10, justifyContent: 'center' }}
          >
            <AppText size={13} tone="theme">
              {t('box_switch_account')}
            </AppText>
          </Touchable>
        ) : (
          <View style={{ width: 40 }} />
        )}
      </View>
      <TabbedPage
        header={<OwnerHeader owner={owner} />}
        front={front}
        onChange={setFront}
        onScroll={(offset) => scrolled.setValue(offset)}
        tabs={[
          {
            name: 'record',
            title: t('box_records'),
            draw: () => <WeaponCaseOpenRecord key={SteamId} SteamId={SteamId} HashName={caseInfo?.HashName ?? ''} />,
          },
          {
            name: 'onSelling',
            title: t('box_on_sale'),
            draw: () => <WeaponCaseOnSelling key={SteamId} SteamId={SteamId} />,
          },
        ]}
      />
      <SteamAccountModal
        visible={isMenuOpen}
        modalTop={top}
        steamInfo={chosen}
        tagSteam={(account) => {
          setMenuOpen(false);
          setChosen(account);
          stored.set('STEAMINFOBOXMINE', account);
        }}
        closeClick={() => setMenuOpen(false)}
      />
    </View>
  );
}

/** The figures are missing until the response arrives. */
type Owner = Pick<CaseOwnerInfo, 'SteamId' | 'SellerHead' | 'SellerUserName'> & Partial<CaseOwnerInfo>;

/** The account's name and picture, with its figures. */
function OwnerHeader({ owner }: { owner: Owner }) {
  const t = useTexts();
  const { OpenCount, GoldenCount, GoldenRate } = owner;
  const figures: [value: string, title: TextKey, colour: string][] = [
    [String(OpenCount ?? '--'), 'box_sum_opened', '#9CCBFF'],
    [String(GoldenCount ?? '--'), 'box_sum_gold', '#9CCBFF'],
    [typeof GoldenRate === 'number' ? `${toMoney(GoldenRate * 100, 1)}%` : '--', 'box_gold_rate', '#FFC93C'],
  ];
  return (
    <View style={[styles.header, light]}>
      <View style={styles.frame}>
        <Avatar address={owner.SellerHead} size={48} />
      </View>
      <AppText size="large" bold numberOfLines={1}>
        {owner.SellerUserName}
      </AppText>
      <View style={styles.figures}>
        {figures.map(([value, title, colour]) => (
          <View key={title} style={{ flex: 1, alignItems: 'center', gap: 2 }}>
            <AppText size={18} bold colour={colour} style={tabularNums}>
              {value}
            </AppText>
            <AppText size="small" tone="light" align="center">
              {t(title)}
            </AppText>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 4, flexDirection: 'row', alignItems: 'center' },
  header: { padding: space.l, alignItems: 'center', gap: 6 },
  frame: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    borderWidth: 2,
    borderColor: 'rgba(0, 174, 255, 0.6)',
  },
  figures: {
    alignSelf: 'stretch',
    marginTop: 6,
    paddingVertical: 12,
    flexDirection: 'row',
    borderRadius: corner.l,
    backgroundColor: 'rgba(16, 35, 58, 0.7)',
  },
});
