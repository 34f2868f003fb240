import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { PageTabs } from '@/components/layout/PageTabs';
import { Pager } from '@/components/layout/Pager';
import { HelpButton, useHeader } from '@/components/layout/useHeader';
import { measure } from '@/components/overlays/Floating';
import { AppText } from '@/components/text/AppText';
import type { SteamAccount } from '@/core/api/steam';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { SteamAccountModal } from '@/trade/accounts/SteamAccountModal';
import { useItemOwner } from '@/trade/accounts/useItemOwner';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { AddGoodsContentView } from './AddGoodsContentView';
import { HELP } from './help';

export interface AddGoodsParams {
  /** The grade of the furnace's materials, 1 to 5. */
  rarity: number;
  /** The id of the furnace to join. Without it, the item opens a new furnace. */
  luckyFurnaceId?: string;
  /** The Steam account that receives the materials of that furnace. */
  steamId?: string;
}

const TABS = 44;

/** Chooses an item for a lucky furnace, from the user's inventory or the market. */
export default function AddGoodsContaier() {
  const params = useParams('/AddGoodsContaier');
  const t = useTexts();
  const colours = useColours();
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const [account, choose] = useItemOwner();
  const isAll = account?.SteamId === '-1';
  const [index, setIndex] = useState(0);
  const [text, setText] = useState('');
  const filter = useGoodsFilter('13', ['Property']);

  useHeader({ right: <HelpButton article={HELP} /> });

  const button = useRef<View>(null);
  const [menuTop, setMenuTop] = useState<number>();
  const closeMenu = () => setMenuTop(undefined);
  const openMenu = async () => {
    const { y, height } = await measure(button.current);
    setMenuTop(y + height);
  };
  const Arrow = menuTop === undefined ? ChevronDown : ChevronUp;

  const page = (type: 0 | 1, steamId?: string) => (
    <AddGoodsContentView type={type} params={params} steamId={steamId} text={text} onSearch={setText} filter={filter} />
  );
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.tabs}>
        <PageTabs
          tabs={[{ title: t('inventory') }, { title: t('trade_up_market') }]}
          index={index}
          onPress={setIndex}
          height={TABS}
        />
        {index === 0 && accounts.length > 1 && (
          <Touchable
            ref={button}
            label={`${t('choose_account')}, ${isAll ? t('ob_all') : (account?.NickName ?? '')}`}
            onPress={() => void openMenu()}
            style={styles.account}
          >
            {isAll ? (
              <AppText size={13}>{t('ob_all')}</AppText>
            ) : (
              <Avatar address={account?.Img || account?.Avatar} size={24} />
            )}
            <Arrow size={14} color={colours.SubTitleColor} />
          </Touchable>
        )}
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        canSwipe={false}
        pages={[() => page(0, account?.SteamId), () => page(1)]}
      />
      <SteamAccountModal
        visible={menuTop !== undefined}
        isSort
        isShowAll
        steamInfo={account}
        modalTop={menuTop}
        tagSteam={(next) => {
          closeMenu();
          choose(next);
        }}
        onSelectAllSteam={() => {
          closeMenu();
          choose({ SteamId: '-1' } as SteamAccount);
        }}
        closeClick={closeMenu}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { height: TABS, paddingRight: 15, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  account: { height: 44, gap: space.xs, flexDirection: 'row', alignItems: 'center' },
});
