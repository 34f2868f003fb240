import { gradient } from '@/components/layout/GradientView';
import { DarkThemeColors, type Colours } from '@/core/theme/colours';

/** The colours of all screens about weapon cases, which are dark in both themes. */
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
  MainButtonFill: 'linear-gradient(to right, #1C9BF0, #2F6BFF)',
};

export const accent = '#00AEFF';
export const orange = '#F67027';

/** The glow at the top of a page. */
export const art = gradient(
  'linear-gradient(to bottom, rgba(6, 15, 27, 0) 45%, #060F1B), radial-gradient(ellipse 80% 95% at 50% 0%, #14518C, #0A2038 70%, #060F1B)',
);

/** The background of an owner's balance. */
export const ownerGround = gradient('linear-gradient(120deg, #1C7FD6, #2443B8 60%, #1A2C7A)');

/** The background of a case's picture. */
export const caseGround = gradient(
  'radial-gradient(ellipse 75% 85% at 50% 100%, rgba(0, 140, 255, 0.5), rgba(0, 140, 255, 0) 75%), linear-gradient(to bottom, #14202F, #10263F)',
);
