import { useState } from 'react';
import { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { Touchable } from '@/components/buttons/Touchable';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { AppText } from '@/components/text/AppText';
import type { SteamAccount } from '@/core/api/steam';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { stored, useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { SteamAccountModal } from '@/trade/accounts/SteamAccountModal';
import { ArtPage } from '../widgets/ArtPage';
import { allAccounts, chosenAccount, isAll } from './accounts';
import { WeaponBoxList } from './WeaponBoxList';

const titles = ['box_tab_on_sale', 'box_tab_in_stock'] as const;
const DEPOSIT_SHORT = -100;

/** The owner's sets on sale, and the cases in their inventory. */
export default function WeaponBoxManager() {
  const { status } = useParams('/WeaponBoxManager');
  const t = useTexts();
  const colours = useColours();
  const { width, statusBarHeight } = useScreen();
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const account = chosenAccount(accounts, useStored('STEAMINFOWeaponBox'), useStored('STEAMINFO'));
  const [index, setIndex] = useState(0);
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [scrolled, setScrolled] = useState([false, false]);
  const header = statusBarHeight + topBarHeight;

  const choose = (choice: SteamAccount) => {
    setMenuOpen(false);
    stored.set('STEAMINFOWeaponBox', choice);
  };
  return (
    <ArtPage
      title={t('box_master_center_case_mgmt')}
      artHeight={(width * 68) / 75 - header}
      isScrolled={scrolled[index]}
      right={
        accounts.length > 1 && (
          <Touchable
            hitSlop={0}
            onPress={() => setMenuOpen(true)}
            style={{
              height: 44,
              maxWidth: 110,
              marginRight: space.m,
              flexDirection: 'row',
              alignItems: 'center',
              gap: 2,
            }}
          >
            <AppText size={13} numberOfLines={1} style={{ flexShrink: 1 }}>
              {isAll(account) ? t('steam_all_stock') : account.NickName}
            </AppText>
            <ChevronDown size={14} color={colours.MainTitleColor} />
          </Touchable>
        )
      }
    >
      <View style={{ borderBottomWidth: 0.5, borderColor: colours.separatorColor }}>
        <PageTabs height={45} tabs={titles.map((key) => ({ title: t(key) }))} index={index} onPress={setIndex} />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        pages={titles.map((key, page) => () => (
          <WeaponBoxList
            key={key}
            type={page as 0 | 1}
            steamInfo={account}
            isHidden={page === 0 && Number(status) === DEPOSIT_SHORT}
            onScroll={(offset) => {
              const isNow = offset > header;
              if (isNow !== scrolled[page]) setScrolled(scrolled.map((was, at) => (at === page ? isNow : was)));
            }}
          />
        ))}
      />
      <SteamAccountModal
        visible={isMenuOpen}
        isShowAll
        modalTop={header}
        steamInfo={account}
        tagSteam={choose}
        onSelectAllSteam={() => choose(allAccounts)}
        closeClick={() => setMenuOpen(false)}
      />
    </ArtPage>
  );
}
