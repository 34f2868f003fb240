import type { QuietHoursSetting } from '../api';

/** The hours to choose from, "00:00" to "23:00". */
export const hours = Array.from({ length: 24 }, (_, hour) => `${String(hour).padStart(2, '0')}:00`);

/** The default for users without a stored setting. */
export const noHours: QuietHoursSetting = { IsEnabled: false, NoDisturbanceStartTime: 0, NoDisturbanceEndTime: 0 };

/** Users who have never chosen any hours get 0 to 9. Servers may omit a 0. */
export const withHours = (setting: Partial<QuietHoursSetting>): QuietHoursSetting => {
  const isChosen = setting.NoDisturbanceStartTime || setting.NoDisturbanceEndTime;
  return { ...noHours, ...setting, ...(!isChosen && { NoDisturbanceEndTime: 9 }) };
};

export const periodOf = ({ NoDisturbanceStartTime, NoDisturbanceEndTime }: QuietHoursSetting): string =>
  `${hours[NoDisturbanceStartTime]}-${hours[NoDisturbanceEndTime]}`;
