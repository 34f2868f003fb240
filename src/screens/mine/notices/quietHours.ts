import type { QuietHoursSetting } from '../api';

/** The hours to choose from: "00:00" to "23:00". */
export const hours = Array.from({ length: 24 }, (_, hour) => `${String(hour).padStart(2, '0')}:00`);

/** What counts for users whom the server has no hours of. */
export const noHours: QuietHoursSetting = { IsEnabled: false, NoDisturbanceStartTime: 0, NoDisturbanceEndTime: 0 };

/** Whoever has never chosen any hours gets 0 to 9. Servers may leave out a midnight. */
export const withHours = (setting: Partial<QuietHoursSetting>): QuietHoursSetting => {
  const isChosen = setting.NoDisturbanceStartTime || setting.NoDisturbanceEndTime;
  return { ...noHours, ...setting, ...(!isChosen && { NoDisturbanceEndTime: 9 }) };
};

export const periodOf = ({ NoDisturbanceStartTime, NoDisturbanceEndTime }: QuietHoursSetting): string =>
  `${hours[NoDisturbanceStartTime]}-${hours[NoDisturbanceEndTime]}`;
