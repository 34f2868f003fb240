import { createContext, use, useSyncExternalStore } from 'react';
import { Appearance } from 'react-native';
import { stored } from '@/core/store';

export const LightThemeColors = {
  BackGroundColor: '#F5F8FC',
  ItemBackGroundColor: '#FFFFFF',
  /** Menus and cards that float over a screen. */
  FloatingColor: '#FFFFFF',
  SubBackGroundColor: '#E4ECFD',
  MainTitleColor: '#2F3043',
  SubTitleColor: '#686D80',
  LightGrayTitleColor: '#848B9E',
  SubLightGrayTitleColor: '#ABB4C7',
  PlateGrayColor: '#DCE0E8',
  /** The shapes of skeletons. */
  BoneColor: '#E3E8F0',
  TagBackGroundColor: '#F0F2F7',
  ThemeColor: '#3959DC',
  /** The gradient of main buttons. */
  MainButtonFill: 'linear-gradient(to right, #5474F4, #3959DC)',
  PriceColor: '#F67027',
  /** Warnings and failures that one has to read. */
  DangerColor: '#CF3420',
  AgreementColor: '#3959DC',
  AgreeMentBackGroundColor: '#FFF8E8',
  RemarkColor: '#995500',
  RemarkBgColor: '#FFF8E8',
  text: '#000000',
  searchBarBgColor: '#fff',
  borderColor: '#E7EAF0',
  whiteBgColor: '#fff',
  separatorColor: '#DCE0E8',
  ButtonBackGroundColor: '#E4ECFD',
  TradeWayItemBackGroundColor: '#F5F8FC',
  TradeWayItemSelectBackGroundColor: '#E4ECFD',
  TradeWayItemTextColor: '#2F3043',
  TradeWayItemSelectTextColor: '#3959DC',
  WearInputBj: '#F5F8FC',
  BgLineColor: '#D8D8D8',
  PublicityColor: '#359B13',
  PublicityBGColor: '#D3F0CA',
  CustomerServiceInColor: '#E6432D',
  CustomerServiceInBGColor: '#FFD9D0',
  CustomerBgTextColor: '#7E3D00',
  CricleProgressBgColor: '#EBEBEB',
  BgCustomSell: '#E4ECFD',
  BtCustomsColor: '#E4ECFD',
  YunRepalceItemBackGroundColor: '#F0F2F7',
  YunPlaceTitleColor: '#2F3043',
  BtIsAlreadyColor: '#969AA4',
  LuckyGrayTitleColor: '#666870',
  ButtonSelectColor: '#E4ECFD',
  ButtonTextSelectColor: '#3959DC',
  GameTextColor: '#3D3D3D',
  IsSpecialTextColor: '#CB7525',
  ApplyIntegrityBg: '#DDEEFC',
  FurnaceTitleBgColor: '#FFF4ED',
  ItemTitleColor: '#2F3043',
  penaityBgColor: '#FFFFFF',
  WithdrawalRatioColor: '#995500',
  WithdrawalRatioBjColor: '#FFE6BC',
  idVerification: '#848B9E',
};

export type Colours = typeof LightThemeColors;

