import { isEmpty } from '@/core/helpers/checks';
import type { SteamAccountSettings } from '@/core/api/steam';
import type { TextKey } from '@/core/i18n/texts';
import type { BoundSteamAccount } from '../api';

type Settings = Pick<SteamAccountSettings, 'InventoryPublic' | 'TradeLink' | 'Apikey'>;

export const inventoryText = ({ InventoryPublic }: Settings): TextKey =>
  InventoryPublic ? 'mine_public' : 'mine_go_to_public';

/** Whether other people can trade with the account. */
export const canBeTradedWith = ({ InventoryPublic, TradeLink }: Settings): boolean => !!InventoryPublic && !!TradeLink;
export const isSetUp = (account: Settings): boolean => canBeTradedWith(account) && !!account.Apikey;

/** The messages that are shown one after the other once an account is bound. */
export const bindingSteps = (bound: BoundSteamAccount): TextKey[] => [
  'mine_publicing_steam_inventory',
  bound.InventoryPublic || bound.InventoryStatus === '公开'
    ? 'mine_public_inventory_success'
    : 'mine_public_inventory_fail',
  'mine_getting_trade_link',
  isEmpty(bound.TradeLink) ? 'mine_get_trade_link_fail' : 'mine_get_trade_link_success',
  'mine_getting_api_key',
  isEmpty(bound.Apikey) && isEmpty(bound.ApiKey) ? 'mine_get_api_key_fail' : 'mine_get_api_key_success',
];
