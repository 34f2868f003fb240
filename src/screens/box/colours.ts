import { DarkThemeColors, type Colours } from '@/core/theme/colours';

/** The colours of everything about weapon cases, in both themes. */
export const boxColours: Colours = {
  ...DarkThemeColors,
  BackGroundColor: '#060F1B',
  ItemBackGroundColor: '#101B2B',
  FloatingColor: '#17263B',
  SubBackGroundColor: 'rgba(0, 174, 255, 0.16)',
  TagBackGroundColor: '#17263B',
  PlateGrayColor: '#17263B',
  searchBarBgColor: '#17263B',
  borderColor: '#2D4058',
  separatorColor: '#1B2A40',
  MainTitleColor: 'rgba(255, 255, 255, 0.92)',
  SubTitleColor: '#A3B0C4',
  LightGrayTitleColor: '#8391A7',
  SubLightGrayTitleColor: '#64728A',
  ThemeColor: '#00AEFF',
};

export const accent = '#00AEFF';
export const orange = '#F67027';
/** The fill of the area's main buttons. */
export const boxGradient = 'linear-gradient(to right, #1C9BF0, #2F6BFF)';
