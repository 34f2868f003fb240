import { ScrollView, StyleSheet, View } from 'react-native';
import Boxes from 'lucide-react-native/icons/boxes';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import House from 'lucide-react-native/icons/house';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import Truck from 'lucide-react-native/icons/truck';
import Wallet from 'lucide-react-native/icons/wallet';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { toMoney } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';
import { useAction } from '@/core/net/actions';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { frontPage, usePage } from '@/core/navigation/page';
import { needSteamAccount } from '@/trade/actions/checks';
import type { BoxMasterInfo } from '../api';
import { accent, ownerGround } from '../colours';
import { NoticeBanner } from '../widgets/NoticeBanner';
import { chosenAccount, isAll } from '../manage/accounts';

/** Opens the public page of one of the user's accounts. */
async function openOwnPage(page: OpenPage): Promise<void> {
  await needSteamAccount(page);
  const accounts = stored.get('STEAMINFOLIST') ?? [];
  const user = session.user;
  const remembered = chosenAccount(accounts, stored.get('STEAMINFOBOXMINE') ?? stored.get('STEAMINFO'));
  const steamInfo = isAll(remembered)
    ? (accounts.find(({ SteamId }) => SteamId === user?.DefaultSteamId) ?? accounts[0])
    : remembered;
  if (!steamInfo) return;
  page.push('/WeaponCaseOwnerContainer', {
    userInfo: {
      SteamId: steamInfo.SteamId,
      SellerHead: user?.UserHead ?? '',
      SellerUserName: user?.UserName ?? '',
    },
    steamInfo,
  });
}

type Entry = [title: TextKey, icon: typeof Wallet, open: (page: OpenPage, info: BoxMasterInfo) => unknown];

const boxMasterCenterData: Entry[] = [
  ['box_master_center_myHome', House, openOwnPage],
  ['box_master_center_myOrder', ReceiptText, () => frontPage().push('/MyBoxOrderContainer')],
  ['box_master_center_shipment_Mgmt', Truck, () => frontPage().push('/DeliverBoxManager')],
  [
    'box_master_center_case_mgmt',
    Boxes,
    (_page, { Status = 0 }) => frontPage().push('/WeaponBoxManager', { status: Status }),
  ],
  ['box_master_center_deposit_mgmt', Wallet, () => frontPage().push('/BoxBond')],
];

interface BoxMasterCenteInfoProps {
  /** Whether the application has just succeeded. */
  showTips: boolean;
  boxMasteInfo: BoxMasterInfo;
}

/** The owner's income and menu. */
export function BoxMasterCenteInfo({ showTips, boxMasteInfo: info }: BoxMasterCenteInfoProps) {
  const t = useTexts();
  const { insets } = useScreen();
  const isDisabled = !!info.Disable;
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: space.xl + insets.bottom }}>
      {(showTips || isDisabled) && (
        <NoticeBanner
          isGood={!isDisabled}
          text={t(isDisabled ? 'box_master_center_info_tips_disable' : 'box_master_center_info_tips')}
        />
      )}
      <View style={[styles.income, ownerGround]}>
        <Figure isLarge title={t('box_sum_income')} value={toMoney(info.SumIncome)} />
        <View style={{ flexDirection: 'row' }}>
          <Figure title={t('box_today_income')} value={toMoney(info.TodayIncome)} />
          <Figure title={t('box_sets_on_sale')} value={String(info.SellCount ?? 0)} />
        </View>
      </View>
      <View style={{ marginHorizontal: space.l }}>
        <OwnerMenu info={info} />
      </View>
    </ScrollView>
  );
}

/** The links to all pages for owners. */
export function OwnerMenu({ info }: { info: BoxMasterInfo }) {
  const page = usePage();
  const t = useTexts();
  const colours = useColours();
  const open = useAction(async (entry: Entry) => entry[2](page, info));
  if (info.Disable) return null;
  return (
    <View style={[styles.menu, { backgroundColor: colours.ItemBackGroundColor }]}>
      {boxMasterCenterData.map((entry, at) => {
        const [title, Icon] = entry;
        return (
          <Touchable
            key={title}
            hitSlop={0}
            onPress={() => void open.run(entry)}
            style={[styles.row, at > 0 && { borderTopWidth: 0.5, borderColor: colours.separatorColor }]}
          >
            <Icon size={20} strokeWidth={1.7} color={accent} />
            <AppText size={15} style={{ flex: 1 }}>
              {t(title)}
            </AppText>
            <ChevronRight size={18} color={colours.SubLightGrayTitleColor} />
          </Touchable>
        );
      })}
    </View>
  );
}

const Figure = ({ title, value, isLarge = false }: { title: string; value: string; isLarge?: boolean }) => (
  <View style={[{ gap: 4 }, !isLarge && { flex: 1 }]}>
    <AppText size="small" colour="rgba(255, 255, 255, 0.7)">
      {title}
    </AppText>
    <AppText size={isLarge ? 32 : 18} bold colour={CommonWhite} numberOfLines={1} style={tabularNums}>
      {value}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  income: { margin: space.l, padding: space.l, gap: space.l, borderRadius: corner.l },
  menu: { borderRadius: corner.l, overflow: 'hidden' },
  row: { minHeight: 56, marginHorizontal: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center' },
});