export const DarkThemeColors: Colours = {
  BackGroundColor: '#151618',
  ItemBackGroundColor: '#1E2023',
  FloatingColor: '#2A2D33',
  SubBackGroundColor: 'rgba(75, 108, 243, 0.2)',
  MainTitleColor: '#FFFFFF',
  SubTitleColor: '#969AA4',
  LightGrayTitleColor: '#737680',
  SubLightGrayTitleColor: '#666870',
  PlateGrayColor: '#303237',
  /** Lightens whatever lies below: some dark screens have a ground of their own. */
  BoneColor: 'rgba(255, 255, 255, 0.09)',
  TagBackGroundColor: '#303237',
  ThemeColor: '#5576FC',
  MainButtonFill: 'linear-gradient(to right, #5474F4, #3959DC)',
  PriceColor: '#F67027',
  DangerColor: '#F0705E',
  AgreementColor: '#479DFA',
  AgreeMentBackGroundColor: 'rgba(75, 108, 243, 0.2)',
  RemarkColor: '#EA8710',
  RemarkBgColor: '#3A3127',
  text: '#FFFFFF',
  searchBarBgColor: '#303237',
  borderColor: '#666870',
  whiteBgColor: '#151618',
  separatorColor: '#303237',
  ButtonBackGroundColor: '#E4ECFD',
  TradeWayItemBackGroundColor: 'rgba(115, 118, 128, 0.2)',
  TradeWayItemSelectBackGroundColor: '#3959DC',
  TradeWayItemTextColor: '#FFFFFF',
  TradeWayItemSelectTextColor: '#FFFFFF',
  WearInputBj: '#303237',
  BgLineColor: '#303237',
  PublicityColor: '#9ADF83',
  PublicityBGColor: '#3A4738',
  CustomerServiceInColor: '#E85F4C',
  CustomerServiceInBGColor: '#473838',
  CustomerBgTextColor: '#FFD7B2',
  CricleProgressBgColor: '#666870',
  BgCustomSell: '#303237',
  BtCustomsColor: 'rgba(75, 108, 243, 0.2)',
  YunRepalceItemBackGroundColor: '#151618',
  YunPlaceTitleColor: '#969AA4',
  BtIsAlreadyColor: '#737680',
  LuckyGrayTitleColor: '#ABB4C7',
  ButtonSelectColor: '#3959DC',
  ButtonTextSelectColor: '#FFFFFF',
  GameTextColor: '#FFFFFF',
  IsSpecialTextColor: '#DB8536',
  ApplyIntegrityBg: '#1A3041',
  FurnaceTitleBgColor: '#493024',
  ItemTitleColor: 'rgba(255, 255, 255, 0.8)',
  penaityBgColor: '#17181B',
  WithdrawalRatioColor: '#DA9032',
  WithdrawalRatioBjColor: '#382C18',
  idVerification: '#737680',
};

// Every text on the screen uses the theme, so all share one `Appearance` listener and one store listener.
const drawings = new Set<() => void>();
const tellDrawings = () => drawings.forEach((tell) => tell());
let system = Appearance.getColorScheme();
Appearance.addChangeListener(({ colorScheme }) => {
  system = colorScheme;
  tellDrawings();
});
stored.listen((key) => void (key === 'UserSelectThemeKey' && tellDrawings()));

function hearTheme(tell: () => void): () => void {
  drawings.add(tell);
  return () => void drawings.delete(tell);
}
const isDark = () => (stored.get('UserSelectThemeKey') || system) === 'dark';

/** A dark table of its own for screens that look the same in both themes: the `colours` of their routes. */
export const ScreenColours = createContext<Colours | undefined>(undefined);

/** Whether the dark theme is on: the user's choice, else the system's. Some screens are always dark. */
export function useIsDark(): boolean {
  const isDarkTheme = useSyncExternalStore(hearTheme, isDark);
  return use(ScreenColours) !== undefined || isDarkTheme;
}

/** The colours of the theme in use, or the screen's own. */
export function useColours(): Colours {
  const own = use(ScreenColours);
  const themed = useIsDark() ? DarkThemeColors : LightThemeColors;
  return own ?? themed;
}

// Colours that are the same in both themes.
export const Common181822 = '#181822';
export const Common2F3043 = '#2F3043';
export const Common333333 = '#333333';
export const Common359B13 = '#359B13';
export const Common3959DC = '#3959DC';
export const Common479DFA = '#479DFA';
export const Common848B9E = '#848B9E';
export const CommonABB4C7 = '#ABB4C7';
export const CommonBlack = '#000000';
export const CommonE6432D = '#E6432D';
export const CommonEB4B4B = '#EB4B4B';
export const CommonF08E17 = '#F08E17';
export const CommonF67027 = '#F67027';
export const CommonLightGrayColor = '#ABB4C7';
export const CommonMaskColor = 'rgba(0, 0, 0, 0.6)';
export const CommonPriceColor = '#F67027';
export const CommonTransparent = 'transparent';
export const CommonTransparentBlack_40 = 'rgba(0, 0, 0, 0.4)';
export const CommonTransparentBlack_50 = 'rgba(0, 0, 0, 0.5)';
export const CommonTransparentBlack_60 = 'rgba(0, 0, 0, 0.6)';
export const CommonTransparentBlack_70 = 'rgba(0, 0, 0, 0.7)';
export const CommonWhite = '#FFFFFF';
