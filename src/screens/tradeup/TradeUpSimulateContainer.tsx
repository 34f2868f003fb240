import { sameId } from '@/core/helpers/sameId';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { useBack } from '@/components/layout/useBack';
import { HelpButton, useHeader } from '@/components/layout/useHeader';
import { measure } from '@/components/overlays/Floating';
import { AppText } from '@/components/text/AppText';
import type { SteamAccount } from '@/core/api/steam';
import { useTexts } from '@/core/i18n/texts';
import { useEntered } from '@/core/navigation/leaving';
import { usePage } from '@/core/navigation/page';
import { useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { SteamAccountModal } from '@/trade/accounts/SteamAccountModal';
import { useItemOwner } from '@/trade/accounts/useItemOwner';
import { editedFormula, endFormula, hasUnsavedMaterials } from '@/trade/formulas/inProgress';
import { FlyInArea } from './cart/AddMaterialAnimationModal';
import { TradeUpFormulaFloatingView } from './cart/TradeUpFormulaFloatingView';
import { TradeUpCustom } from './materials/TradeUpCustom';
import { TradeUpInventory } from './materials/TradeUpInventory';
import { TradeUpMarket } from './materials/TradeUpMarket';

const HELP = 107;
const TABS = 44;

/** An entry for all accounts together. */
const allAccounts = (name: string) => ({ SteamId: '-1', NickName: name }) as SteamAccount;

interface AccountSwitchProps {
  account: SteamAccount | undefined;
  onChoose: (account: SteamAccount) => void;
}

/** Selects the account whose inventory is shown. */
function AccountSwitch({ account, onChoose }: AccountSwitchProps) {
  const colours = useColours();
  const t = useTexts();
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const button = useRef<View>(null);
  const [top, setTop] = useState<number>();
  if (!accounts.length) return null;
  const isAll = sameId(account?.SteamId, '-1');
  const isOpen = top !== undefined;
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  const choose = (next: SteamAccount) => {
    setTop(undefined);
    onChoose(next);
  };
  return (
    <>
      <Touchable
        ref={button}
        label={isAll ? t('steam_all_stock') : account?.NickName}
        accessibilityState={{ expanded: isOpen }}
        hitSlop={0}
        onPress={() => void measure(button.current).then(({ y, height }) => setTop(y + height))}
        style={{ height: TABS, paddingHorizontal: 15, gap: 2, flexDirection: 'row', alignItems: 'center' }}
      >
        {isAll ? (
          <AppText size={13}>{t('ob_all')}</AppText>
        ) : (
          <Avatar address={account?.Img || account?.Avatar} size={24} />
        )}
        <Arrow size={16} color={colours.SubTitleColor} />
      </Touchable>
      <SteamAccountModal
        visible={isOpen}
        modalTop={top}
        isShowAll
        steamInfo={account}
        tagSteam={choose}
        onSelectAllSteam={() => choose(allAccounts(t('ob_all')))}
        closeClick={() => setTop(undefined)}
      />
    </>
  );
}

/**
 * The simulator: users combine a formula from their own items, listings and made-up items. Closing it discards the
 * formula.
 */
export default function TradeUpSimulateContainer() {
  const [isEdited] = useState(() => !!editedFormula().formulaId);
  const colours = useColours();
  const t = useTexts();
  const page = usePage();
  const [index, setIndex] = useState(0);
  // The choice only applies to this page. In the inventory tab, it would clear the selection.
  const [account, chooseAccount] = useItemOwner(useStored('RECEIVEGOODSSTEAMINFO'));

  useEffect(() => () => endFormula(), []);
  useEntered(hasUnsavedMaterials);

  const leave = async () => {
    const question = { title: t('trade_up_exit_nosave'), sure: t('sy_confirm') };
    if (!hasUnsavedMaterials() || (await page.ask(question))) page.close();
  };
  useBack(() => void leave());
  useHeader({ right: <HelpButton article={HELP} /> });

  return (
    <FlyInArea>
      <View style={{ flex: 1, backgroundColor: colours.BackGroundColor }}>
        <View style={{ height: TABS, gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
          <View style={{ flex: 1 }}>
            <PageTabs
              height={TABS}
              index={index}
              onPress={setIndex}
              tabs={[{ title: t('inventory') }, { title: t('trade_up_market') }, { title: t('sy_zidingyi') }]}
            />
          </View>
          <AccountSwitch account={account} onChoose={chooseAccount} />
        </View>
        <Pager
          index={index}
          onChange={setIndex}
          pages={[() => <TradeUpInventory account={account} />, () => <TradeUpMarket />, () => <TradeUpCustom />]}
        />
      </View>
      <TradeUpFormulaFloatingView startsUnfolded={isEdited} />
    </FlyInArea>
  );
}
